/*
 * Fills a fixed set of labels with lines about a safe's contents. ConfigureLootLabels asks the
 * safe for its product list, has it cut into no more lines than there are labels, and passes each
 * line to Describe. Describe picks the sprite, the text key and the arguments, from which the
 * store text is then formatted.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Lists what a safe is sure to hold for the player.</summary>
public sealed class LootDescription : Component
{
    private const string KEY = "BLACK_MARKET_LOOTSAFE_";

    /// <summary>
    /// The kinds of product that may be listed. Both ways of computing the list receive it.
    /// </summary>
    private static readonly ProductType[] _validProducts =
    [
        ProductType.AnyGadget,
        ProductType.SniperGadget,
        ProductType.ThiefGadget,
        ProductType.RifleMod,
        ProductType.BagMod,
        ProductType.Mask,
        ProductType.Gold,
        ProductType.Cash,
        ProductType.AnyMod,
    ];

    /// <summary>
    /// The length of this array is also the greatest number of lines that is asked for.
    /// </summary>
    public LootLabel[] lootLabels = [];
    public Sprite lootAnyMask = null!;
    public Sprite lootGoldMask = null!;
    public Sprite lootSilverMask = null!;
    public Sprite lootAnyMod = null!;
    public Sprite lootGoldMod = null!;
    public Sprite lootSilverMod = null!;
    public Sprite lootAnyModMask = null!;
    public Sprite lootGoldModMask = null!;
    public Sprite lootSilverModMask = null!;
    public Sprite lootEpicToken = null!;
    public Sprite lootRareToken = null!;
    public Sprite lootRangeTokens = null!;
    public Sprite lootCashReward = null!;
    public Sprite lootGoldReward = null!;

    /// <param name="safe">What is described.</param>
    /// <param name="showGoldAndCash">Whether its money is named.</param>
    /// <param name="isForOthers">Whether it is opened by somebody else, who may still need what the player has.</param>
    public void ConfigureLootLabels(SafeProduct? safe, bool showGoldAndCash, bool isForOthers = false)
    {
        // Without a safe the labels keep whatever they showed before.
        if (safe is null)
            return;
        // The player's own list takes GetTokensWanted into account. The list for others leaves it
        // out, so it isn't narrowed by what this player still wants.
        PotentialProductList loot = isForOthers
            ? safe.ComputePotentialProducts(_validProducts)
            : safe.ComputePromise(_validProducts, GetTokensWanted);
        ProductDisplayLine[] lines = loot.GenerateDisplayLines(lootLabels.Length, showGoldAndCash);
        foreach ((int i, LootLabel label) in lootLabels.Index())
        {
            // Labels beyond the last line are switched off: with 5 labels and 3 lines, 0 to 2 are
            // filled, and 3 and 4 disappear.
            label.root.Active = i < lines.Length;
            if (i >= lines.Length)
                continue;
            LootDescriptionLine line = Describe(lines[i]);
            label.icon.Sprite = line.sprite;
            label.label.Text = TextHelper.FormatStoreText(line.key, line.args);
        }
    }

    /// <summary>
    /// Turns one line into its picture and text. The type decides the sprite and the keys, and the
    /// range decides which key is used and how many arguments go with it.
    /// </summary>
    private LootDescriptionLine Describe(ProductDisplayLine line)
    {
        // Money is passed on as formatted text, other counts as plain numbers.
        object Amount(int amount) => line.type is ProductDisplayType.Gold or ProductDisplayType.Cash ? FormatCurrency(amount) : amount;
        // One value takes the single key and one argument, a true range takes the range key with
        // the lowest and highest. For AnyToken, exactly 3 gives NO_RANGE_TOKENS with 3, while 2 to
        // 4 gives RANGE_TOKEN with 2 and 4. Where no range key is given, the single key also
        // serves ranges and then receives two arguments.
        LootDescriptionLine Line(Sprite sprite, string single, string? range = null) =>
            line.range.SingleValue
                ? new(sprite, KEY + single, [Amount(line.range.Min)])
                : new(sprite, KEY + (range ?? single), [Amount(line.range.Min), Amount(line.range.Max)]);

        // The keys follow no common pattern (MASK but RANGE_MASKMODS), so they are spelt out and
        // can't be built from the type's name.
        switch (line.type)
        {
            case ProductDisplayType.AnyToken:
                return Line(lootRangeTokens, "NO_RANGE_TOKENS", "RANGE_TOKEN");
            case ProductDisplayType.EpicToken:
                return Line(lootEpicToken, "EPIC_TOKEN");
            case ProductDisplayType.RareToken:
                return Line(lootRareToken, "RARE_TOKEN");
            case ProductDisplayType.AnyMask:
                return Line(lootAnyMask, "NO_RANGE_MASKS", "MASK");
            case ProductDisplayType.GoldMask:
                return Line(lootGoldMask, "GOLD_MASK");
            case ProductDisplayType.SilverMask:
                return Line(lootSilverMask, "SILVER_MASK");
            case ProductDisplayType.AnyModOrMask:
                return Line(lootAnyModMask, "NO_RANGE_MASKMODS", "RANGE_MASKMODS");
            case ProductDisplayType.GoldModOrMask:
                return Line(lootGoldModMask, "GOLD_MODMASK");
            case ProductDisplayType.SilverModOrMask:
                return Line(lootSilverModMask, "SILVER_MODMASK");
            case ProductDisplayType.AnyMod:
                return Line(lootAnyMod, "NO_RANGE_MODS", "RANGE_MODS");
            case ProductDisplayType.GoldMod:
                return Line(lootGoldMod, "GOLD_MOD");
            case ProductDisplayType.SilverMod:
                return Line(lootSilverMod, "SILVER_MOD");
            case ProductDisplayType.Gold:
                return Line(lootGoldReward, "NO_RANGE_GOLD", "RANGE_GOLD");
            case ProductDisplayType.Cash:
                return Line(lootCashReward, "NO_RANGE_CASH", "RANGE_CASH");
            default:
                // An unknown type is logged and gets a stand-by line instead of an exception, so
                // the labels after it are still filled. Its key goes without the KEY prefix.
                Debug.LogError($"Unknown product display type {line.type}");
                return new LootDescriptionLine(lootRangeTokens, "UNKNOWN", []);
        }
    }

    /// <summary>
    /// The order of args matters to the text: the lowest amount comes first, then the highest if
    /// there is one.
    /// </summary>
    public readonly record struct LootDescriptionLine(Sprite sprite, [TextKey(TextHelper.Store)] string key, object?[] args);

    [Copied]
    public sealed class LootLabel
    {
        /// <summary>
        /// Holds the whole label, so switching it off hides icon and text together.
        /// </summary>
        public SceneObject root = null!;
        public Image icon = null!;
        public Label label = null!;
    }
}
