/*
 * Holds one promotion, which counts while its switch is on and the moment lies between begin and
 * end. ProductBundle asks for the moment it prices.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A cut in the price of a bundle, for a time.</summary>
    [OtherColumns(null, "index", "disabled")]
    public sealed class ProductPromo : TableRow
    {
        /// <summary>
        /// Any number but 0 switches it on.
        /// </summary>
        [Column("active", Switch = Switch.Number)]
        private readonly bool _activeFlag = false;

        [Column("id")]
        public string? ID { get; set; }

        [Column("begin")]
        public DateTime Begin { get; set; }

        [Column("end")]
        public DateTime End { get; set; }

        /// <summary>In percent.</summary>
        [Column("discount")]
        public float Discount { get; set; }

        public bool Active => IsActiveAt(TimeHelper.nowDT);

        /// <summary>
        /// The end itself is excluded. An end date that cannot be read stays at the earliest
        /// possible date, so such a promotion never runs.
        /// </summary>
        public bool IsActiveAt(DateTime moment) => _activeFlag && Begin <= moment && moment < End;

        public override string ToString() => FormattableString.Invariant($"{ID} active? {Active} discount {Discount}");
    }
}
