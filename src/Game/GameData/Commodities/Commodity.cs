namespace Heist;

public static partial class Constants
{
    /// <summary>Anything a player can own. <c>Equals</c> goes by product id alone; <c>==</c> also tells the levels of a gadget apart.</summary>
    public abstract partial class Commodity : IStockItem
    {
        public abstract string productID { get; }
        public abstract bool available { get; }
        public abstract string name { get; }
        public abstract ProductType productType { get; }
        public abstract CommodityQuality quality { get; }

        /// <summary>The player level from which it can be bought or used.</summary>
        public abstract int minRank { get; }

        public abstract string icon { get; }
        public abstract string description { get; }
        public virtual Rarity rarity => Rarity.Common;

        public static bool operator ==(Commodity? a, Commodity? b)
        {
            if (ReferenceEquals(a, b))
                return true;
            if (a is null || b is null || a.productID != b.productID)
                return false;
            if (a is GadgetData left && b is GadgetData right)
                return left.level == right.level;

            Debug.LogErrorf("ERROR comparing Commodities: {0}: {1}", a.productID, a.name);
            return true;
        }

        public static bool operator !=(Commodity? a, Commodity? b) => !(a == b);

        public override bool Equals(object? other) => other is Commodity commodity && commodity.productID == productID;

        public override int GetHashCode() => productID?.GetHashCode() ?? 0;

        public override string ToString() => productID;
    }
}
