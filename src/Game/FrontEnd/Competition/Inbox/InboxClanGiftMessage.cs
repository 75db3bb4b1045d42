namespace Heist;

/// <summary>A clan mate's gift. What is in it is not told before the safe is opened.</summary>
public sealed class InboxClanGiftMessage : InboxSmallMessage
{
    public Image fromMask = null!;

    public void Init(ClanGiftMessage m, bool isSelected, OnSelected? callback)
    {
        base.Init(m, isSelected, callback);
        fromText.Text = FormatText("FROM", m.giftFromName);
        messageText.Text = ServerText("CLAN_GIFT_RECEIVED", m.giftFromName);
        ShowMask(fromMask, m.giftFromMask);
        hasRewards = true;
    }
}
