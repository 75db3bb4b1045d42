/*
 * Fills a row with the name and mask of the player who asks to join, and marks it as without
 * rewards, so that the screen offers no claim for it.
 */
namespace Heist;

/// <summary>A player who asks to join the clan.</summary>
public sealed class InboxClanRequestMessage : InboxScreenMessage
{
    public Image fromMask = null!;

    public void Init(ClanRequestMessage m, bool isSelected, OnSelected? callback)
    {
        base.Init(m, isSelected, callback);
        fromText.Text = FormatText("FROM", m.requestPlayerName);
        messageText.Text = ServerText("CLAN_JOIN_PRIVATE_REQUEST", m.requestPlayerName);
        ShowMask(fromMask, m.requestPlayerMask);
        hasRewards = false;
    }
}
