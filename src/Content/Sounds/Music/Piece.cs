namespace Content.Sounds;

/// <summary>Two bars of a section, or what is left of it: the unit in which music is made, stored and left.</summary>
/// <param name="Section">Where it is from.</param>
/// <param name="Take">Another take has the same notes on paper, but other bass lines and ghost notes.</param>
/// <param name="FirstBeat">Counted from the section's start.</param>
/// <param name="Beats">Its length.</param>
internal sealed record Piece(Section Section, int Take, int FirstBeat, int Beats)
{
    public const int Bars = 2;

    public string Name => $"{Section.Name.Replace('/', '-')}-{Take}-{FirstBeat}";
}
