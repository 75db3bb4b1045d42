namespace Stage;

/// <summary>Where there is no bloom, every luminous piece gets a glow of its own.</summary>
internal static class Halos
{
    /// <summary>The halo of anything smaller would be cut by the body that it sits in.</summary>
    private const float Smallest = 0.5f;

    private const float Largest = 6;

    public static GlowSpot[] Of(Model model) =>
        [.. Enumerable.Range(0, model.Pieces.Count).Select(piece => Of(model, piece)).OfType<GlowSpot>()];

    private static GlowSpot? Of(Model model, int piece)
    {
        (int firstVertex, int firstIndex, PieceRole role, int group) = model.Pieces[piece];
        if (role == PieceRole.Backdrop || firstIndex == model.IndexEnd(piece))
            return null;

        Vertex vertex = model.Vertices[firstVertex];
        float halo = Surface.Halo(vertex.Surface);
        if (!Surface.IsLuminous(vertex.Surface) || halo == 0)
            return null;

        Bounds box = model.BoundsOf(piece);
        float size = box.Size.Length();
        float weight = MathF.Min(1, size);
        if (size is < Smallest or > Largest)
            return null;

        // Deeper than the piece's own colour, as the light that spills from something too bright to show is.
        (float red, float green, float blue, _) = Colour.FromPacked(vertex.Colour);
        var colour = new Colour(red, green * green, blue * blue * blue, MathF.Min(1, 0.2f * (0.7f + 6.4f * halo) * weight));
        return new GlowSpot(box.Centre, size * 0.45f + 0.9f * weight, colour, group);
    }
}
