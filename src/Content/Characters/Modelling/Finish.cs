/*
 * Describes how a part's surface looks and turns the words of the recipes into such descriptions.
 * Named returns null for a word it does not know; Layer relies on that to read the word as a
 * colour instead, so a new name here takes precedence over a colour of the same spelling.
 */
namespace Content.Characters;

/// <summary>Colour and surface of a figure's part. Dyed parts are white and take their colour from the figure's material.</summary>
internal readonly record struct Finish(Colour Colour, float Gloss = 0.1f, float Emission = 0, Dye Dye = Dye.None)
{
    public static readonly Finish Hood = new(Colour.White, Dye: Dye.Hood);
    public static readonly Finish Jacket = new(Colour.White, 0.08f, Dye: Dye.Jacket);
    public static readonly Finish Accent = new(Colour.White, 0.08f, Dye: Dye.Accent);
    /// <summary>
    /// Named builds "mask" and "cut" on this with more gloss, as it builds "dark" on Ink, so a new
    /// colour here changes those words too.
    /// </summary>
    public static readonly Finish Cream = Of("#F6EFE0");
    public static readonly Finish Ink = Of("#171A33", 0.45f);
    public static readonly Finish Leather = Of("#5A3B35", 0.3f);
    public static readonly Finish Gold = Of("#FFC84A", 0.9f, 0.04f);

    /// <summary>
    /// Dye stays None, so the colour is fixed here rather than left to the figure's dyes.
    /// </summary>
    public static Finish Of(string hex, float gloss = 0.1f, float emission = 0) => new(Colour.Hex(hex), gloss, emission);

    /// <summary>The finish that the tables call by this word, or none.</summary>
    public static Finish? Named(string word) =>
        word switch
        {
            "hood" or "on" or "patch" => Hood,
            "jacket" => Jacket,
            "inner" or "lite" or "spot" => Accent,
            "mask" or "cut" => Cream with { Gloss = 0.55f },
            "dark" => Ink with { Gloss = 0.8f },
            "gold" => Gold,
            "pink" => Of("#FF9AA8", 0.6f),
            "red" => Of("#F0566A", 0.6f),
            "white" or "teeth" => Of("#FFFDF4", 0.7f),
            "leather" => Leather,
            "steel" => Of("#93A7B8", 0.85f),
            _ => null,
        };

    /// <summary>
    /// Returns a copy with another colour; gloss, emission and dye stay, and the shared finishes
    /// are not touched.
    /// </summary>
    public Finish Shaded(float factor) => this with { Colour = Colour.Shaded(factor) };
}
