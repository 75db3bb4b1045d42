namespace Heist;

public static partial class Constants
{
    /// <summary>One player level; its number is its place in the table.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "index", "disabled")]
    public sealed class PlayerLevel : TableRow
    {
        [Column("xp")]
        public long xp;

        [Column("stamina")]
        public int stamina;

        [Column("health")]
        public int health;

        [Column("max_adrenaline")]
        public float maxAdrenaline;
    }
}
