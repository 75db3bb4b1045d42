/*
 * Holds a season's dates, texts and prizes, and tells whether a moment falls within it. The dates
 * arrive as strings with the other columns, and Load parses them afterwards into the DateTime
 * fields that IsActiveAt compares. The prize columns go through ReadInto, which turns a cell into
 * a list of rewards.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A ranked season with its dates, in UTC, and its prizes.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "disabled")]
    public sealed class RankSeason : TableRow
    {
        [Column("id")]
        public string id = null!;

        [Column("startson")]
        public string? startsOn;

        [Column("endson")]
        public string? endsOn;

        [Column("participationrank")]
        public int participationRank;
        public List<RankSeasonReward>? rewards;
        /// <summary>
        /// EliteRewardAt needs this list to be set and its ranks to rise. With ranks 1, 3 and 10,
        /// place 2 gets index 1, and place 50 falls back to the last, index 2.
        /// </summary>
        public List<RankSeasonReward>? eliteRewards;

        [Column("elitetitle")]
        public string? eliteTitleID;

        [Column("elitepromos")]
        public string? elitePromos;

        [Column("seasonpromo")]
        public string? seasonPromo;
        public DateTime startsOnDT;
        public DateTime endsOnDT;

        public string title => Texts.Get("rank_season_titles_text", id);
        public string description => Texts.Get("rank_season_description_text", id);
        public bool isActive => IsActiveAt(TimeHelper.nowDT);

        /// <summary>
        /// Both the start and the end moment belong to the season.
        /// </summary>
        public bool IsActiveAt(DateTime moment) => startsOnDT <= moment && moment <= endsOnDT;

        /// <summary>Which of the elite's prizes a place wins: each reaches down to its own place, and the last has no end.</summary>
        public int EliteRewardAt(int place) =>
            eliteRewards!.FindIndex(reward => reward.rank >= place) is >= 0 and int reached ? reached : eliteRewards.Count - 1;

        public override void Load(ParseCsv csv)
        {
            // The base call has to come first, because it fills the strings parsed below. A date
            // that cannot be read is logged and loading goes on.
            base.Load(csv);
            TableCursor.Column = "startson";
            if (!TryReadDate(startsOn, out startsOnDT))
                Debug.LogErrorf("{0} invalid season start date", id);
            TableCursor.Column = "endson";
            if (!TryReadDate(endsOn, out endsOnDT))
                Debug.LogErrorf("{0} invalid season end date", id);
        }

        [Column("rewards")]
        private void ReadRewards(ParseCsv csv) => ReadInto(rewards = [], csv);

        [Column("eliterewards")]
        private void ReadEliteRewards(ParseCsv csv) => ReadInto(eliteRewards = [], csv);

        private static void ReadInto(List<RankSeasonReward> list, ParseCsv csv)
        {
            // Commas separate the entries, and each entry holds a rank, an item and an amount.
            // Empty entries are dropped, so a blank cell gives an empty list.
            foreach (string entry in ReadText(csv).Split(',', StringSplitOptions.RemoveEmptyEntries))
            {
                string[] parts = Cells.Parts(entry, 3);
                list.Add(new RankSeasonReward(Cells.ToInt(parts[0]), parts[1], Cells.ToInt(parts[2])));
            }
        }
    }
}
