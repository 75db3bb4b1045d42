/*
 * Keeps a list of targets for each kind of shadow, and lays a square on the floor below each
 * target that passes the view test. BlobShadow adds and removes targets as it is enabled and
 * disabled; BlobShadowRenderer calls Update in its late step and draws the mesh after the camera.
 * Each kind owns a fixed run of squares in the shared vertex array, so texture coordinates and
 * triangles are set once and Update changes only positions.
 */
namespace Heist;

/// <summary>All blob shadows as one mesh of fixed size. A square that is not needed collapses to a point.</summary>
public static class BlobShadowManager
{
    public const int kTypeCount = 3;

    private const float LIFT = 0.1f;
    private const float REACH = 10;

    /// <summary>
    /// Indexed by BlobShadowType, like kTypeHalfEdge, so both need kTypeCount entries. 9 + 3 + 3
    /// makes 15 squares, or 60 vertices.
    /// </summary>
    public static readonly int[] kTypeMax = [9, 3, 3];
    public static readonly float[] kTypeHalfEdge = [0.75f, 2, 3];

    private static readonly Vector2[] CornerUv = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];
    private static readonly int[] CornerOrder = [0, 1, 2, 0, 2, 3];
    private static readonly List<SceneObject>[] types = Array.ConvertAll(kTypeMax, most => new List<SceneObject>(most));
    private static readonly Vector3[] vertices = new Vector3[kTypeMax.Sum() * CornerUv.Length];

    public static Mesh mesh => field = field.Live() ?? CreateMesh();

    /// <summary>A shadow beyond its kind's number is not drawn.</summary>
    public static void Add(BlobShadow bs)
    {
        if (types[(int)bs.type].Count < kTypeMax[(int)bs.type])
            types[(int)bs.type].Add(bs.target);
    }

    public static void Remove(BlobShadow bs) => types[(int)bs.type].Remove(bs.target);

    public static void Update(Vector3 camPos, Vector3 camFwd, float minDot, LayerMask floorLayers)
    {
        // Zeroed corners give a square no area, so a target that is skipped below leaves nothing
        // to draw.
        Array.Clear(vertices);
        // The old kind's size is added before type goes up, so the kinds start at squares 0, 9 and
        // 12.
        for (int type = 0, firstSquare = 0; type < kTypeCount; firstSquare += kTypeMax[type++])
        {
            for (int i = 0; i < types[type].Count; i++)
            {
                Vector3 from = types[type][i].Position + Vector3.Up * LIFT;
                if (
                    Vector3.Dot(camFwd, (from - camPos).Normalized) >= minDot
                    && Physics.Raycast(new Ray(from, Vector3.Down), out RayHit floor, REACH, floorLayers)
                )
                {
                    LaySquare(firstSquare + i, floor, kTypeHalfEdge[type]);
                }
            }
        }
        mesh.SetPositions(vertices);
    }

    private static void LaySquare(int square, RayHit floor, float halfEdge)
    {
        // A floor's normal points up, so the square's own up must be another axis.
        Quaternion facing = Rotations.Look(floor.Normal, Vector3.Forward);
        for (int corner = 0; corner < CornerUv.Length; corner++)
        {
            // Maps 0..1 to -halfEdge..halfEdge: for a car, corner (1, 0) becomes (2, -2).
            Vector2 offset = (CornerUv[corner] * 2 - Vector2.One) * halfEdge;
            vertices[square * CornerUv.Length + corner] = floor.Point + Vector3.Up * LIFT + facing * new Vector3(offset, 0);
        }
    }

    private static Mesh CreateMesh()
    {
        IEnumerable<int> squares = Enumerable.Range(0, kTypeMax.Sum());
        var made = new Mesh("BlobShadows");
        made.SetPositions(vertices);
        made.SetUv([.. squares.SelectMany(_ => CornerUv)]);
        // Square 2 owns vertices 8 to 11, so its triangles are 8, 9, 10 and 8, 10, 11.
        made.SetTriangles([.. squares.SelectMany(square => CornerOrder.Select(corner => square * CornerUv.Length + corner))]);
        return made;
    }
}
