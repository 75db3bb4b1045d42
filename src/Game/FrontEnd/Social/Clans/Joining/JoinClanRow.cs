/*
 * Shows a clan as a compact row and passes presses on to the actions given to Configure. The base
 * class hooks up the input in OnStart and calls the three Report methods, which add the row
 * itself, so that one action can serve many rows.
 */
namespace FE;

/// <summary>
/// The time is in seconds; a press reports 0, since nothing has been held yet.
/// </summary>
public delegate void JoinClanRowAction(float holdTime, JoinClanRow row);

/// <summary>A clan in one line, tinted by whether the player's level lets him in.</summary>
public sealed class JoinClanRow : HoldableRow
{
    public Label clanName = null!;
    public Label minLevel = null!;
    public Label memberCount = null!;
    public Image background = null!;
    public Image selectedBackground = null!;
    /// <summary>
    /// A level equal to the clan's minimum is enough: at a minimum of 10, level 10 gets this colour
    /// and level 9 gets noJoinColor.
    /// </summary>
    public Colour canJoinColor = Colour.White;
    public Colour noJoinColor = new(1, 0, 0, 1);
    public Colour canJoinSelectedColor = Colour.White;
    public Colour noJoinSelectedColor = new(1, 0, 0, 1);

    private JoinClanRowAction? onDown;
    private JoinClanRowAction? onUp;
    private JoinClanRowAction? onClick;

    public CachedClan? clan { get; private set; }

    public static string GetText(string key) => TextHelper.GetStoreText(key);

    /// <summary>
    /// May be called again for another clan: it replaces the clan, the actions, texts and colours,
    /// and clears the selection. A null action means that event is ignored.
    /// </summary>
    public void Configure(CachedClan shown, JoinClanRowAction? down, JoinClanRowAction? up, JoinClanRowAction? click)
    {
        int most = Constants.GameGlobals.clanMaxMembers;
        clan = shown;
        onDown = down;
        onUp = up;
        onClick = click;
        clanName.Text = shown.name;
        minLevel.Text = $"{shown.minLevel}";
        memberCount.Text = shown.numMembers < most ? $"{shown.numMembers}/{most}" : GetText("CLAN_FULL");
        (background.Colour, selectedBackground.Colour) =
            PlayerProfile.instance.Level < shown.minLevel ? (noJoinColor, noJoinSelectedColor) : (canJoinColor, canJoinSelectedColor);
        Select(false);
    }

    protected override void ReportDown() => onDown?.Invoke(0, this);

    protected override void ReportUp(float heldSeconds) => onUp?.Invoke(heldSeconds, this);

    protected override void ReportClick(float heldSeconds) => onClick?.Invoke(heldSeconds, this);
}
