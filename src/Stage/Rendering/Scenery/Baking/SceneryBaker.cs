/*
 * Bakes a scenery in stages that build on each other. Bake builds one model per detail, surveys
 * the floors from the first, and lets a baker for each model sort its visible triangles into lists
 * by ChunkKey. Join then copies those lists into shared vertex and index arrays. Only after that
 * is the light written into the vertices, because a vertex used by two chunks has become two by
 * then. Floors, solids and lamps of the first model serve the other detail too.
 */
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>Turns a scenery's models into lit chunks: drops what nobody can see, sorts the rest into cells and bakes the lamps.</summary>
internal sealed class SceneryBaker
{
    /// <summary>
    /// Limits the length of an inset and sets the scale at which Illuminate packs it, so a change
    /// also alters what the packed values mean.
    /// </summary>
    private const float FarthestInset = 0.25f;
    private const float LeastGloss = 0.21f;
    private const float FieldCell = 7;
    private const float OuterCell = 28;

    /// <summary>Wider pieces are shared out among the cells. They keep one detail, or cracks would open where two details meet.</summary>
    private const float WidestPiece = 8.3f;

    /// <summary>Keeps the borders of cells off the round numbers on which pieces stand.</summary>
    private const float CellShift = 0.377f;

    private readonly Model model;
    private readonly Detail detail;
    private readonly FloorMap floors;
    private readonly SolidField solids;
    /// <summary>
    /// Three indices into the model's vertices for each triangle. A list is made together with its
    /// first triangle, so none is empty.
    /// </summary>
    private readonly Dictionary<ChunkKey, List<int>> sorted = [];

    private SceneryBaker(Model model, Detail detail, FloorMap floors)
    {
        this.model = model;
        this.detail = detail;
        this.floors = floors;
        solids = new SolidField(model.Solids);
    }

    /// <summary>Either the full detail alone, or the near and the far one.</summary>
    public static BakedScenery Bake(Func<Detail, Model> build, Bounds field, bool full)
    {
        // The order matters: the first detail's model provides the floors, solids, lamps, glows
        // and beams of the whole result.
        Detail[] details = full ? [Detail.Full] : [Detail.Near, Detail.Far];
        // AsOrdered keeps models[i] the model of details[i], on which the pairing below depends.
        Model[] models = details.AsParallel().AsOrdered().Select(build).ToArray();
        var floors = FloorMap.Survey(models[0], field);
        SceneryBaker[] bakers = details
            .AsParallel()
            .AsOrdered()
            .Select((detail, i) => new SceneryBaker(models[i], detail, floors).Sort())
            .ToArray();

        (Vertex[] vertices, int[] indices, SceneryChunk[] chunks) = Join(bakers);
        Lamp[] lamps = [.. models[0].Lamps];
        var light = new LampBaker(lamps, bakers[0].solids);
        floors.Illuminate(light, bakers[0].solids);
        // Join gives each chunk an unbroken run of vertices of its own, so no two threads write to
        // the same vertex.
        Parallel.ForEach(chunks.Where(chunk => !chunk.IsFloor), chunk =>
            bakers[0].Illuminate(vertices, indices.AsSpan(chunk.FirstIndex, chunk.IndexCount), light)
        );
        return new BakedScenery(vertices, indices, chunks, floors, lamps, [.. models[0].Glows], Halos.Of(models[0]), [.. models[0].Beams]);
    }

    /// <summary>Each chunk gets vertices of its own, one after the other in the order of their use.
    /// The highest chunks come first, so that what lies under a floor is not shaded in vain.</summary>
    private static (Vertex[], int[], SceneryChunk[]) Join(SceneryBaker[] bakers)
    {
        List<Vertex> vertices = [];
        List<int> indices = [];
        List<(ChunkKey Key, SceneryChunk Chunk)> chunks = [];
        // Only near and far chunks enter here, and KeyAt never puts those into outer cells, so the
        // bare cell is enough of a key.
        Dictionary<(int, int), Bounds> cells = [];
        foreach (SceneryBaker baker in bakers)
        {
            // Where each vertex of this model was last copied to; -1 lies below the start of any
            // chunk.
            int[] places = new int[baker.model.Vertices.Count];
            Array.Fill(places, -1);
            foreach ((ChunkKey key, List<int> triangles) in baker.sorted)
            {
                (int first, Bounds box) = (vertices.Count, Bounds.Empty);
                foreach (int index in triangles)
                {
                    // A place below first belongs to an earlier chunk: with first at 100, a vertex
                    // last copied to 40 is copied again, while one at 103 is reused.
                    if (places[index] < first)
                    {
                        places[index] = vertices.Count;
                        vertices.Add(baker.model.Vertices[index]);
                        box = box.Including(vertices[^1].Position);
                    }
                    indices.Add(places[index]);
                }

                int start = indices.Count - triangles.Count;
                chunks.Add((key, new SceneryChunk(box, box, start, triangles.Count, key.Range, key.IsFloor, key.IsGlossy, key.Group)));
                if (key.Range != ChunkRange.Always)
                    cells[key.Cell] = box.Including(cells.GetValueOrDefault(key.Cell, box));
            }
        }

        // This has to wait for the last baker: a cell's box is complete only once its far chunks
        // have joined the near ones.
        IEnumerable<SceneryChunk> placed = chunks.Select(each =>
            each.Key.Range == ChunkRange.Always ? each.Chunk : each.Chunk with { Cell = cells[each.Key.Cell] }
        );
        return ([.. vertices], [.. indices], [.. placed.OrderByDescending(chunk => chunk.Box.Max.Y)]);
    }

