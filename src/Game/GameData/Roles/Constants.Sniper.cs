namespace Heist;

public static partial class Constants
{
    /// <summary>Everything the sniper's role needs from the tables.</summary>
    public static class Sniper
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

        private static List<SniperBotDef> Bots => Matchmaking.soloMode ? sniperBotsSolo : sniperBots;

        public static void Load()
        {
            gadgetSeries = GadgetSeries.LoadGadgets("sniper_gadgets_2");
            gadgetList = CollectBasicGadgets(gadgetSeries, gadgets);
            AliasGadgetQualitities("sniper_gadgets_qualities", gadgets);
            UpdateCommodities("rifles", rifles);
            UpdateCommodities("rifle_mods", rifleMods);
            sniperBots = LoadList<SniperBotDef>("sniperbots");
            sniperBotsSolo = LoadList<SniperBotDef>("sniperbots_solo");
            sniperCash = LoadList<SniperCashDef>("sniper_cash");
        }

        public static SniperBotDef? GetBotDef(string? id) => Bots.Find(bot => bot.id == id);

        public static SniperBotDef FindBotDefForRank(int rank) => Bots.FindLast(bot => bot.rank <= rank) ?? BotRow(Bots, 0);

        /// <summary>The bot rows run parallel to the ranks: gives the row of the highest rank that expects this level.</summary>
        public static SniperBotDef FindBotDefForlevel(int level)
        {
            for (int i = Math.Min(PlayerRanks.Count, Bots.Count) - 1; i >= 0; i--)
            {
                if (PlayerRanks[i].Expects(level))
                    return Bots[i];
            }

            return BotRow(Bots, 1);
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
