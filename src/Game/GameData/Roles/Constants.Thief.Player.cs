namespace Heist;

public static partial class Constants
{
    public static partial class Thief
    {
        private static List<ThiefBotDef> Bots => Matchmaking.soloMode ? thiefBotsSolo : thiefBots;

        public static ThiefBotDef? GetBotDef(string? id) => TutorialManager.inTutorial ? BotRow(Bots, 0) : Bots.Find(bot => bot.id == id);

        public static ThiefBotDef FindBotDefForRank(int rank) => Bots.FindLast(bot => bot.rank <= rank) ?? BotRow(Bots, 1);

        /// <summary>The bot rows run parallel to the ranks: gives the row of the highest rank that expects this level.</summary>
        public static ThiefBotDef FindBotDefForlevel(int level)
        {
            int rank = PlayerRanks.FindLastIndex(row => row.Expects(level));
            return BotRow(Bots, rank < 0 ? 1 : rank);
        }
    }
}
