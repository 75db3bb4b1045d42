/*
 * Models one achievement: the value it watches, the comparison it makes and the rewards it gives.
 * The marked members are filled from the table, with the rewards cell parsed by ReadRewards. Link
 * has to follow once all achievements are in the dictionary, because a record may name a successor
 * that stands further down the table. Both texts are looked up by id whenever they are read,
 * unless one has been set.
 */
namespace Heist;

public static partial class Constants
{
    public enum AchievementType
    {
        Standard,
        Mask,
    }

    /// <summary>A long-term goal: a statistic, a profile value or a collection to watch, and what reaching it brings.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "index", "itemid", "message", "reward_message", "disabled")]
    public sealed class Achievement : TableRow
    {
        /// <summary>
        /// Cell texts for comparator, which FormatProgress matches exactly. It limits the value for
        /// GT and LT and leaves it alone for anything else.
        /// </summary>
        public const string GT = "greater than";
        public const string EQ = "equals";
        public const string LT = "less than";

        [Column("id")]
        public string id { get; } = null!;

        [Column("category", Empty.Error)]
        public AchievementType category { get; }

        [Column("quality", Empty.Error)]
        public CommodityQuality quality { get; }

        [Column("next_id")]
        public string? next_id { get; }

        [Column("stat_to_watch")]
        public string? stat { get; }

        [Column("profile_to_watch")]
        public string? profile_stat { get; }

        [Column("collection_to_watch")]
        public string? collection_to_watch { get; }

        [Column("comparator")]
        public string? comparator { get; }

        [Column("value")]
        public int value { get; }

        [Column("progress_format")]
        public AchievementProgressFormat progressFormat { get; }

        [Column("available")]
        public bool available { get; } = true;
        public Achievement? next { get; private set; }
        public Dictionary<string, int> rewards { get; private set; } = [];

        public string description
        {
            get => field ?? Texts.Get("achievements_descriptions_text", id);
            set;
        }

        public string unlockedMessage
        {
            get => field ?? Texts.Get("achievements_completed_text", id);
            set;
        }

        public void Link(Dictionary<string, Achievement> achievements)
        {
            // A blank next_id leaves next unset without a message. An id that the dictionary lacks
            // makes next null and is logged.
            if (!string.IsNullOrEmpty(next_id) && (next = achievements.GetValueOrDefault(next_id)) == null)
                Debug.LogErrorf("Achievement '{0}' linked to unknown achievement '{1}'", id, next_id);
        }

        [Column("rewards")]
        private void ReadRewards(ParseCsv csv) => rewards = Cells.ToRewards(ReadString(csv));
    }
}
