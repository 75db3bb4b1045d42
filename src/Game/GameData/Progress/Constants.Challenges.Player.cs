/*
 * Connects the challenges to the player's profile: one method finds the challenge to show, the
 * other measures how far the player has come. Both read PlayerProfile.instance.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>The challenge whose reward waits in the inbox, else the one the player is working on; none past the last.</summary>
    public static StaticChallenge? FindActiveChallenge(out StaticChallenge? active, out bool completed)
    {
        PlayerProfile player = PlayerProfile.instance;
        bool waiting = player.ChallengeMessages is { Count: > 0 };
        // The profile's index holds unless messages are waiting; then the index comes from the
        // text of the first one. A text that is no number gives -1, which ElementAtOrDefault
        // answers with null, as it does an index past the end.
        int index = player.StandardChallengesIndex;
        if (waiting && !Cells.TryInt(ChallengeBase.FindActiveChallenge(player.ChallengeMessages!)?.Text, out index))
            index = -1;

        active = Challenges.ElementAtOrDefault(index);
        completed = waiting && active != null;
        return active;
    }

    public partial class ChallengeBase
    {
        public static int GetCurrentAmount(IReadOnlyDictionary<string, int> stats, ChallengeBase challenge)
        {
            // This case comes before profile_stat. Use of an item is counted by its inventory
            // slot, so an item in slot 2 reads "gadget_2".
            if (challenge.stat == "consumed")
            {
                int slot = PlayerProfile.instance.FindInventorySlot(challenge.itemID, out InventoryItem? item);
                return item == null ? 0 : stats.GetValueOrDefault($"gadget_{slot}");
            }

            switch (challenge.profile_stat)
            {
                case null or "":
                    return stats.GetValueOrDefault(challenge.stat ?? "");
                case "lastLevel":
                    return PlayerProfile.instance.lastLevel;
                case "lastRank":
                    return PlayerProfile.instance.lastRank;
                default:
                    Debug.LogErrorf("INVALID PROFILE STAT: {0} NOT SUPPORTED YET", challenge.profile_stat);
                    return 0;
            }
        }
    }
}
