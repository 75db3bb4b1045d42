namespace Server.Engagement;

/// <summary>How an ad texture is divided: into surfaces of one size, one above the other.</summary>
/// <param name="Picture">The kind of poster that has this size.</param>
/// <param name="IsAuctioned">Each request gets another poster, whose sponsor wants to be told.</param>
internal sealed record Hoarding(string Picture, int Width, int Height, int Surfaces, int PostersEach, bool IsAuctioned = false)
{
    private static readonly Hoarding Level = new("board", Gallery.BoardWidth, Gallery.BoardHeight, Surfaces: 3, PostersEach: 3);

    /// <summary>Null for an id that is neither a level's nor one of the sample's.</summary>
    public static Hoarding? Of(string textureId) =>
        textureId switch
        {
            "TestLandscape" => Level with { Surfaces = 1 },
            "TestSquare" => new("bill", Gallery.BillSide, Gallery.BillSide, Surfaces: 1, PostersEach: 3),
            "TestProgrammatic" => Level with { Surfaces = 1, PostersEach = 1, IsAuctioned = true },
            _ => textureId.EndsWith("_boards", StringComparison.Ordinal) ? Level : null,
        };
}
