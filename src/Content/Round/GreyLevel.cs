/*
 * Builds a test level wholly in code. Open furnishes the scene with Plan when a round wants it,
 * and otherwise hands the level's name to PIERole. Plan lays the floor, then goes column by column
 * along x: it makes the covers, puts blocks before them and joins them to the column before. The
 * exit, the navigation mesh and the camera views come last, since they need the finished covers
 * and blocks.
 */
namespace Content.Round;

/// <summary>A flat yard of grey blocks in rows, for trying things out: every run is short, and nothing moves by itself.</summary>
public static class GreyLevel
{
    public const string Name = "grey";
    private const int Rows = 7;
    private const int Lanes = 5;
    private const float RowStep = 8;
    private const float LaneStep = 4.5f;

    public static readonly Vector3 Nest = new(0, 16, -58);

    [Scene(Name)]
    private static void Open(Scene scene)
    {
        if (RoundSetup.IsWanted(scene))
            RoundSetup.Furnish(scene, Plan());
        else
            PIERole.Open(Name);
    }

    /// <summary>
    /// Makes 8 columns of 5 covers, numbered 0 to 39, and an exit numbered 40. Covers are added in
    /// the order of their Ids, so an Id is also the index in the list; WithViews relies on that
    /// order too.
    /// </summary>
    public static LevelPlan Plan()
    {
        var root = new SceneObject(Name);
        root.Add(new Atmosphere { MoonLight = new(0.9f, 0.95f, 1.1f), AmbientAbove = new(0.2f, 0.22f, 0.32f) });
        // The centre lies half the thickness below zero, so the top of the floor is at height 0,
        // where the covers stand. It reaches from -42 to 42 in x and -17 to 17 in z, the same area
        // that is baked below; change them together.
        Convex floor = AddBlock(root, new Vector3(0, -0.5f, 0), new Vector3(84, 1, 34), Layers.Floor, "#6B7080");

        List<CoverPlan> covers = [];
        List<Convex> blocks = [];
        CoverPlan[] row = [];
        for (int column = 0; column <= Rows; column++)
        {
            CoverPlan[] next = [.. Enumerable.Range(0, Lanes).Select(lane => MakeCover(column, lane))];
            // Only normal covers get a block; the start column stands in the open.
            blocks.AddRange(next.Where(cover => cover.Kind == CoverKind.Normal).Select(cover => AddShelter(root, cover)));
            // For column 0 the row before is empty, so nothing is joined. From column 1 each lane
            // has just one way in, straight ahead.
            Join(row, next, straight: column == 1);
            // Keeps this column as the one to join from in the next pass. After the loop, row is
            // the last column, which leads to the exit.
            covers.AddRange(row = next);
        }

        var exit = new CoverPlan
        {
            Id = covers.Count,
            Kind = CoverKind.Exit,
            Position = new Vector3(Along(Rows + 1), 0, 0),
            Facing = 90,
        };
        Array.ForEach(row, last => last.Next.Add(exit));
        covers.Add(exit);
        // The bake works from the convex shapes that AddBlock returned, so an obstacle added in
        // another way has to be put into blocks as well.
        root.AddChild("Navigation").Add<NavSurface>().Mesh = NavBaker.Bake(
            new Vector2(-42, -17),
            new Vector2(42, 17),
            [floor],
            blocks,
            covers.Select(cover => cover.Position)
        );

        return WithViews(root, covers, exit);
    }

