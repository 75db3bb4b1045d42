namespace Heist;

/// <summary>The prizes of a season that is over wait in the inbox until they are claimed.</summary>
internal static class SeasonGifts
{
    /// <summary>Shows the first that waits, if any does.</summary>
    public static void Announce(SeasonGiftPopup popup, Action onClosed)
    {
        if (PlayerProfile.instance.InboxMessages?.Values.FirstOrDefault(message => message.Category == "sr") is { } gift)
            popup.Setup(gift, onClosed);
    }
}
