/*
 * Checks what SceneryBaker makes of a small model and when SceneryCache can do without baking.
 * Yard builds that model, and its pieces are placed so that each one proves a point: some must
 * show, some must be dropped and one wall must cast a shadow. The baking tests pass Yard directly,
 * while the cache test wraps it to count how often it is called.
 */
namespace Stage.Tests.Rendering;

public sealed class SceneryTests
{
    private const int Breakable = 7;

    private static readonly Bounds Field = new(new(-10, -1, -10), new(10, 5, 10));

    [Fact]
    public void ALampLightsTheFloorButNotBehindAWall()
    {
        FloorMap floors = SceneryBaker.Bake(Yard, Field, full: true).Floors;
        // Reads the middle row, z = 0, and maps x from -10..10 onto the columns; x = -3 falls at
        // 0.35 of the side. X is the first colour channel.
        float LightAt(float x) => Vertex.Unpack(floors.Light[FloorMap.Side / 2 * FloorMap.Side + (int)((x + 10) / 20 * FloorMap.Side)]).X;

        // The terrace answers 2 although it is asked from height 0, below it. Outside the field
        // the answer is Nowhere.
        Assert.Equal((0, 2), (floors.HeightAt(new(3, 9, 0)), floors.HeightAt(new(-8, 0, -8))));
        Assert.Equal(FloorMap.Nowhere, floors.HeightAt(new(11, 0, 0)));
        Assert.True(LightAt(-3) > 0.2f);
        // The line from the lamp at height 2 down to x = 3 crosses the wall's place, x = 1, at
        // height 1.33, so the wall blocks it.
        Assert.Equal(0, LightAt(3));
    }

    [Fact]
    public void WhatNobodyCanSeeIsDroppedAndTheRestComesOnceAtAnyDistance()
    {
        SceneryChunk[] chunks = SceneryBaker.Bake(Yard, Field, full: false).Chunks;

        foreach (ChunkRange range in (ChunkRange[])[ChunkRange.Near, ChunkRange.Far])
        {
            // A viewer at either range gets the chunks of that range plus those marked Always, so
            // a piece filed under both would be counted twice here.
            var shown = chunks.Where(chunk => chunk.Range == range || chunk.Range == ChunkRange.Always).ToList();
            // Paving and terrace make two triangles each. The bed lies 0.04 under the paving and
            // is gone, as is the board inside the wall; the breakable board keeps its own group.
            Assert.Equal(4, shown.Where(chunk => chunk.IsFloor).Sum(chunk => chunk.IndexCount) / 3);
            SceneryChunk solid = Assert.Single(shown, chunk => !chunk.IsFloor);
            Assert.Equal((Breakable, 6), (solid.Group, solid.IndexCount));
        }
    }

    [Fact]
    public void TheCacheSparesTheBakingUnlessItIsStaleOrDamaged()
    {
        using var stage = new TestStage();
        int builds = 0;
        var scenery = new Scenery
        {
            CacheName = "yard",
            Field = Field,
            Build = detail =>
            {
                builds++;
                return Yard(detail);
            },
        };
        BakedScenery Load() => SceneryCache.LoadOrBake(scenery, full: true);

        // The first call bakes and the second reads the file, and both must give the same
        // vertices.
        Assert.Equal(Load().Vertices, Load().Vertices);
        Assert.Equal(1, builds);

        scenery.CacheKey = "another table";
        Load();
        // A single file is left after the key has changed, so the new result has taken the place
        // of the stale one.
        string file = Assert.Single(Directory.GetFiles(Folders.Cache, "*", SearchOption.AllDirectories));
        // A file cut to 500 bytes has to lead to a third build, not to an exception.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..500]);
        Assert.NotEmpty(Load().Chunks);
        Assert.Equal(3, builds);
    }

    /// <summary>Paving on a bed, a terrace, a breakable board, a wall with a board inside it, and a lamp to the wall's left.</summary>
    private static Model Yard(Detail detail)
    {
        var model = new Model();
        void Level(Vector3 centre, float half, uint surface, uint joints = 0, int group = 0)
        {
            // Indices count from the start of the model, so they are offset by the vertices
            // already there. The piece is added before its indices, because it notes where they
            // begin.
            int first = model.Vertices.Count;
            model.Pieces.Add(new ModelPiece(first, model.Indices.Count, PieceRole.Ordinary, group));
            foreach (Vector3 corner in (Vector3[])[new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1)])
                model.Vertices.Add(new Vertex(centre + corner * half, Vector3.UnitY, Vertex.White, surface) { Bones = joints });
            model.Indices.AddRange(first, first + 1, first + 2, first, first + 2, first + 3);
        }

        Level(Vector3.Zero, 10, Surface.Floor(), Surface.Joints(Vector2.Zero, Vector2.One));
        Level(new(0, -0.04f, 0), 3, Surface.Floor());
        Level(new(-8, 2, -8), 1, Surface.Floor());
        Level(new(5, 1, 5), 0.5f, Surface.Solid(), group: Breakable);
        Level(new(1, 1, 0), 0.1f, Surface.Solid());
        model.Solids.Add(
            new Solid(Matrix4x4.CreateTranslation(1, 1.5f, 0), new(0.2f, 1.5f, 2), SolidTraits.BlocksLamps | SolidTraits.Filled, -1)
        );
        model.Lamps.Add(new Lamp(new(0, 2, 0), new(9, 5, 2), 8));
        return model;
    }
}
