namespace Heist;

public static partial class Constants
{
    /// <summary>The price and the experience of one level step of a gadget.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "key")]
    public sealed class GadgetXPRow : TableRow
    {
        public static readonly IComparer<GadgetXPRow> Comparer = Comparer<GadgetXPRow>.Create((a, b) => a.Level.CompareTo(b.Level));

        [Column("level")]
        public int Level { get; }

        [Column("xp")]
        public int XP { get; }

        [Column("cost")]
        public int Cost { get; }
    }
}
