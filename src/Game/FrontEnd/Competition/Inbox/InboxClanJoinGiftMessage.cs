/*
 * Fills a join gift's row with fixed texts and marks it as having rewards, so that it can be
 * claimed although its contents are not listed.
 */
namespace Heist;

/// <summary>The gift for joining a clan.</summary>
public sealed class InboxClanJoinGiftMessage : InboxSmallMessage
{
    public void Init(ClanJoinGiftMessage m, bool isSelected, OnSelected? callback)
    {
        base.Init(m, isSelected, callback);
        fromText.Text = Texts.Get("inbox_text", "ADMIN");
        messageText.Text = ServerText("CLAN_JOIN_GIFT_RECEIVED");
        hasRewards = true;
    }
}
