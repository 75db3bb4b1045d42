namespace Heist;

public static partial class Constants
{
    /// <summary>A goal that the engagement service can set: a lifetime statistic must grow by an amount.</summary>
    public struct VantorGoalsDef
    {
        [Column("id")]
        public string? id;

        [Column("stat_to_watch")]
        public string? _stat_to_watch;

        [Column("goalamount")]
        public int goalAmount;
    }
}
