namespace Heist;

public static partial class Constants
{
    /// <summary>One choice of a clan's colours. A cell without a leading # leaves its colour transparent.</summary>
    [OtherColumns(null, "index", "disabled")]
    public sealed class ClanColor : TableRow
    {
        public Color Badge;
        public Color Suit;
        public Color Van;

        [Column("colour")]
        private void ReadBadge(ParseCsv csv) => Badge = ReadColour(csv);

        [Column("suit")]
        private void ReadSuit(ParseCsv csv) => Suit = ReadColour(csv);

        [Column("van")]
        private void ReadVan(ParseCsv csv) => Van = ReadColour(csv);

        private static Color ReadColour(ParseCsv csv) => ReadText(csv) is ['#', ..] text ? ConvertRGBString(text) : default;
    }
}
