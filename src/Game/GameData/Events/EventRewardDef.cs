/*
 * Describes one prize row of a seasonal event, tied to its event by the tag; most cells go
 * straight into fields, while the rewards cell is turned into a table of amounts by name.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A prize of a seasonal event.</summary>
    public struct EventRewardDef
    {
        [Column("tag", Empty.Error)]
        public EventTag tag;

        [Column("minwin")]
        public int minwin;

        [Column("topx")]
        public int topx;

        [Column("text")]
        public string? text;

        [Column("wintext")]
        public string? wintext;
        public Dictionary<string, int>? rewards;

        [Column("rewards")]
        private void ReadRewards(ParseCsv csv) => rewards = StringToIntTable(ReadText(csv));
    }
}
