namespace Stage.Window;

/// <summary>The numbers behind a quality. Medium and low are one renderer; high lights every pixel.</summary>
/// <param name="SceneScale">The scene is drawn this many times as large as its picture.</param>
/// <param name="NearMetres">How far the scenery keeps its near detail, for a camera of the usual zoom.</param>
/// <param name="ShineMetres">How far away a lamp still shines back from a baked floor.</param>
/// <param name="Coarseness">The level of detail of a mesh close by; see <see cref="Mesh.Coarser"/>.</param>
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
    private static readonly QualityProfile Low = new(false, 1, 13, 16, 2, 3, 3072, 2048);
    private static readonly QualityProfile Medium = new(false, 1.5f, 24, 22, 1, 4, 4096, 3072);
    private static readonly QualityProfile High = new(true, 1, 0, 0, 0, LampChoice.Most, 4096, 0);

    public static QualityProfile Of(Quality quality) =>
        quality switch
        {
            Quality.Low => Low,
            Quality.Medium => Medium,
            _ => High,
        };
}
