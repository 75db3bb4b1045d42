/*
 * Keeps the hub's safe slots in step with what the player may use. OnStep compares the bound count
 * with Usable and binds again when they differ, then updates the bound slots.
 */
using FE;

namespace Heist;

/// <summary>The hub's row of loot safes.</summary>
public sealed class LootSafePanel : Component
{
    public LootSafeSlotItem[] slots = [];

    /// <summary>
    /// The first bound entries of slots are active and set up, the rest are switched off.
    /// </summary>
    private int bound;

    public static bool InTutorial =>
        TutorialManager.instance != null && !TutorialManager.IsGateCleared(TutorialGate.FirstThiefMatchComplete);

    /// <summary>
    /// The smallest of three limits: 4 slot items, a game limit of 3 and a player with 2 slots give
    /// 2. It is 0 before the profile is ready and during the tutorial.
    /// </summary>
    private int Usable =>
        !PlayerProfile.initialized || InTutorial
            ? 0
            : Math.Min(slots.Length, Math.Min(Constants.GameGlobals.maxLootSafes, PlayerProfile.instance.lootSafeSlotIndices.Length));

    /// <summary>A player's first safe opens under the name that it had on the hub, a practice safe's.</summary>
    public static void OnOpeningResult(
        int slotIdx,
        GachaFlavour flavour,
        Constants.CommodityQuality quality,
        int cashWon,
        int goldWon,
        Dictionary<Constants.Commodity, int> rewards
    ) => OpenedSafe.Present(quality, flavour == GachaFlavour.Tutorial ? GachaFlavour.Solo : flavour, goldWon, cashWon, rewards);

    public void OnSlotStateChanged(int slotIdx)
    {
        for (int i = 0; i < bound; i++)
        {
            // The slot that reported the change is skipped, and its neighbours are refreshed.
            if (i != slotIdx)
                slots[i].UpdateSlot();
        }
    }

    protected override void OnEnable() => BindSlots();

    protected override void OnStep()
    {
        if (bound != Usable)
            BindSlots();
        for (int i = 0; i < bound; i++)
            slots[i].UpdateMe();
    }

    private void BindSlots()
    {
        bound = Usable;
        for (int i = 0; i < slots.Length; i++)
        {
            slots[i].Object.Active = i < bound;
            if (i < bound)
                slots[i].SetSlot(i, OnSlotStateChanged, OnOpeningResult);
        }
    }
}
