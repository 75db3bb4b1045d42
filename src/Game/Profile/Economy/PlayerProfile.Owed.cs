/*
 * Holds profile state for loot safes, challenges and the progression safe; LootSafeSlot scans
 * lootSafeSlotIndices through the profile instance to see whether another timer is running.
 */
namespace Heist;

// OWED(economy)
public sealed partial class PlayerProfile
{
    public readonly LootSafeSlot?[] lootSafeSlotIndices = new LootSafeSlot?[4];
    public Dictionary<int, ChallengeMessage?>? ChallengeMessages;
    public int progressionSafeGoalType;
    public int progressionSafePoints;
    public long progressionSafelastOpened;

    private readonly Dictionary<int, object> reviewMessages = [];

    private static bool OwedReadCost(Dictionary<string, ParseNode> reply, out int cash, out int gold)
    {
        (cash, gold) = (0, 0);
        return reply.ContainsKey("cost");
    }
}
