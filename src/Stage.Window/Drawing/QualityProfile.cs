namespace Stage.Window;

/// <summary>The numbers behind a quality. Medium and low are one renderer; high lights every pixel.</summary>
/// <param name="IsFine">Light is worked out for every pixel, not baked.</param>
/// <param name="SceneScale">The scene is drawn this many times as large as its picture.</param>
/// <param name="NearMetres">How far the scenery keeps its near detail, for a camera of the usual zoom.</param>
/// <param name="ShineMetres">How far away a lamp still shines back from a baked floor.</param>
/// <param name="Coarseness">The level of detail of a mesh close by; see <see cref="Mesh.Coarser"/>.</param>
/// <param name="MeshLamps">As many lamps light a mesh.</param>
/// <param name="ShadowSide">The moon's shadow map, in pixels.</param>
/// <param name="FloorSide">The picture of the floor's baked light, in pixels.</param>
internal sealed record QualityProfile(
    bool IsFine,
    float SceneScale,
    float NearMetres,
    float ShineMetres,
    int Coarseness,
    int MeshLamps,
    int ShadowSide,
    int FloorSide
)
{
    private static readonly QualityProfile Low = new(
        IsFine: false,
        SceneScale: 1,
        NearMetres: 13,
        ShineMetres: 16,
        Coarseness: 2,
        MeshLamps: 3,
        ShadowSide: 3072,
        FloorSide: 2048
    );

    private static readonly QualityProfile Medium = new(
        IsFine: false,
        SceneScale: 1.5f,
        NearMetres: 24,
        ShineMetres: 22,
        Coarseness: 1,
        MeshLamps: 4,
        ShadowSide: 4096,
        FloorSide: 3072
    );

    private static readonly QualityProfile High = new(
        IsFine: true,
        SceneScale: 1,
        NearMetres: 0,
        ShineMetres: 0,
        Coarseness: 0,
        MeshLamps: LampChoice.Most,
        ShadowSide: 4096,
        FloorSide: 0
    );

    public static QualityProfile Of(Quality quality) =>
        quality switch
        {
            Quality.Low => Low,
            Quality.Medium => Medium,
            _ => High,
        };
}
