/*
 * Works out what a safe is certain to hold and turns it into display lines. The filter rules pick
 * products by type and quality, each group says how many matching products its draw must give, and
 * Total adds the groups up. GenerateDisplayLines gathers such totals for masks, mods and both
 * together, and puts the sure ones into lines, headlines first. A line whose minimum is 0 is
 * dropped, so each line shown is a promise.
 */
using static Heist.Constants;

namespace Heist;

/// <summary>What a safe may hold: one product of each group.</summary>
public sealed class PotentialProductList
{
    public static readonly FilterRule FilterAllTokens = (type, _) =>
        type is ProductType.SniperGadget or ProductType.ThiefGadget or ProductType.AnyGadget;
    /// <summary>
    /// Only captures the rule it is given when the field is initialised, and static fields are
    /// initialised from top to bottom. A rule must therefore stand above those built from it, or
    /// they would capture null and throw when called.
    /// </summary>
    public static readonly FilterRule FilterEpicTokens = Only(FilterAllTokens, ProductFilter.Epic);
    public static readonly FilterRule FilterRareTokens = Only(FilterAllTokens, ProductFilter.Rare);
    public static readonly FilterRule FilterAllMasks = (type, _) => type == ProductType.Mask;
    public static readonly FilterRule FilterGoldMasks = Only(FilterAllMasks, ProductFilter.Gold);
    public static readonly FilterRule FilterSilverMasks = Only(FilterAllMasks, ProductFilter.Silver);
    public static readonly FilterRule FilterAllMods = (type, _) => type is ProductType.BagMod or ProductType.RifleMod or ProductType.AnyMod;
    public static readonly FilterRule FilterGoldMods = Only(FilterAllMods, ProductFilter.Gold);
    public static readonly FilterRule FilterSilverMods = Only(FilterAllMods, ProductFilter.Silver);
    /// <summary>
    /// A mask or a mod will do, so a group that mixes the two counts here, though it counts neither
    /// as sure masks nor as sure mods.
    /// </summary>
    public static readonly FilterRule FilterMasksAndMods = (type, filter) => FilterAllMasks(type, filter) || FilterAllMods(type, filter);
    public static readonly FilterRule FilterGoldMasksAndMods = Only(FilterMasksAndMods, ProductFilter.Gold);
    public static readonly FilterRule FilterSilverMasksAndMods = Only(FilterMasksAndMods, ProductFilter.Silver);
    public static readonly FilterRule FilterGold = (type, _) => type == ProductType.Gold;
    public static readonly FilterRule FilterCash = (type, _) => type == ProductType.Cash;

    private readonly List<PotentialProductGroup> _productGroups = [];

    public delegate bool FilterRule(ProductType type, ProductFilter filter);

    public IReadOnlyList<PotentialProductGroup> Groups => _productGroups;
    public Range Gold => Total(FilterGold, null);
    public Range Cash => Total(FilterCash, null);

    public void Add(PotentialProductGroup group) => _productGroups.Add(group);

    /// <summary>
    /// Adds minimum to minimum and maximum to maximum: groups of 1 to 2 and 2 to 4 matching
    /// products make 3 to 6. A group that may give something neither matching nor better adds
    /// nothing, and an empty list totals 0 to 0.
    /// </summary>
    public Range Total(FilterRule matchRule, FilterRule? betterRule) =>
        _productGroups.Aggregate(new Range(), (sum, group) => sum + group.Total(matchRule, betterRule));

    /// <summary>The headlines, however many they are, and then details for as long as there is room.</summary>
    public ProductDisplayLine[] GenerateDisplayLines(int maxLines, bool showCashAndGold)
    {
        List<ProductDisplayLine> lines = [];
        Totals masks = TotalsOf(FilterAllMasks, FilterGoldMasks, FilterSilverMasks);
        Totals mods = TotalsOf(FilterAllMods, FilterGoldMods, FilterSilverMods);
        Totals both = TotalsOf(FilterMasksAndMods, FilterGoldMasksAndMods, FilterSilverMasksAndMods);

        if (showCashAndGold)
        {
            Headline(new(ProductDisplayType.Gold, Gold));
            Headline(new(ProductDisplayType.Cash, Cash));
        }
        Headline(masks.Best(ProductDisplayType.AnyMask));
        Headline(mods.Best(ProductDisplayType.AnyMod));
        // The joint total includes groups of masks alone and of mods alone, so it is shown only
        // when neither has a headline of its own; otherwise the same products would be promised
        // twice.
        if (masks.All.Min < 1 && mods.All.Min < 1)
            Headline(both.Best(ProductDisplayType.AnyModOrMask));
        if (Total(FilterAllTokens, null) is { Min: > 0 } tokens)
        {
            Headline(new(ProductDisplayType.AnyToken, tokens));
            // No whole is passed for tokens, because their headline names no quality: even when
            // all of them are epic, this line tells the player something new.
            Detail(ProductDisplayType.EpicToken, Total(FilterEpicTokens, null));
            Detail(ProductDisplayType.RareToken, Total(FilterRareTokens, FilterEpicTokens));
        }

        Detail(ProductDisplayType.GoldMask, masks.Gold, masks.All);
        Detail(ProductDisplayType.GoldMod, mods.Gold, mods.All);
        // Follows the rule of the joint headline: the mixed line appears only if neither gold
        // masks nor gold mods are certain by themselves.
        if (masks.Gold.Min < 1 && mods.Gold.Min < 1)
            Detail(ProductDisplayType.GoldModOrMask, both.Gold, both.All);
        Detail(ProductDisplayType.SilverMask, masks.Silver, masks.All);
        Detail(ProductDisplayType.SilverMod, mods.Silver, mods.All);
        if (masks.Silver.Min < 1 && mods.Silver.Min < 1)
            Detail(ProductDisplayType.SilverModOrMask, both.Silver, both.All);
        return [.. lines];

        void Headline(ProductDisplayLine line)
        {
            // A minimum of 0 means that the draw may give none, so such a line is left out.
            // Details pass through here as well.
            if (line.range.Min > 0)
                lines.Add(line);
        }

        // A part that is as large as its whole has been the headline.
        void Detail(ProductDisplayType type, Range part, Range? whole = null)
        {
            if (lines.Count < maxLines && (whole == null || part.Min < whole.Min))
                Headline(new(type, part));
        }
    }

    private static FilterRule Only(FilterRule kind, ProductFilter wanted) => (type, filter) => filter == wanted && kind(type, filter);

    /// <summary>
    /// Gold counts as better than silver, so a group that can give either does not spoil the silver
    /// total as an unrelated product would. The other two totals accept matching products only.
    /// </summary>
    private Totals TotalsOf(FilterRule all, FilterRule gold, FilterRule silver) =>
        new(Total(all, null), Total(gold, null), Total(silver, gold));

    private readonly record struct Totals(Range All, Range Gold, Range Silver)
    {
        /// <summary>The line that names the best quality which all of them are sure to have.</summary>
        public ProductDisplayLine Best(ProductDisplayType anyQuality)
        {
            // Compares the minimums, which are what is promised. One group of 1 gold mask and one
            // of 2 to 4 silver masks make 3 to 5 in all, gold 1 and silver 2 to 4; neither minimum
            // is 3, so the headline names any quality, and gold and silver are left to the
            // details.
            if (Gold.Min == All.Min)
                return new(ProductDisplayType.GoldModOrMask, Gold);
            return Silver.Min == All.Min ? new(ProductDisplayType.SilverModOrMask, Silver) : new(anyQuality, All);
        }
    }
}
