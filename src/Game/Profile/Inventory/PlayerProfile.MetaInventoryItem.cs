/*
 * Keeps one inventory entry: its product, counters, fitted mods and cooldown times. Load refills
 * the same object whenever its section changes, so the equipped references and owned lists that
 * point to it stay valid. The cooldown properties are worked out from the stored times on every
 * read, so no timer has to run.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    public sealed class MetaInventoryItem(Constants.Commodity owned) : InventoryItem
    {
        public Constants.Commodity commodity { get; set; } = owned;
        public int amount { get; set; }
        public int totalPurchased { get; set; }
        public int totalConsumed { get; set; }
        public int totalSold { get; set; }
        public int maxMods { get; set; }
        public List<Constants.Commodity?> mods { get; } = [];
        public int unlockSignal { get; set; }
        public int old { get; set; }
        public DateTime coolDownBegan { get; set; }

        /// <summary>Nothing cools down in solo play.</summary>
        public DateTime coolDownEnd
        {
            // The setter stores the real end even in solo play, so it counts again once soloMode
            // is off.
            get => Matchmaking.soloMode ? TimeHelper.nowDT : field;
            set;
        }

        public bool isCoolingDown => coolDownRemaining > TimeSpan.Zero;
        public TimeSpan coolDownRemaining => Countdown.Left(coolDownEnd - TimeHelper.nowDT, coolDownEnd - coolDownBegan);
        /// <summary>
        /// The share still to run: 15 seconds remaining of 60 give 0.25.
        /// </summary>
        public float coolDownRemainingPCT =>
            isCoolingDown ? Math.Clamp((float)(coolDownRemaining / (coolDownEnd - coolDownBegan)), 0, 1) : 0;

        /// <summary>
        /// Null for an index outside the list, for an empty slot and for a mod of another type.
        /// </summary>
        public T? GetMod<T>(int index)
            where T : Constants.Commodity => mods.ElementAtOrDefault(index) as T;

        public int GetModIndex<T>(T mod)
            where T : Constants.Commodity => mods.IndexOf(mod);

        /// <param name="product">Of a gadget, its level 0.</param>
        internal void Load(Constants.Commodity product, DataSection section)
        {
            commodity = product;
            amount = section.Int("amount");
            totalPurchased = section.Int("totalPurchased");
            totalConsumed = section.Int("totalConsumed");
            totalSold = section.Int("totalSold");
            maxMods = section.Int("maxMods");
            unlockSignal = section.Int("unlockSignal");
            old = section.Int("old");
            // A gadget's level follows from totalConsumed, which must therefore be read first. The
            // entry then shows that level's row, whose cooldown sets the end time.
            if (product is GadgetData basic && Constants.GetGadgetSeries(basic)?.GetLevelData(totalConsumed) is { } reached)
            {
                commodity = reached;
                coolDownBegan = section.Time("cooldownBegan", DateTime.UnixEpoch);
                coolDownEnd = coolDownBegan.AddSeconds(reached.equipCoolDown);
            }

            // An empty id becomes null instead of being dropped, because the position is the slot
            // number: "a", "", "b" leaves b at index 2.
            List<string> fitted = [];
            section.Get("mods", fitted);
            mods.Clear();
            mods.AddRange(fitted.Select(id => id == "" ? null : Constants.FetchCommodity(id)));
        }
    }
}
