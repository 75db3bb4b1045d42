/*
 * Holds the customers a rank requires, the levels expected of its players and its icon. Both ends
 * of the level range count as expected.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>One rung of the ranked ladder; index 0 is the lowest.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "index", "disabled")]
    public sealed class PlayerRank : TableRow
    {
        [Column("customers")]
        public int customers;

        [Column("min_expected_level")]
        public int minExpectedLevel;

        [Column("max_expected_level")]
        public int maxExpectedLevel;
        public string? iconBase;
        public int iconStars;

        public bool Expects(int level) => minExpectedLevel <= level && level <= maxExpectedLevel;

        [Column("icon")]
        private void ReadIcon(ParseCsv csv)
        {
            // A blank cell leaves the icon fields as they are. Otherwise the cell is split in two:
            // a name, which is trimmed, and a number of stars.
            if (ReadText(csv) is not { Length: > 0 } icon)
                return;
            string[] parts = Cells.Parts(icon, 2);
            (iconBase, iconStars) = (parts[0].Trim(), Cells.ToInt(parts[1]));
        }
    }
}
