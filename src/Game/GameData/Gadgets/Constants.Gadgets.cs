namespace Heist;

public static partial class Constants
{
    private static readonly Dictionary<string, GadgetData> _gadgetAliases = [];

    /// <summary>The level steps of each rarity, indexed by level.</summary>
    public static Dictionary<Rarity, List<GadgetXPRow>> GadgetXPData { get; private set; } = [];

    public static List<CooldownBuyout> CooldownBuyouts { get; private set; } = [];

    public static void LoadGadgetXP()
    {
        GadgetXPData = new()
        {
            [Rarity.Common] = LoadList<GadgetXPRow>("gadget_xp"),
            [Rarity.Rare] = LoadList<GadgetXPRow>("gadget_xp_rare"),
            [Rarity.Epic] = LoadList<GadgetXPRow>("gadget_xp_epic"),
        };
        foreach (List<GadgetXPRow> rows in GadgetXPData.Values)
            rows.Sort(GadgetXPRow.Comparer);
    }

    public static void LoadCooldownBuyouts() => CooldownBuyouts = [.. LoadList<CooldownBuyout>("cooldown_costs").OrderBy(row => row.Level)];

    /// <summary>Lets the silver and gold product ids of a gadget stand for its bronze one.</summary>
    public static void AliasGadgetQualitities(string quality_table, Dictionary<string, GadgetData> gadgets) =>
        ReadTable(quality_table, csv =>
        {
            var row = new GadgetQualities();
            row.Load(csv);
            if (!gadgets.TryGetValue(row.Bronze, out GadgetData? bronze))
                return;

            foreach ((string column, string alias) in new[] { ("Silver", row.Silver), ("Gold", row.Gold) })
            {
                TableCursor.Column = column;
                if (alias.Length > 0 && !_gadgetAliases.TryAdd(alias, bronze))
                    TableCursor.DataError($"'{alias}' is an alias already");
            }
        });

    public static GadgetSeries? GetGadgetSeries(GadgetData gadget) =>
        gadget.productType switch
        {
            ProductType.SniperGadget => Sniper.gadgetSeries.GetValueOrDefault(gadget.productID),
            ProductType.ThiefGadget => Thief.gadgetSeries.GetValueOrDefault(gadget.productID),
            _ => null,
        };

    public static GadgetData? FindGadget(string name, int level)
    {
        if (!Thief.gadgetSeries.TryGetValue(name, out GadgetSeries? series) && !Sniper.gadgetSeries.TryGetValue(name, out series))
        {
            Debug.LogErrorf("Could not find gadget series {0}", name);
            return null;
        }

        if (!series.TryGetGadget(level, out GadgetData? gadget))
            Debug.LogErrorf("Could not find gadget level {0} in series {1}", level, name);
        return gadget;
    }

    /// <summary>The player level from which a role's gadget slot is open.</summary>
    public static int LevelOfGadgetSlot(bool isThief, int slot) =>
        (isThief ? GameGlobals.thiefGadgetLevelLocks : GameGlobals.sniperGadgetLevelLocks)[slot];

    public static bool IsGadgetSlotOpen(bool isThief, int slot, int level) => level >= LevelOfGadgetSlot(isThief, slot);

    /// <summary>What it takes to unlock a gadget, or to raise an unlocked one by a level; none at the top of its series.</summary>
    public static GadgetStep? FindNextGadgetStep(GadgetData reached, bool isUnlocked)
    {
        int level = isUnlocked ? reached.level + 1 : reached.level;
        if (GetGadgetSeries(reached)?.levels.GetValueOrDefault(level) is not { } next)
            return null;
        GadgetXPRow row = Clamped(GadgetXPData[reached.rarity], level);
        return new GadgetStep(next, row.Cost, row.XP);
    }

    /// <summary>A random basic thief gadget of a kind; "none" is drawn as often as each of them.</summary>
    public static GadgetData? GetRandomThiefGadget(GadgetType type) => DrawGadget(Thief.gadgetList, type, blanks: 1);

    public static GadgetData? GetRandomSniperGadget(GadgetType type) => DrawGadget(Sniper.gadgetList, type, blanks: 0);

    /// <summary>The cash it costs to skip the rest of a gadget's equip cooldown; it falls with every whole minute waited.</summary>
    public static int GetCooldownBuyoutCost(InventoryItem inv) =>
        inv.commodity is GadgetData gadget ? GetCooldownBuyoutCost(gadget, inv.coolDownRemaining) : 0;

    /// <summary>The price for anybody's gadget, which is how the server asks.</summary>
    public static int GetCooldownBuyoutCost(GadgetData gadget, TimeSpan remaining)
    {
        if (CooldownBuyouts.Count == 0)
            return 0;

        CooldownBuyout row = Clamped(CooldownBuyouts, gadget.level);
        int fullCost = gadget.rarity switch
        {
            Rarity.Common => row.CommonCost,
            Rarity.Rare => row.RareCost,
            _ => row.EpicCost,
        };
        if (remaining <= TimeSpan.Zero)
            return fullCost;

        int minutesWaited = Math.Max(0, (int)MathF.Floor(gadget.equipCoolDown / 60f - (float)remaining.TotalMinutes));
        return Math.Max(0, fullCost - minutesWaited * GameGlobals.cooldownBuyoutDecreaseRate);
    }

    private static GadgetData? DrawGadget(List<GadgetData> gadgets, GadgetType type, int blanks)
    {
        List<GadgetData> matches = gadgets.FindAll(gadget => gadget.type == type);
        return matches.Count == 0 ? null : matches.ElementAtOrDefault(Dice.Range(0, matches.Count + blanks));
    }
}
