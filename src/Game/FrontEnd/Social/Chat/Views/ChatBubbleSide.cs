/*
 * Fills one line's labels, portrait, badge colours and join button. DisplayMessage shows the
 * object and Hide turns it off, so a cell can switch between several looks. The partyID kept from
 * the last line serves both the join button's state and its click.
 */
namespace FE;

/// <summary>One look of a line in the clan's chat.</summary>
public sealed class ChatBubbleSide : Component
{
    public Label text = null!;
    public Label? senderName;
    public Label? post_time;
    public Image? maskImage;
    public Image? maskBackground;
    public Button? joinButton;
    public ClanBadge? badgeTemplate;

    public string? partyID { get; private set; }

    /// <param name="portrait">A sprite's name. The line does not wait for it, since the list measures it at once.</param>
    public void DisplayMessage(string? title, string? message, string? portrait, int[]? badgeParts, string? party, DateTime time)
    {
        Object.Active = true;
        senderName.Live()?.Text = title ?? "";
        text.Text = message ?? "";
        partyID = party;
        post_time.Live()?.Text = Texts.Format("core_game_text", "timer_format", time.Hour, time.Minute);
        maskImage.Live()?.ShowSpriteIfAny(portrait);
        // Needs at least three parts and skips the first: [4, 2, 7] picks pattern 2 and colour 7.
        // An unknown pattern keeps the present sprite, while a colour out of range is clamped to
        // the nearest entry.
        if (maskBackground != null && badgeTemplate != null && badgeParts is [_, int pattern, int colour, ..])
        {
            maskBackground.Sprite = badgeTemplate.availablePatterns.ElementAtOrDefault(pattern).Live() ?? maskBackground.Sprite;
            maskBackground.Colour = Constants.ClanColours[Math.Clamp(colour, 0, Constants.ClanColours.Count - 1)].Badge;
        }
        ShowJoinButton();
    }

    public void Hide() => Object.Active = false;

    public void OnJoinClick() => Object.SendUpwards("OnJoinPartyClick", partyID);

    /// <summary>
    /// Whether the party can be joined may change while the line is on show, so the button is
    /// checked anew at each step.
    /// </summary>
    protected override void OnStep() => ShowJoinButton();

    private void ShowJoinButton() => joinButton.Live()?.Object.Active = PlayerProfile.instance.Live()?.PartyIsJoinable(partyID) == true;
}
