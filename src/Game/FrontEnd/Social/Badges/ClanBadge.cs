namespace Heist;

/// <summary>A clan's badge: a motif over a pattern in the clan's colour. A number out of range leaves its layer as it is.</summary>
public sealed class ClanBadge : Component
{
    private const float RESTING_SCALE = 0.9f;
    private const float RESTING_ALPHA = 0.6f;

    public Image motif = null!;
    public Image pattern = null!;
    public Sprite[] availableMotifs = [];
    public Sprite[] availablePatterns = [];
    public SceneObject? selected;
    public Button? button;
    public SceneObject? _badgeBody;
    public Group? _bodyAlpha;
    public Ease _inEase = Ease.OutBack;
    public Ease _outEase = Ease.OutCubic;
    public float _inDuration = 0.2f;
    public float _outDuration = 0.4f;

    /// <summary>Its place among the badges to choose from; -1 for one that is only shown.</summary>
    public int index = -1;

    private Sequence? sequence;

    /// <summary>A copy of this template that fills the holder.</summary>
    public ClanBadge Put(SceneObject holder) => Object.Clone(holder).Get<ClanBadge>()!;

    /// <summary>The badge that the holder has, or a new one when it has none, showing these parts.</summary>
    public ClanBadge ShowIn(SceneObject holder, int[]? parts)
    {
        ClanBadge badge = holder.GetInChildren<ClanBadge>(includeInactive: true) ?? Put(holder);
        badge.Show(parts);
        return badge;
    }

    /// <summary>Motif, pattern and colour, to be looked at only.</summary>
    public void Show(int[]? parts)
    {
        if (parts is [int motifIndex, int patternIndex, int colour, ..])
            Configure(motifIndex, patternIndex, colour, -1, clickable: false);
    }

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
        button.Live()?.Object.Get<HitArea>()?.Enabled = clickable;
        if (clickable)
            OnSelect(false);
    }

    public void OnSelect(bool isSelected)
    {
        selected.Live()?.Active = isSelected;
        sequence?.Kill();
        if (_badgeBody == null || _bodyAlpha == null)
            return;

        (float seconds, Ease ease) = isSelected ? (_inDuration, _inEase) : (_outDuration, _outEase);
        sequence = new Sequence(this)
            .Insert(0, _badgeBody.ScaleTo(isSelected ? 1 : RESTING_SCALE, seconds).Eased(ease))
            .Insert(0, _bodyAlpha.FadeTo(isSelected ? 1 : RESTING_ALPHA, seconds).Eased(ease));
    }

    protected override void OnDisable() => sequence?.Kill();
}
