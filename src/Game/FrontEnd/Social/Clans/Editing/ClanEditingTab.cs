/*
 * Holds a clan's name, tag, description, region, privacy and minimum level while they are edited.
 * Configure fills the form from the player's clan or with defaults and ends by starting the badge
 * picker. After that the change handlers update the fields, and derived tabs can read isPrivate,
 * minLevel and RegionKey. OnStep only drives the centring of the badge row.
 */
using FE;

namespace Heist;

/// <summary>The form with which a clan is founded and changed. A keystroke that would make a text invalid is undone.</summary>
public abstract partial class ClanEditingTab : ClanTab
{
    public ClanRegionEntry regionTemplate = null!;
    public Label clanBadgeName = null!;
    public Label privateLabel = null!;
    public Label minLevelLabel = null!;
    public TextInput nameInput = null!;
    public TextInput tagInput = null!;
    public TextInput descriptionInput = null!;
    public SceneObject regionContent = null!;

    protected ClanRegionEntry? selectedRegion;
    protected bool isPrivate;
    protected int minLevel;

    /// <summary>
    /// The last accepted text, handed to KeepValid as the one to fall back on.
    /// </summary>
    private string previousName = "";
    private string previousTag = "";
    private string previousDescription = "";

    protected string RegionKey => selectedRegion.Live()?.region ?? "";

    /// <summary>From the player's clan, or blank when he has none.</summary>
    public virtual void Configure()
    {
        PlayerProfile? clan = Profile.inClan ? Profile : null;
        isPrivate = clan.Live()?.clanPrivate ?? false;
        minLevel = clan.Live()?.clanMinLevel ?? Constants.GameGlobals.clanDefaultMinLevel;
        // A missing or empty region counts as all regions. The result is null when no row has the
        // wanted key, and RegionKey is then empty.
        selectedRegion = regionTemplate.Fill(
            regionContent,
            clan.Live()?.clanRegion is { Length: > 0 } region ? region : ClanTexts.AllRegions
        );
        // Assignments run from right to left, so previousName is set before the input. A change
        // event raised by the input then compares against the new name.
        nameInput.Text = clanBadgeName.Text = previousName = clan.Live()?.clanName ?? "";
        tagInput.Text = previousTag = clan.Live()?.clanTagRaw ?? "";
        descriptionInput.Text = previousDescription = clan.Live()?.clanDescription ?? "";
        // Name and tag can be typed only while the player has no clan.
        nameInput.Interactable = tagInput.Interactable = clan == null;
        SetMinLevel();
        SetClanPrivacy();
        StartBadgeFrom(clan.Live()?.clanBadge ?? []);
    }

    /// <summary>
    /// A name equal to the last accepted one passes unchecked, so a clan's present name stays even
    /// if it would fail the check. The text is read from the input, not from the argument.
    /// </summary>
    public void OnClanNameChange(string text) =>
        clanBadgeName.Text = previousName = nameInput.KeepValid(previousName, name =>
            name == previousName || RegexHelper.IsValidNickName(name, lengthCheck: true)
        );

    public void OnClanTagChange(string text) => previousTag = tagInput.KeepValid(previousTag, RegexHelper.IsValidClanTag);

    public void OnClanDescriptionChange(string text) =>
        previousDescription = descriptionInput.KeepValid(previousDescription, RegexHelper.IsValidDescription);

    public void OnTogglePrivate()
    {
        isPrivate = !isPrivate;
        SetClanPrivacy();
    }

    public void OnIncrementMinLevel(int increment)
    {
        // Runs from the default minimum to the last index of PlayerLevels: with 50 levels, 48 plus
        // 5 stops at 49. Clamp throws if the lower bound exceeds the upper.
        minLevel = Math.Clamp(minLevel + increment, Constants.GameGlobals.clanDefaultMinLevel, Constants.PlayerLevels.Count - 1);
        SetMinLevel();
    }

    public void OnRegionClicked(ClanRegionEntry row) => selectedRegion = row.TakeSelectionFrom(selectedRegion);

    public void SetMinLevel() => minLevelLabel.Text = $"{TextHelper.GetStoreText("CLAN_MIN_LEVEL_LABEL")}<color=#E8F163>{minLevel}</color>";

    public void SetClanPrivacy() => privateLabel.Text = ClanTexts.Privacy(isPrivate);

    protected override void OnStep() => CentreOnBadge();
}
