/*
 * Tells by the shader's name whether a material uses the transition shader; a null material or
 * shader gives false.
 */
namespace CorvaneVantorSDK;

public static class VantorTextureTransitionUtils
{
    public const string TextureTransitionShaderName = "Vantor/TextureTransition";

    public static bool IsUsingTextureTransitionShader(Material? material) => material.Live()?.Shader?.Name == TextureTransitionShaderName;
}
