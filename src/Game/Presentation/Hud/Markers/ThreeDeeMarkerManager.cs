/*
 * Draws floating icons as quads of one shared mesh. Markers call Add and Remove, which set fade
 * targets in one list per kind; Update ages those entries, rewrites the vertices and hands them to
 * the mesh. Texture coordinates and triangles are built only with the mesh, so each kind owns a
 * fixed range of slots, and the tables must follow the numbers of ThreeDeeMarkerType. The static
 * lists are emptied when the world shuts down.
 */
using System.Runtime.InteropServices;

namespace Heist;

/// <summary>Fades, pops and bobs the icons over covers, exits and action spots, and keeps all of them in one mesh of fixed layout.</summary>
public static class ThreeDeeMarkerManager
{
    public const int kTypeCount = 7;

    private const float FADE_RATE = 4;
    private const float GONE = 0.1f;
    private const float BOB_HEIGHT = 0.5f;

    /// <summary>Outside this range of depths an icon grows no larger on the screen, and no smaller.</summary>
    private const float NEAREST = 10;
    private const float FARTHEST = 22;

    /// <summary>
    /// The most entries of each kind, 26 in all and so 104 vertices. Kind 1 starts at slot 11,
    /// vertex 44. Later initialisers read this array, so it must stay above them.
    /// </summary>
    public static readonly int[] kTypeMax = [11, 4, 3, 3, 2, 1, 2];
    public static readonly float[] kTypeHalfEdge = [1.5f, 1.5f, 1.5f, 1.5f, 1.5f, 1.5f, 0.5f];

    /// <summary>Two opposite corners in the atlas for each kind; the last three rows belong to none.</summary>
    public static readonly Vector4[] kTypeUVs =
    [
        new(1, 0, 0.75f, 0.5f),
        new(0.25f, 0.5f, 0, 1),
        new(0.75f, 0, 0.5f, 0.5f),
        new(0.25f, 0.5f, 0, 1),
        new(0.5f, 0.5f, 0.25f, 1),
        new(0.5f, 0, 0.25f, 0.5f),
        new(0.875f, 0.5f, 0.75f, 0.75f),
        new(0.875f, 0.5f, 1, 0.75f),
        new(0, 0, 0.25f, 0.5f),
        new(0.5f, 0.5f, 0.75f, 1),
    ];

    internal static readonly List<State>[] types = [.. kTypeMax.Select(most => new List<State>(most))];

    private static readonly Vector3[] vertices = new Vector3[4 * kTypeMax.Sum()];

    static ThreeDeeMarkerManager() => World.ShuttingDown += () => Array.ForEach(types, states => states.Clear());

    public static Mesh mesh => field = field.Live() ?? BuildMesh();

    public static void Add(ThreeDeeMarker marker)
    {
        List<State> states = types[(int)marker.type];
        // Asking again is harmless: an entry with the same target is only told to fade in. When
        // the kind is full the request is dropped, and ThreeDeeMarker repeats it in its late step.
        if (marker.target == null)
            Debug.LogErrorf("Add: target transform is null for {0}", marker);
        else if (!FadeTo(1, marker) && states.Count < kTypeMax[(int)marker.type])
            states.Add(new State { transform = marker.target, fadeTarget = 1 });
    }

    /// <summary>
    /// The entry stays until Age finds it faded below GONE.
    /// </summary>
    public static void Remove(ThreeDeeMarker marker) => FadeTo(0, marker);

