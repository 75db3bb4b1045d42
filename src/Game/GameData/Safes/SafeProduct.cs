using FE;

namespace Heist;

public static partial class Constants
{
    /// <summary>A safe: how it looks, and the rules of what it holds.</summary>
    public sealed class SafeProduct(string id) : Commodity
    {
        [Column("back_icon")]
        public string? backIcon;

        [Column("vfx_id")]
        public string? vfxID;
        public int Priority;

        [Column("flavour")]
        public GachaFlavour Flavour;

        [Column("name_key")]
        private readonly string? _nameKey = null;

        public override string productID => id;
        public override bool available => true;
        public override string name => string.IsNullOrEmpty(_nameKey) ? _nameKey! : Texts.Get("store_text", _nameKey);
        public override ProductType productType => ProductType.LootSafe;

        [Column("quality")]
        public override CommodityQuality quality { get; }
        public override int minRank => 0;

        [Column("front_icon")]
        public override string icon { get; } = null!;
        public override string description => name;

        /// <summary>The rules by group; one rule of each group is granted.</summary>
        public Dictionary<string, List<SafeRule>> Rules { get; } = [];

        /// <summary>The promised contents of the given types, with a group for each group of rules, even an empty one.</summary>
        public PotentialProductList ComputePotentialProducts(IEnumerable<ProductType> types)
        {
            var list = new PotentialProductList();
            foreach (List<SafeRule> rules in Rules.Values)
            {
                var group = new PotentialProductGroup();
                foreach (SafeRule rule in rules.Where(rule => rule.Promised && !rule.Imaginary && types.Contains(rule.Type)))
                    group.Add(rule.Type, rule.Filter, rule.MinQuantity, rule.MaxQuantity);
                list.Add(group);
            }

            return list;
        }

        /// <summary>The promised contents for a player. Cash stands in for the tokens that none of his gadgets has a use for.</summary>
        /// <param name="types">Those that count.</param>
        /// <param name="wanted">The tokens that he lacks of a gadget.</param>
        public PotentialProductList ComputePromise(IEnumerable<ProductType> types, Func<GadgetData, int> wanted)
        {
            var promise = new PotentialProductList();
            List<PotentialProduct> earlier = [];
            foreach (PotentialProductGroup group in ComputePotentialProducts(types).Groups)
            {
                if (group.Products is not [var tokens] || !PotentialProductList.FilterAllTokens(tokens.type, tokens.filter))
                {
                    promise.Add(group);
                    continue;
                }

                GadgetData[] gadgets = [.. GetWares(tokens.type, tokens.filter).OfType<GadgetData>()];
                int[] worths = [.. gadgets.Select(GetTokenWorth).DefaultIfEmpty()];
                int room = gadgets.Sum(wanted);
                int taken = earlier
                    .Where(other => other.filter == tokens.filter || other.filter == ProductFilter.All)
                    .Sum(other => other.quantity.Max);
                int left = Math.Max(0, room - taken);
                var sure = new Range(Math.Min(tokens.quantity.Min, left), Math.Min(tokens.quantity.Max, room));
                promise.Add(new PotentialProductGroup(tokens with { quantity = sure }));
                var cash = new Range(
                    Math.Max(0, tokens.quantity.Min - room) * worths.Min(),
                    Math.Max(0, tokens.quantity.Max - left) * worths.Max()
                );
                promise.Add(new PotentialProductGroup(new PotentialProduct(ProductType.Cash, ProductFilter.All, cash)));
                earlier.Add(tokens);
            }
            return promise;
        }

        /// <summary>Whether the player is sure to get anything else: money is not worth its price, and an offer does not name it.</summary>
        /// <param name="wanted">The tokens that he lacks of a gadget.</param>
        public bool HoldsMoreThanMoney(Func<GadgetData, int> wanted) =>
            ComputePromise(Enum.GetValues<ProductType>(), wanted).GenerateDisplayLines(1, showCashAndGold: false).Length > 0;

        [Column("priority")]
        private void ReadPriority(ParseCsv csv)
        {
            if (csv.ReadInt(int.MinValue) is not int.MinValue and var priority)
                Priority = priority;
        }
    }
}
