namespace CorvaneVantorSDK;

/// <summary>Runs either extractor on one object, draws the pieces apart so that they can be told from each other, and undoes it all.</summary>
public sealed class SubMeshWorkshop : Component
{
    private const float Spread = 0.7f;
    private const float SpreadRate = 7;

    public VantorSubMeshExtractor Extractor = null!;

    /// <summary>On the same object, which stands at the origin, because this one leaves its pieces there.</summary>
    public VantorSubMeshExtractorTest SingleExtractor = null!;

    public NameList PieceNames = null!;

    private readonly List<ExtractSubMeshResult> pieces = [];
    private Vector3 middle;

    public void Mark(int material, bool isMarked) =>
        Extractor.MaterialFlags = isMarked ? Extractor.MaterialFlags | 1 << material : Extractor.MaterialFlags & ~(1 << material);

    public void SetSeparatesPieces(bool separates) =>
        Extractor.Flags = separates ? ExtractSubMeshFlags.RequireConnectedTriangleGroups : ExtractSubMeshFlags.None;

    public void Extract()
    {
        Restore();
        Extractor.ExtractSubMeshes(pieces);
        ListPieces();
    }

    /// <summary>Keeps nothing but the pieces of the material that the earlier extractor is set to.</summary>
    public void ExtractSingle()
    {
        Restore();
        List<SceneObject> objects = [];
        SingleExtractor.ExtractSubMeshes(SingleExtractor.SubMeshes, objects);
        pieces.AddRange(SingleExtractor.SubMeshes.Zip(objects, (mesh, item) => new ExtractSubMeshResult(mesh, item)));
        ListPieces();
    }

    public void Restore()
    {
        foreach ((Mesh mesh, SceneObject item) in pieces)
        {
            item.Destroy();
            mesh.Destroy();
        }
        pieces.Clear();
        SingleExtractor.SubMeshes.Clear();

        MeshRenderer whole = Extractor.Object.Get<MeshRenderer>()!;
        whole.Object.Active = whole.Enabled = true;
        middle = whole.Bounds.Centre;
        ListPieces();
    }

    protected override void OnStart() => ListPieces();

    protected override void OnStep()
    {
        foreach ((Mesh mesh, SceneObject item) in pieces)
        {
            Vector3 apart = (mesh.Bounds.Centre - middle) * Spread;
            item.LocalPosition = Vectors.Lerp(
                item.LocalPosition,
                apart.WithY(MathF.Max(0, apart.Y)),
                Maths.Damping(SpreadRate, Clock.Delta)
            );
        }
    }

    private void ListPieces() => PieceNames.Show([.. pieces.Select(piece => piece.Mesh.Name).DefaultIfEmpty(Extractor.Name)]);
}
