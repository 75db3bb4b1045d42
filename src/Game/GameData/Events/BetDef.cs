/*
 * Describes one bet of the bookie: its texts, its stake and which side may take it. Texts are
 * looked up by key, and the criterion is put into those whose key asks for it.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A bet on the outcome of a round.</summary>
    public struct BetDef
    {
        [Column("id")]
        public int id;

        [Column("what")]
        public string? what;

        [Column("crit")]
        public string? crit;

        [Column("text")]
        public string? text;

        [Column("desc")]
        public string? desc;

        /// <summary>The bundle whose price is the stake.</summary>
        [Column("pid")]
        public string? pid;

        [Column("odds")]
        public int odds;

        /// <summary>
        /// The ending "_x", matched by case, marks a text with a place for the criterion; other
        /// keys, and null, are looked up as they are.
        /// </summary>
        public static string FormatText(string? key, string? crit) =>
            key?.EndsWith("_x", StringComparison.Ordinal) == true ? Texts.Format("bookie_text", key, crit) : Texts.Get("bookie_text", key);

        /// <summary>Whether this side can take the bet.</summary>
        public readonly bool Accept(bool thief) => thief ? what is "escape" or "use" : what is "destroy" or "kill" or "win";

        /// <summary>
        /// Gives the currency and base cost as one string, such as "gold:50".
        /// </summary>
        public readonly string Ante(ProductBundle bundle) =>
            FormattableString.Invariant($"{(bundle.IsCashPurchase() ? "cash" : "gold")}:{bundle.baseCost}");

        public readonly string FormattedText() => FormatText(text, crit);

        public readonly string FormattedDesc() => FormatText(desc, crit);
    }
}
