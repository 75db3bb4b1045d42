/*
 * Holds what the kinds of challenge have in common and reads their records. Load passes each
 * column to the virtual HandleElement, so a subclass can take its own column first and hand the
 * rest to the base version.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A short goal with a reward; the three kinds differ by one column each.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "allow_old", "disabled", "inactive")]
    public partial class ChallengeBase : ConstantsDef
    {
        [Column("id")]
        public string id = null!;

        [Column("itemid")]
        public string? itemID;

        [Column("stat_to_watch")]
        public string? stat;

        [Column("profile_to_watch")]
        public string? profile_stat;

        [Column("comparator")]
        public string? comparator;

        [Column("value")]
        public string? value;

        [Column("progress_format")]
        public AchievementProgressFormat progressFormat;

        public Dictionary<string, int> rewards { get; private set; } = [];

        /// <summary>
        /// Takes the first message that is not null in the dictionary's enumeration order, or null
        /// if there is none.
        /// </summary>
        public static ChallengeMessage? FindActiveChallenge(Dictionary<int, ChallengeMessage?> messages) =>
            messages.Values.FirstOrDefault(message => message != null);

        public virtual void Load(ParseCsv csv) => csv.ReadAll(column => HandleElement(column, csv));

        /// <summary>
        /// The lookup names ChallengeBase and not the runtime type, so a subclass must catch its
        /// own column before calling this.
        /// </summary>
        protected virtual void HandleElement(string column, ParseCsv csv) => Columns.Of(typeof(ChallengeBase)).ReadCell(this, column, csv);

        [Column("rewards")]
        private void ReadRewards(ParseCsv csv) => rewards = Cells.ToRewards(ReadString(csv));
    }
}
