namespace Heist;

public static partial class Constants
{
    public static partial class Sniper
    {
        private static List<SniperBotDef> Bots => Matchmaking.soloMode ? sniperBotsSolo : sniperBots;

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
    }
}