    public static void Update(Vector3 cameraPosition, Vector3 cameraForward, float minDot, float dt)
    {
        // Quads not written below shrink to a single point and so do not show.
        Array.Clear(vertices);
        Quaternion facing = Rotations.Look(-cameraForward);
        for (int kind = 0, firstSlot = 0; kind < kTypeCount; firstSlot += kTypeMax[kind++])
        {
            List<State> states = types[kind];
            Age(states, dt);
            for (int i = 0; i < states.Count; i++)
            {
                Vector3 way = states[i].transform.Position - cameraPosition;
                float depth = Vector3.Dot(cameraForward, way);
                // Between depths 10 and 22 the factor is 1. At depth 5 it is 0.5 and at 44 it is
                // 2, which cancels the perspective beyond those limits.
                float scale = depth / Maths.Clamp(depth, NEAREST, FARTHEST);
                if (Vector3.Dot(cameraForward, way.Normalized) >= minDot)
                    WriteQuad(vertices.AsSpan(4 * (firstSlot + i), 4), states[i], kTypeHalfEdge[kind] * scale, facing);
            }
        }
        mesh.SetPositions(vertices);
    }

    /// <summary>False when the marker has no entry.</summary>
    private static bool FadeTo(float level, ThreeDeeMarker marker)
    {
        // Goes by reference, since a copy of the struct would lose the new level. It searches only
        // the list of the marker's present type, so ChangeType must remove the marker before it
        // switches.
        foreach (ref State state in CollectionsMarshal.AsSpan(types[(int)marker.type]))
        {
            if (state.transform == marker.target)
            {
                state.fadeTarget = level;
                return true;
            }
        }
        return false;
    }

    private static void Age(List<State> states, float dt)
    {
        // Runs backwards so that a removal does not make it skip an entry.
        for (int i = states.Count - 1; i >= 0; i--)
        {
            ref State state = ref CollectionsMarshal.AsSpan(states)[i];
            // Closes only a share of the gap each time, so a fade nears 0 without quite reaching
            // it; GONE ends it.
            state.fadeCurrent = Maths.Lerp(state.fadeCurrent, state.fadeTarget, dt * FADE_RATE);
            state.lifeTime += dt;
            if (state.transform == null || (state.fadeTarget == 0 && state.fadeCurrent < GONE))
                states.RemoveAt(i);
        }
    }

    private static void WriteQuad(Span<Vector3> corners, in State state, float halfEdge, Quaternion facing)
    {
        float fade = state.fadeCurrent;
        float turn = 2 * state.lifeTime;
        // While fading in, the edge overshoots: about 1.69 times halfEdge at fade 0.75, then 0.71
        // at fade 1. While fading out this factor is not used and the edge shrinks in line with
        // the fade.
        float pop = MathF.Cos(fade * MathF.PI / 4) * (1 + MathF.Sin(fade * MathF.PI) + MathF.Sin(-fade * MathF.Tau));
        float edge = fade * halfEdge * Maths.Lerp(1, pop, state.fadeTarget);
        Vector3 centre = state.transform.Position + Vector3.Up * BOB_HEIGHT * MathF.Sin(turn + 0.75f * MathF.Cos(turn));
        Vector3 right = facing.Rotate(Vector3.Right) * edge;
        Vector3 up = facing.Rotate(Vector3.Up) * edge;
        // BuildMesh gives out texture corners and triangles in this same order.
        corners[0] = centre - right - up;
        corners[1] = centre + right - up;
        corners[2] = centre + right + up;
        corners[3] = centre - right + up;
    }

    private static Mesh BuildMesh()
    {
        // Repeats a kind's cell for each of its slots, so the first 11 cells are those of kind 0.
        Vector4[] cells = kTypeMax.SelectMany((most, kind) => Enumerable.Repeat(kTypeUVs[kind], most)).ToArray();
        var built = new Mesh("ThreeDeeMarkers");
        built.SetPositions(vertices);
        built.SetUv([
            .. cells.SelectMany(cell => (Vector2[])[new(cell.X, cell.Y), new(cell.Z, cell.Y), new(cell.Z, cell.W), new(cell.X, cell.W)]),
        ]);
        // Two triangles for each slot: slot 2 gives 8, 9, 10 and 8, 10, 11.
        built.SetTriangles([.. cells.SelectMany((_, slot) => ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => 4 * slot + corner))]);
        return built;
    }

    public struct State
    {
        public SceneObject transform;
        public float fadeCurrent;
        public float fadeTarget;
        public float lifeTime;
    }
}
