// The vertex stage of everything that moves, with or without bones. The pixel stage begins with conceal().
#include "lib/output.glsl"

between vec3 vPoint, vNormal;
#ifdef CONCEALED
between float vHidden;
#endif

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColour;
layout(location = 3) in vec4 aSurface;
layout(location = 4) in vec4 aBones;
layout(location = 5) in vec4 aWeights;
layout(location = 6) in vec2 aUv;

#ifdef SKINNED
uniform vec4 uBones[96];

mat3x4 bone(float number)
{
    int row = int(number) * 3;
    return mat3x4(uBones[row], uBones[row + 1], uBones[row + 2]);
}
#else
uniform mat4 uModel;
uniform float _MeshScale = 1.0;
#endif

#ifdef CONCEALED
uniform vec4 uHiddenBones[32];
#endif

uniform float uOutline;

void place()
{
#ifdef SKINNED
    mat3x4 pose = bone(aBones.x) * aWeights.x + bone(aBones.y) * aWeights.y + bone(aBones.z) * aWeights.z + bone(aBones.w) * aWeights.w;
    vPoint = vec4(aPosition, 1.0) * pose / dot(aWeights, vec4(1.0));
    vNormal = vec4(aNormal, 0.0) * pose;
#else
    vPoint = (uModel * vec4(aPosition * _MeshScale, 1.0)).xyz;
    vNormal = mat3(uModel) * aNormal;
#endif
    vNormal *= inversesqrt(dot(vNormal, vNormal) + 1e-12);
#ifdef CONCEALED
    ivec4 bones = ivec4(aBones);
    vHidden = dot(aWeights, vec4(uHiddenBones[bones.x].x, uHiddenBones[bones.y].x, uHiddenBones[bones.z].x, uHiddenBones[bones.w].x));
#endif
#ifdef OUTLINE
    // As wide on the screen at any distance and zoom, but never so wide that it swallows a far figure.
    vPoint += vNormal * min(uOutline * uViewHeight * (uViewProjection * vec4(vPoint, 1.0)).w, uOutline * 9.3);
#endif
    gl_Position = uViewProjection * vec4(vPoint, 1.0);
}
#else
void conceal()
{
#ifdef CONCEALED
    if (vHidden > 0.5)
        discard;
#endif
}

// 0 where a surface faces the eye, 1 on its silhouette.
float grazing() { return 1.0 - abs(dot(normalize(vNormal), normalize(uEye - vPoint))); }
#endif
