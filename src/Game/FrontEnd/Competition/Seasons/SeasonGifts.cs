namespace Heist;

/// <summary>The prizes of a season that is over wait in the inbox until they are claimed.</summary>
internal static class SeasonGifts
{
    /// <summary>Shows what waits from the latest season, if anything does.</summary>
    public static void Announce(SeasonGiftPopup popup, Action onClosed)
    {
        IEnumerable<InboxMessage> waiting = PlayerProfile.instance.InboxMessages?.Values.Where(message => message.Category == "sr") ?? [];
        if (waiting.MaxBy(message => message.Id) is { } latest)
            popup.Setup(latest, onClosed);
    }
}
