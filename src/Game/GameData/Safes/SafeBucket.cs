namespace Heist;

public static partial class Constants
{
    /// <summary>A band of ranks that get the same safes.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "disabled")]
    public sealed class SafeBucket : TableRow
    {
        [Column("index")]
        public int Index;

        /// <summary>The name of the scaling column that holds this band's product.</summary>
        [Column("id")]
        public string ID = "";

        /// <summary>The lowest rank index of the band.</summary>
        [Column("min_score")]
        public int MinScore;
    }
}