    private static LevelPlan WithViews(SceneObject root, List<CoverPlan> covers, CoverPlan exit)
    {
        var nest = LevelView.Towards(Nest, Vector3.Zero, 40);
        // With the exit at (32, 0, 0) this eye is at (40, 4, -9). The view serves both the intro
        // and the exit.
        var outside = LevelView.Towards(exit.Position + new Vector3(8, 4, -9), exit.Position, 50);
        return new LevelPlan
        {
            Name = Name,
            Root = root,
            Nest = nest,
            Postcard = nest,
            Covers = covers,
            Links = [],
            IntroViews =
            [
                LevelView.Towards(new Vector3(-22, 4, -12), covers[2].Position, 50),
                outside,
                LevelView.Towards(Nest * 0.7f, Nest, 34),
            ],
            ExitViews = [(outside.Position, outside)],
            IntroExplosion = covers[2].Position + Vector3.Left * 3,
            Van = root.AddChild("Van", exit.Position),
            Surveillance =
            [
                ("Yard", LevelView.Towards(new Vector3(0, 12, -26), Vector3.Zero, 75)),
                ("Gate", LevelView.Towards(new Vector3(26, 12, 0), Vector3.Zero, 75)),
            ],
        };
    }

    /// <summary>
    /// Centres columns 0 to 8 on zero: column 0 is at -32, column 4 at 0, and the exit, in column
    /// 8, at 32.
    /// </summary>
    private static float Along(int column) => (column - (Rows + 1) / 2f) * RowStep;

    private static CoverPlan MakeCover(int column, int lane)
    {
        // Odd lanes are moved 2 along x, so the rows are staggered. Lanes / 2 is a whole division
        // and gives 2, which puts the lanes at z from -9 to 9.
        var position = new Vector3(Along(column) + lane % 2 * 2, 0, (lane - Lanes / 2) * LaneStep);
        return new CoverPlan
        {
            Id = column * Lanes + lane,
            Kind = column == 0 ? CoverKind.Start : CoverKind.Normal,
            Shelter = (column + lane) % 3 == 0 ? Shelter.Low : Shelter.High,
            Position = position,
            Facing = column == 0 ? 90 : 180,
            LeanDistance = 1.5f,
            Camera = LevelView.Towards(position + new Vector3(-4.5f, 3, 1.5f), position + new Vector3(6, 1, 0), 60),
        };
    }

    /// <summary>
    /// Links go both ways, into Next and Previous. When not straight, lane 2 leads to lanes 1, 2
    /// and 3, while lane 0 leads only to 0 and 1.
    /// </summary>
    private static void Join(CoverPlan[] from, CoverPlan[] to, bool straight)
    {
        for (int lane = 0; lane < from.Length; lane++)
        {
            foreach (CoverPlan next in to.Where((_, other) => Math.Abs(other - lane) <= (straight ? 0 : 1)))
            {
                from[lane].Next.Add(next);
                next.Previous.Add(from[lane]);
            }
        }
    }

    /// <summary>
    /// The block is raised by half its height to stand on the floor, and set 1 towards negative z,
    /// the side of the nest, so that it comes between the nest and the cover.
    /// </summary>
    private static Convex AddShelter(SceneObject root, CoverPlan cover)
    {
        float height = cover.Shelter == Shelter.High ? 2.6f : 1.3f;
        return AddBlock(root, cover.Position + new Vector3(0, height / 2, -1), new Vector3(1.8f, height, 0.8f), Layers.Scenery, "#A9ADBA");
    }

    /// <summary>
    /// Collider, mesh and returned shape share one size. The first two are centred on the block's
    /// own object, while the shape carries the centre in the root's space; the root must stay at
    /// the origin for the two to agree.
    /// </summary>
    private static Convex AddBlock(SceneObject root, Vector3 centre, Vector3 size, int layer, string colour)
    {
        SceneObject block = root.AddChild(
            new SceneObject("Block")
            {
                Layer = layer,
                IsStatic = true,
                LocalPosition = centre,
            }
        );
        block.Add(new BoxCollider { Size = size, Material = LevelSurfaces.Get(LevelSurfaces.Stone) });
        block.Add<MeshRenderer>().Mesh = MeshBuilder.Mesh("block", Bounds.Around(Vector3.Zero, size), mesh =>
            mesh.Paint(colour).Box(Vector3.Zero, size)
        );
        return Convex.Box(centre, size);
    }
}
