namespace Server.Engagement;

/// <summary>A sponsor's colours, and what he has behind his posters.</summary>
internal sealed class Livery(string ground, string deep, string accent, Action<Sheet, Livery, float> backdrop)
{
    public Colour Ground { get; } = Colour.Hex(ground);

    public Colour Deep { get; } = Colour.Hex(deep);

    public Colour Accent { get; } = Colour.Hex(accent);

    /// <summary>The emblem stands on the right.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>How far the letters lean.</summary>
    public float Slant { get; init; }

    /// <summary>Around the origin, where the emblem will stand.</summary>
    public void PaintBackdrop(Sheet sheet, float moment) => backdrop(sheet, this, moment);
}
