namespace Heist;

/// <summary>The prizes of a season that is over wait in the inbox until they are claimed.</summary>
internal static class SeasonGifts
{
    /// <summary>Shows what waits from the latest season, if anything does.</summary>
    public static void Announce(SeasonGiftPopup popup, Action onClosed)
    {
        if (
            PlayerProfile.instance.InboxMessages?.Values.Where(message => message.Category == "sr").MaxBy(message => message.Id) is { } gift
        )
            popup.Setup(gift, onClosed);
    }
}
