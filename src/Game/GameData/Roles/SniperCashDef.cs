namespace Heist;

public static partial class Constants
{
    /// <summary>What the sniper earns for a thief of one level.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "level")]
    public class SniperCashDef : TableRow
    {
        [Column("cash_per_bust")]
        public int cashPerBust;

        [Column("cash_per_headshot")]
        public int cashPerHeadshot;
    }
}