    /// <summary>
    /// With a size of 7, cell 0 runs from -2.64 to 4.36, because the shift moves each border by
    /// 0.377 of a cell.
    /// </summary>
    private static (int X, int Z) CellOf(Vector3 point, float size) =>
        (Maths.FloorToInt(point.X / size + CellShift), Maths.FloorToInt(point.Z / size + CellShift));

    private SceneryBaker Sort()
    {
        Span<Vertex> vertices = CollectionsMarshal.AsSpan(model.Vertices);
        for (int piece = 0; piece < model.Pieces.Count; piece++)
        {
            Bounds box = model.BoundsOf(piece);
            // Height does not count: a tall but narrow piece still fits into one cell.
            bool isWide = MathF.Max(box.Size.X, box.Size.Z) > WidestPiece;
            if (RangeOf(model.Pieces[piece].Role, isWide) is not { } range)
                continue;

            for (int i = model.Pieces[piece].FirstIndex; i < model.IndexEnd(piece); i += 3)
            {
                Span<int> corners = CollectionsMarshal.AsSpan(model.Indices).Slice(i, 3);
                (Vector3 a, Vector3 b, Vector3 c) = (
                    vertices[corners[0]].Position,
                    vertices[corners[1]].Position,
                    vertices[corners[2]].Position
                );
                if (solids.Encloses(a, b, c, piece) || RestsOnFloor(a, b, c))
                    continue;

                // The first corner's surface speaks for the whole triangle. A floor that the map
                // does not show stays an ordinary chunk and is lit by its vertices.
                bool isFloor = Surface.IsFloor(vertices[corners[0]].Surface) && IsInFloorMap(a, b, c);
                if (isFloor && floors.IsPavedOver(a, b, c))
                    continue;

                // A narrow piece goes by the centre of its box and stays together in one cell,
                // while a wide one is shared out triangle by triangle.
                ChunkKey key = KeyAt(isWide ? (a + b + c) / 3 : box.Centre, range) with
                {
                    IsFloor = isFloor,
                    IsGlossy = isFloor && Surface.Gloss(vertices[corners[0]].Surface) > LeastGloss,
                    Group = model.Pieces[piece].Group,
                };
                (CollectionsMarshal.GetValueRefOrAddDefault(sorted, key, out _) ??= []).AddRange(corners);
            }
        }
        return this;
    }

    /// <summary>Null when the model of the other detail provides the piece.</summary>
    private ChunkRange? RangeOf(PieceRole role, bool isWide) =>
        detail switch
        {
            Detail.Full => ChunkRange.Always,
            _ when role == PieceRole.Backdrop => detail == Detail.Far ? ChunkRange.Always : null,
            _ when role == PieceRole.Landmark || isWide => detail == Detail.Near ? ChunkRange.Always : null,
            Detail.Near => ChunkRange.Near,
            _ => ChunkRange.Far,
        };

    private ChunkKey KeyAt(Vector3 point, ChunkRange range)
    {
        // The height is replaced by the field's own, so only X and Z decide. Near and far pieces
        // keep the small cells even outside the field, which holds both details to one grid.
        bool isOuter = range == ChunkRange.Always && !floors.Field.Contains(point with { Y = floors.Field.Centre.Y });
        return new ChunkKey(CellOf(point, isOuter ? OuterCell : FieldCell), isOuter, range);
    }

