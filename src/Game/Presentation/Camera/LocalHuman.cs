namespace Heist;

internal static class LocalHuman
{
    /// <summary>Whether this is the thief that the player at this machine steers.</summary>
    public static bool IsLocalHuman(this Thief thief) => thief.thiefController != null && thief.Object.Get<ThiefPlayer>() != null;
}
