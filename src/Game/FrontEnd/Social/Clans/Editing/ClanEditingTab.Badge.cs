/*
 * Lets the player compose a clan badge from part indices and keeps three things in step:
 * badgeIndices, the large preview and the row of choices. StartBadgeFrom sets the indices and the
 * label texts, then ConfigureBadges fills the row for the current badgeEditMode. A mode toggle
 * fills it anew, while OnSelectBadge changes one index and redraws the preview. CentreOnBadge,
 * called on each step of the tab, glides the row towards centerOnBadge.
 */
using FE;

namespace Heist;

// The badge's picker shows the present badge once for each choice of one of its parts.
public abstract partial class ClanEditingTab
{
    /// <summary>
    /// Share of the remaining way covered per second: a step of 0.02 s moves the row by 10 * 0.02 =
    /// 0.2 of it.
    /// </summary>
    private const float CENTRING_RATE = 10;
    private const float CENTRED = 0.001f;

    public ClanBadge badgeTemplate = null!;
    public SceneObject clanBadgeParent = null!;
    public SceneObject badgesContent = null!;
    public ScrollView badgesScroll = null!;
    public Colour toggleOnColor = Colour.White;
    public Colour toggleOffColor = Colour.White;
    public Label modeToggleMotif = null!;
    public Label modeToggleColour = null!;
    public Label modeTogglePattern = null!;

    private string toggleLabelMotif = "";
    private string toggleLabelColour = "";
    private string toggleLabelPattern = "";
    private ClanBadge? selectedClanBadge;
    /// <summary>
    /// Only the goal of the glide. It is dropped on arrival or when the player drags, while
    /// selectedClanBadge stays.
    /// </summary>
    private ClanBadge? centerOnBadge;
    private BadgeEditMode badgeEditMode;

    /// <summary>The values are the parts' places in a badge.</summary>
    public enum BadgeEditMode
    {
        MOTIF,
        PATTERN,
        COLOUR,
    }

    /// <summary>Null until the editor is configured.</summary>
    public int[]? badgeIndices { get; private set; }

    public bool IsConfigured() => badgeIndices != null;

    public void OnToggleMotifs(bool on) => OnToggle(on, BadgeEditMode.MOTIF);

    public void OnTogglePatterns(bool on) => OnToggle(on, BadgeEditMode.PATTERN);

    public void OnToggleColours(bool on) => OnToggle(on, BadgeEditMode.COLOUR);

    /// <summary>
    /// Needs badgeIndices to be set. The former entry is switched off before the new one is
    /// switched on, so selecting the same entry twice leaves it lit.
    /// </summary>
    public void OnSelectBadge(ClanBadge entry)
    {
        selectedClanBadge.Live()?.OnSelect(false);
        entry.OnSelect(true);
        selectedClanBadge = centerOnBadge = entry;
        badgeIndices![(int)badgeEditMode] = entry.index;
        ConfigureMainBadge();
    }

    public void ConfigureBadges()
    {
        ClearBadges();
        (int choices, Label modeLabel) = badgeEditMode switch
        {
            BadgeEditMode.MOTIF => (badgeTemplate.availableMotifs.Length, modeToggleMotif),
            BadgeEditMode.PATTERN => (badgeTemplate.availablePatterns.Length, modeTogglePattern),
            _ => (Constants.ClanColours.Count, modeToggleColour),
        };
        // A copy, so that trying out the choices leaves the real badge alone. With indices 4, 2, 7
        // in PATTERN mode the row shows 4-0-7, 4-1-7, 4-2-7 and so on, and the third is selected.
        int[] parts = [.. badgeIndices!];
        for (int choice = 0; choice < choices; choice++)
        {
            parts[(int)badgeEditMode] = choice;
            ClanBadge entry = badgeTemplate.Put(badgesContent);
            entry.Object.Name = $"{badgeEditMode} {choice}";
            entry.Configure(parts[0], parts[1], parts[2], choice, clickable: true);
            if (choice == badgeIndices[(int)badgeEditMode])
                OnSelectBadge(entry);
        }

        (modeLabel.Text, modeLabel.Colour) = ($"<size=120%>{modeLabel.Text}</size>", toggleOnColor);
        // OnSelectBadge has drawn the preview already if a choice matched. An index beyond the
        // choices matches none, and then this call is the one that draws it.
        ConfigureMainBadge();
    }

    public void ConfigureMainBadge() => badgeTemplate.ShowIn(clanBadgeParent, badgeIndices);

    public void ClearBadges()
    {
        badgesContent.DestroyChildren();
        badgesContent.DetachChildren();
        badgesScroll.HorizontalPosition = 1;
        selectedClanBadge = centerOnBadge = null;
        // Puts back the plain texts. ConfigureBadges wraps the active label in a size tag, and
        // without this the tags would pile up with each rebuild.
        modeToggleMotif.Text = toggleLabelMotif;
        modeTogglePattern.Text = toggleLabelPattern;
        modeToggleColour.Text = toggleLabelColour;
        modeToggleMotif.Colour = modeTogglePattern.Colour = modeToggleColour.Colour = toggleOffColor;
    }

    private void StartBadgeFrom(int[] parts)
    {
        // Brings the list to exactly the needed length: surplus parts are cut off and missing ones
        // become 0, so an empty array gives a badge of zeros.
        badgeIndices = [.. Enumerable.Range(0, PlayerProfile.NUM_BADGE_LAYERS).Select(layer => parts.ElementAtOrDefault(layer))];
        // The texts must be there before ConfigureBadges, whose ClearBadges writes them into the
        // labels.
        toggleLabelMotif = TextHelper.GetStoreText("CLAN_BADGE_MOTIF_LABEL");
        toggleLabelColour = TextHelper.GetStoreText("CLAN_BADGE_COLOUR_LABEL");
        toggleLabelPattern = TextHelper.GetStoreText("CLAN_BADGE_PATTERN_LABEL");
        ConfigureBadges();
    }

    private void OnToggle(bool on, BadgeEditMode mode)
    {
        if (!on)
            return;

        badgeEditMode = mode;
        // A toggle that reports before the form is configured only leaves its mode behind, which
        // StartBadgeFrom then uses.
        if (IsConfigured())
            ConfigureBadges();
    }

    private void CentreOnBadge()
    {
        // The player's own hand wins.
        if (badgesScroll.IsDragging || badgesScroll.IsGliding)
            centerOnBadge = null;

        float whole = badgesScroll.Content.Rect.Width;
        float seen = badgesScroll.Viewport.Rect.Width;
        // A row that fits its viewport has nothing to scroll, and the division below would be by
        // zero or by a negative number.
        if (centerOnBadge == null || whole <= seen)
            return;

        // Puts the badge in the middle of the viewport as far as the ends allow. With 1000 of
        // content, 400 seen and the badge at 500, the goal is (500 - 200) / 600 = 0.5; a badge at
        // 100 would give a negative value and is held at 0.
        float goal = Maths.Clamp01((centerOnBadge.Object.Get<Element>()!.AnchoredPosition.X - seen / 2) / (whole - seen));
        // The clamp keeps a long frame from overshooting: 0.25 s would give 2.5, which becomes 1
        // and lands on the goal.
        float position = Maths.Lerp(badgesScroll.HorizontalPosition, goal, Maths.Clamp01(CENTRING_RATE * Clock.Delta));
        badgesScroll.HorizontalPosition = position;
        if (MathF.Abs(goal - position) <= CENTRED)
            centerOnBadge = null;
    }
}
