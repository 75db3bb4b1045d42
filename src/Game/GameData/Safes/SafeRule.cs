namespace Heist;

public static partial class Constants
{
    /// <summary>One thing that a safe may contain.</summary>
    [OtherColumns("Unhandled field: '{0}'")]
    public sealed class SafeRule
    {
        public string ID = "";

        /// <summary>Shown among the promised contents. Once set, it passes on to every later rule of the table.</summary>
        public bool Promised;

        [Column("type")]
        public ProductType Type;

        [Column("product_filter")]
        public ProductFilter Filter;

        [Column("min_quantity", Empty.Zero)]
        public int MinQuantity;

        [Column("max_quantity", Empty.Zero)]
        public int MaxQuantity;

        /// <summary>Kept out of the promised contents all the same.</summary>
        public bool Imaginary;

        public CommodityQuality Quality =>
            Filter switch
            {
                ProductFilter.All or ProductFilter.Bronze or ProductFilter.Common => CommodityQuality.Bronze,
                ProductFilter.Silver or ProductFilter.Rare => CommodityQuality.Silver,
                _ => CommodityQuality.Gold,
            };

        [Column("promised")]
        private void ReadPromised(ParseCsv csv) => Promised |= ReadInt(csv) != 0;

        [Column("imaginary")]
        private void ReadImaginary(ParseCsv csv) => Imaginary |= ReadInt(csv) != 0;
    }
}
