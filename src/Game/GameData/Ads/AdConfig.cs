namespace Heist;

public static partial class Constants
{
    /// <summary>The colour of the text on those of the game's own adverts whose picture address ends in the key.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
    public sealed class AdConfig : TableRow
    {
        [Column("id")]
        public int ID;

        [Column("key")]
        public string? Key;

        [Column("text_colour")]
        public Colour TextColour;
    }
}
