namespace Heist;

public static partial class Constants
{
    /// <summary>Whether a promoted event is waiting for the player to choose a side.</summary>
    public static bool IsAffiliationPending() =>
        FindPromotedEvent(TimeHelper.nowDT) is { } promoted
        && string.IsNullOrEmpty(PlayerProfile.instance.Live()?.FindAffiliation(promoted.ID)?.Fealty);
}