    /// <summary>
    /// Finds undersides: the face must point within about 53 degrees of straight down, and all
    /// three corners must lie close to the floor. A triangle without area fails the strict
    /// comparison and is kept.
    /// </summary>
    private bool RestsOnFloor(Vector3 a, Vector3 b, Vector3 c)
    {
        bool IsLow(Vector3 point) => point.Y - floors.HeightAt(point) is > -0.5f and < 0.15f;
        return Vector3.Cross(b - a, c - a) is var facing && -facing.Y > 0.6f * facing.Length() && IsLow(a) && IsLow(b) && IsLow(c);
    }

    /// <summary>
    /// One shown sample is enough. The corners are tested 15% of the way towards the middle, so
    /// that they fall inside the triangle and not on its border.
    /// </summary>
    private bool IsInFloorMap(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 middle = (a + b + c) / 3;
        bool Shown(Vector3 corner) => floors.Shows(Vector3.Lerp(corner, middle, 0.15f));
        return FloorMap.FacesUp(a, b, c) && (floors.Shows(middle) || Shown(a) || Shown(b) || Shown(c));
    }

    /// <summary>A vertex is lit a little inside its faces: at the very corner it would stand in the shadow of a joint.</summary>
    private void Illuminate(Vertex[] vertices, ReadOnlySpan<int> indices, LampBaker lamps)
    {
        // Join numbers vertices in the order of their use, so the first index is also the lowest,
        // and the highest one gives the count.
        int first = indices[0];
        int count = 0;
        foreach (int index in indices)
            count = Math.Max(count, index - first + 1);

        // X, Y and Z add up the middles of the triangles around a vertex and W counts them. Each
        // vertex of the run is used at least once, so W is not zero when it divides.
        var middles = new Vector4[count];
        for (int i = 0; i < indices.Length; i += 3)
        {
            Vector3 middle = (vertices[indices[i]].Position + vertices[indices[i + 1]].Position + vertices[indices[i + 2]].Position) / 3;
            foreach (int index in indices.Slice(i, 3))
                middles[index - first] += new Vector4(middle, 1);
        }

        for (int i = 0; i < count; i++)
        {
            ref Vertex vertex = ref vertices[first + i];
            Vector3 inset = middles[i].AsVector3() / middles[i].W - vertex.Position;
            // Goes 35% of the way to the average middle, but no farther than 0.25: a distance of
            // 0.5 gives 0.175, and one of 2 gives 0.25. The 0.01 avoids a division by zero.
            inset *= MathF.Min(0.35f, FarthestInset / MathF.Max(inset.Length(), 0.01f));
            // Moves each component from the range -0.25 to 0.25 into 0 to 1, so no inset packs as
            // 0.5.
            Vector3 packed = inset / (2 * FarthestInset) + new Vector3(0.5f);
            (vertex.Bones, vertex.Weights) = (0, Vertex.Pack(packed.X, packed.Y, packed.Z, 0));
            // Luminous surfaces keep zero in Bones, and their colour is not darkened.
            if (!Surface.IsLuminous(vertex.Surface))
                Illuminate(ref vertex, vertex.Position + inset, lamps);
        }
    }

    /// <summary>
    /// Bones takes the packed lamp light, while shade goes into the alpha of the colour. Alpha is
    /// multiplied, not set, so a second pass over the same vertex would darken it twice.
    /// </summary>
    private void Illuminate(ref Vertex vertex, Vector3 at, LampBaker lamps)
    {
        vertex.Bones = LampBaker.Pack(lamps.LightAt(at + vertex.Normal * 0.03f, vertex.Normal), 1);
        solids.Darken(ref vertex, at);

        // Walls grow darker towards their foot.
        float above = at.Y - floors.HeightAt(at + vertex.Normal * 0.15f);
        // Faces that point well upwards are left out, or the floor itself would darken. The factor
        // rises from 0.7 at the foot to 1 at a height of 0.8.
        if (above is > -0.1f and < 0.8f && vertex.Normal.Y < 0.5f)
        {
            vertex.Colour = Vertex.WithAlpha(
                vertex.Colour,
                float.Lerp(0.7f, 1, Maths.SmoothStep(0, 0.8f, above)) * (vertex.Colour >> 24) / 255
            );
        }
    }

    /// <summary>
    /// Triangles with equal keys end up in one chunk. IsOuter keeps cell (0, 0) of the large grid
    /// apart from cell (0, 0) of the small one.
    /// </summary>
    private readonly record struct ChunkKey(
        (int X, int Z) Cell,
        bool IsOuter,
        ChunkRange Range,
        bool IsFloor = false,
        bool IsGlossy = false,
        int Group = 0
    );
}
