/*
 * Marks the first numBusted slots as caught and the remaining ones as failed, after the inherited
 * Configure has set up the safe; both arrays need equal length.
 */
namespace Heist;

/// <summary>The sniper's safe, over a mark for each thief.</summary>
public sealed class EORSniperBustedBonusModule : EORLootSafeModule
{
    public Image[] thiefState = [];
    public SceneObject[] thiefFails = [];

    public void Configure(int numBusted, GamePlayer? player, int lootSafeID, string reason)
    {
        Configure(player, lootSafeID, reason);
        for (int i = 0; i < thiefState.Length; i++)
            (thiefState[i].Enabled, thiefFails[i].Active) = (i < numBusted, i >= numBusted);
    }
}
