/*
 * Builds the page on which a newsstand is cut into pieces by material. BuildNewsstand joins the
 * woodwork, three posters and a sign into one mesh with three parts, and AddCutting hangs two
 * extractors on that object and hands them to a SubMeshWorkshop. The switches and buttons only
 * call the workshop, which also holds the list for the piece names. Material order is shared
 * knowledge here: the switches, the poster index, the mesh parts and the material list must all
 * agree.
 */
using Content.Screens;
using CorvaneVantorSDK;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Samples;

internal static partial class AdWorkshopScene
{
    /// <summary>
    /// Counts from 0 in the newsstand's material list: woodwork 0, posters 1, sign 2.
    /// </summary>
    private const int PosterMaterial = 1;

    private static void AddCutting(Scene scene, SceneObject page)
    {
        SceneObject stand = scene.Add(BuildNewsstand());
        page.AddShade();
        SceneObject pieces = page.AddPanel("Pieces", Place.TopRight(24, Grid.Top, 300, 260), Text["PIECES"], icon: "crate");
        // MaterialFlags holds one bit for each material, so 1 << 1 gives 2, the posters alone. The
        // single extractor takes the plain index instead.
        SubMeshWorkshop workshop = page.Add(
            new SubMeshWorkshop
            {
                Extractor = stand.Add(new VantorSubMeshExtractor { MaterialFlags = 1 << PosterMaterial }),
                SingleExtractor = stand.Add(new VantorSubMeshExtractorTest { MaterialIndex = PosterMaterial }),
                PieceNames = AddListing(pieces, "Piece names"),
            }
        );

        SceneObject panel = page.AddPanel("Materials", Place.TopLeft(24, Grid.Top, PanelWidth, 384), Text["MATERIALS"], icon: "edit");
        // The position in this array is the material index given to Mark, so the order must follow
        // the Materials of BuildNewsstand. The posters' switch starts on to match the extractor's
        // flags, and the rows fall at 56, 100 and 144.
        foreach ((int index, Words material) in new[] { Text["WOODWORK"], Text["POSTERS"], Text["SIGN"] }.Index())
        {
            Toggle mark = panel.AddSwitchRow(material, Place.Row(56 + index * 44, 28, 20), index == PosterMaterial);
            mark.Changed.Bind(isOn => workshop.Mark(index, isOn));
        }
        panel.AddShape("Rule", Place.Row(190, 2, 20), Shapes.Flat(1), Theme.Track);
        panel.AddSwitchRow(Text["SEPARATE"], Place.Row(208, 28, 20), isOn: true).Changed.Bind(workshop.SetSeparatesPieces);
        panel.AddButton(Text["POSTERS_ONLY"], Place.BottomRow(82, 44, 20), Face.Plain).OnClick(workshop.ExtractSingle);
        panel.AddButton(Text["RESTORE"], Place.BottomRow(24, 44, 20), Face.Quiet, "refresh").OnClick(workshop.Restore);
        page.AddButton(Text["EXTRACT"], Grid.MainAction, Face.Go, "hammer", isMain: true).OnClick(workshop.Extract).OnKey(Key.Space);
    }

    /// <summary>One mesh of three materials: the woodwork, three posters that do not touch, and a sign.</summary>
    private static SceneObject BuildNewsstand()
    {
        MeshData woodwork = MeshBuilder.Run(Detail.Near, Woodwork).Finish();
        List<Vertex> vertices = [.. woodwork.Vertices];
        List<int> indices = [.. woodwork.Indices];
        // The woodwork gets blank coordinates, one for each vertex, so that those of the quads
        // pasted later line up with their own vertices.
        List<Vector2> uv = [.. new Vector2[vertices.Count]];

        // Part starts are places in the index list, so each is noted just before its first quad is
        // pasted. The two starts make three parts, matched in order with the three materials.
        int firstPoster = indices.Count;
        // The stand's body ends at z -0.75, so posters at -0.77 hang 0.02 in front of it and do
        // not sink into the wood.
        foreach (float x in Row(3, -1.05f, 1.05f))
            Paste(new(x, 1.35f, -0.77f), new(0.42f, 0.84f));
        int firstSign = indices.Count;
        Paste(new(0, 3.2f, -0.57f), new(0.8f, 0.4f));

        var stand = new SceneObject("Stand");
        stand.Add(
            new MeshRenderer
            {
                Mesh = new Mesh("Stand", new MeshData([.. vertices], [.. indices], [.. uv])) { PartStarts = [firstPoster, firstSign] },
                Materials =
                [
                    Material.World.Copy().Named("Woodwork"),
                    AdPreviews.Of(VantorInGameAdFormat.Portrait).Copy().Named("Poster"),
                    AdPreviews.Of(VantorInGameAdFormat.Landscape).Copy().Named("Sign"),
                ],
            }
        );
        stand.AddChild("Light", new(0, 2.6f, -2.4f)).Add(new Light { Colour = WindowLight * 0.9f, Range = 7 });
        return stand;

        void Paste(Vector3 at, Vector2 extents)
        {
            Mesh bill = MeshUtils.CreateQuadMesh(extents, Vector2.Zero, Vector2.One);
            // Must run before the vertices are added, while the count still is the number of the
            // quad's first vertex. With 100 vertices present, index 2 becomes 102.
            indices.AddRange(bill.Indices.Select(index => index + vertices.Count));
            vertices.AddRange(bill.Vertices.Select(vertex => vertex with { Position = vertex.Position + at }));
            uv.AddRange(bill.Uv!);
        }
    }

    private static void Woodwork(MeshBuilder m)
    {
        m.Coat(Plinth, 0.2f).Box(Up(0.15f), new(3.6f, 0.3f, 1.8f), 0.05f);
        m.Coat("#2F5F6A", 0.25f).Box(Up(1.35f), new(3.3f, 2.1f, 1.5f), 0.04f);
        foreach (float x in Row(4, -1.58f, 1.58f))
            m.Coat(Brass, 0.7f).Box(new(x, 1.35f, -0.76f), new(0.1f, 2.1f, 0.1f), 0.025f);
        m.Coat(Cream, 0.2f).Box(Up(2.45f), new(3.8f, 0.14f, 2), 0.05f);
        m.Coat(Copper, 0.4f).Prism(Up(2.52f), Levels.Props.Mansard(0.95f, 0.6f, 0.22f), 3.7f, 0.04f, yaw: 90);
        m.Coat(Iron, 0.4f).Box(new(0, 3.2f, -0.5f), new(1.76f, 0.96f, 0.12f), 0.04f);
    }
}
