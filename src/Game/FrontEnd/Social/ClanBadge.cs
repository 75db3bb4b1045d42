namespace Heist;

/// <summary>A clan's badge: a motif over a pattern in the clan's colour.</summary>
public sealed class ClanBadge : Component
{
    public Image motif = null!,
        pattern = null!;
    public Sprite[] availableMotifs = [],
        availablePatterns = [];
    public Button? button;

    /// <summary>Its place among the badges to choose from; -1 for one that is only shown.</summary>
    public int index = -1;

    public void Configure(int motifIndex, int patternIndex, int colour, int choiceIndex, bool clickable)
    {
        index = choiceIndex;
        if ((uint)motifIndex < availableMotifs.Length)
            motif.Sprite = availableMotifs[motifIndex];
        if ((uint)patternIndex < availablePatterns.Length)
            pattern.Sprite = availablePatterns[patternIndex];
        if ((uint)colour < Constants.ClanColours.Count)
            pattern.Colour = Constants.ClanColours[colour].Badge;
        button.Live()?.Enabled = clickable;
    }
}
