/*
 * Keeps the sniper's rifles, rifle mods, gadgets, bots and cash rows as static tables. Load fills
 * them from named tables, and Forget empties the rifles, mods and gadgets. The dictionaries of
 * rifles, mods and gadgets stay the same instances throughout, while the series and the lists are
 * replaced, so a reference kept to one of those goes stale.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>Everything the sniper's role needs from the tables.</summary>
    public static partial class Sniper
    {
        public static readonly Dictionary<string, UpgradableRifle> rifles = [];
        public static readonly Dictionary<string, RifleMod> rifleMods = [];

        public static Dictionary<string, GadgetSeries> gadgetSeries { get; private set; } = [];
        public static Dictionary<string, GadgetData> gadgets { get; } = [];
        public static List<GadgetData> gadgetList { get; private set; } = [];
        public static List<SniperBotDef> sniperBots { get; private set; } = [];
        public static List<SniperBotDef> sniperBotsSolo { get; private set; } = [];

        /// <summary>Indexed by the level of the thief who was hit.</summary>
        public static List<SniperCashDef> sniperCash { get; private set; } = [];

        public static void Load()
        {
            gadgetSeries = GadgetSeries.LoadGadgets("sniper_gadgets_2");
            // Collecting takes the series just loaded together with gadgets, and the aliases on
            // the next line work on gadgets, so the three steps keep this order.
            gadgetList = CollectBasicGadgets(gadgetSeries, gadgets);
            AliasGadgetQualitities("sniper_gadgets_qualities", gadgets);
            UpdateCommodities("rifles", rifles);
            UpdateCommodities("rifle_mods", rifleMods);
            sniperBots = LoadList<SniperBotDef>("sniperbots");
            sniperBotsSolo = LoadList<SniperBotDef>("sniperbots_solo");
            sniperCash = LoadList<SniperCashDef>("sniper_cash");
        }

        internal static void Forget()
        {
            rifles.Clear();
            rifleMods.Clear();
            gadgets.Clear();
            (gadgetSeries, gadgetList) = ([], []);
        }
    }
}
