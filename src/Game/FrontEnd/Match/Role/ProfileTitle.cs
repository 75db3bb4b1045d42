/*
 * Fills a tile from either a held title or a bare definition and reports clicks on it to a
 * callback. Both Initialise overloads end in Fill, and only the one that takes a Title makes the
 * tile count as earned. The earned state then decides the background and whether the variety icon
 * is visible. Fill leaves the active and selected marks alone, so the owner sets those separately.
 */
using static Heist.Constants;

namespace FE;

/// <summary>A tile with a title that the player has earned, or could.</summary>
public sealed class ProfileTitle : Component
{
    public Image _background = null!;
    public Image _variety = null!;
    public Image _active = null!;
    public Label _styling = null!;
    public SceneObject _selected = null!;
    public Sprite? _titleActive;
    public Sprite? _titleInactive;
    public Sprite? _backgroundEarned;
    public Sprite? _backgroundUnearned;

    private Action<ProfileTitle>? _onClick;

    public Title? title { get; private set; }

    public TitleDef? def { get; private set; }

    public bool earned => title != null;

    /// <summary>
    /// Builds the sprite name from two parts: ThiefChallenge with Silver gives
    /// "title_variety_thief_silver". An unlisted variety falls back to "generic", and a quality
    /// other than bronze or silver to "gold".
    /// </summary>
    public static string FormTitleVarietyIconName(TitleVariety variety, CommodityQuality quality)
    {
        string kind = variety switch
        {
            TitleVariety.ThiefChallenge => "thief",
            TitleVariety.SniperChallenge => "sniper",
            TitleVariety.MetaChallenge => "meta",
            TitleVariety.Community => "community",
            _ => "generic",
        };
        string metal = quality switch
        {
            CommodityQuality.Bronze => "bronze",
            CommodityQuality.Silver => "silver",
            _ => "gold",
        };
        return $"title_variety_{kind}_{metal}";
    }

    public void Initialise(Title title, TitleVariety variety, CommodityQuality quality, Action<ProfileTitle>? onClick) =>
        Fill(title, title.def, FormTitleVarietyIconName(variety, quality), onClick);

    public void Initialise(TitleDef def, TitleVariety variety, CommodityQuality quality, Action<ProfileTitle>? onClick) =>
        Fill(null, def, FormTitleVarietyIconName(variety, quality), onClick);

    /// <summary>
    /// The definition's text wins over the title's own; with neither, the result is empty, not
    /// null.
    /// </summary>
    public string GetStyling() => def?.style ?? title?.style ?? "";

    public string GetDescription() => def?.description ?? title?.description ?? "";

    public void SetActive(bool active) => _active.Sprite = active ? _titleActive : _titleInactive;

    public void SetSelected(bool selected) => _selected.Active = selected;

    public void OnClick(float duration) => _onClick?.Invoke(this);

    protected override void OnCreate() => Object.Get<ClickableDuration>()?.OnClick += OnClick;

    private void Fill(Title? held, TitleDef? known, string icon, Action<ProfileTitle>? onClick)
    {
        // These two come first, since GetStyling and earned below read them.
        title = held;
        def = known;
        _onClick = onClick;
        _styling.Text = GetStyling();
        _variety.Object.Active = earned;
        _background.Sprite = earned ? _backgroundEarned : _backgroundUnearned;
        _variety.ShowSprite(icon);
    }
}
