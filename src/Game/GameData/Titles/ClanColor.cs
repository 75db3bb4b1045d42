namespace Heist;

public static partial class Constants
{
    /// <summary>One choice of a clan's colours. A cell without a leading # leaves its colour transparent.</summary>
    [OtherColumns(null, "index", "disabled")]
    public sealed class ClanColor : TableRow
    {
        public Colour Badge;
        public Colour Suit;
        public Colour Van;

        [Column("colour")]
        private void ReadBadge(ParseCsv csv) => Badge = ReadColour(csv);

        [Column("suit")]
        private void ReadSuit(ParseCsv csv) => Suit = ReadColour(csv);

        [Column("van")]
        private void ReadVan(ParseCsv csv) => Van = ReadColour(csv);

        private static Colour ReadColour(ParseCsv csv) => ReadText(csv) is ['#', ..] text ? ConvertRGBString(text) : default;
    }
}
