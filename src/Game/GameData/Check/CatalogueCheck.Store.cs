/*
 * Describes the tables of packs, bundles, safes and adverts column by column, as lists of names
 * and rules handed to Check. Several tables spread one product over a run of records; Leading
 * demands the shared cells only in the first of a run, which it knows by the id differing from the
 * one directly above. Such records must therefore stay together, or the later group has to fill
 * the cells again. Rules that refer to another table open it on demand, so the order of the checks
 * here does not matter to them.
 */
using FE;
using static Heist.CellRules;

namespace Heist;

internal sealed partial class CatalogueCheck
{
    /// <summary>For tables with several records to a product: only the first of them has to fill the cell.</summary>
    private static CellRule Leading(string idColumn, CellRule rule) =>
        cell => (cell[idColumn].Above?.Text == cell[idColumn].Text ? Optional(rule) : rule)(cell);

    /// <summary>
    /// Id and category must match in the same record: an id that exists under Reward is still
    /// refused where Progression is asked for. Ids are compared as text, so "03" does not find "3".
    /// </summary>
    private CellRule Scaling(Constants.SafeScalingCategory category) =>
        cell =>
            Table("safe_scaling").Column("id").Any(id => id.Text == cell.Text && id["category"].Text == $"{category}")
                ? null
                : IsNot(cell, $"a scaling of the category {category}");

    private void CheckStoreTables()
    {
        // A cash pack's sku must also be the id of a product bundle; the other two tables leave
        // that open.
        CheckPacks("gold_purchase", Anything, "gold");
        CheckPacks("cash_purchase", Bundle, "cash");
        CheckPacks("gacha_currency_rewards", Anything, "gold", "cash");
        Check(
            "currencies",
            [
                ("code", All(Like("[A-Z]{3}", "the code of a currency"), Unique)),
                .. Each(Filled, "english_name", "symbol"),
                ("decimals", Count),
                ("minor_currency_scale", Whole(1)),
            ]
        );
        Check("misc_products", ("pid", All(ProductId, Unique)), ("available", Flag));
        Check(
            "buyable_tags",
            ("pid", All(ProductId, Unique)),
            ("available", Flag),
            ("icon_name", Picture),
            ("tag", Word),
            ("quality", Quality)
        );

        // The cell names a text volume, and the rule looks for the record's text_key in it. A
        // missing text is thus reported at the volume's cell, once for the name and once for the
        // description.
        CellRule volume = cell => KeyOf(cell.Text)(cell["text_key"]);
        // A bundle has one record for each product in it, so bundle_id may repeat. The least
        // base_cost is 1 when the record's payment_model is Cash or Gold and 0 otherwise. In later
        // records of a bundle a blank cost passes, but one that is filled in is still judged by
        // the payment_model beside it.
        Check(
            "product_bundles",
            [
                ("bundle_id", Word),
                ("product_id", Product),
                ("quantity", Whole(1)),
                ("level", Count),
                ("category", Leading("bundle_id", Member<Constants.BundleType>())),
                ("payment_model", Leading("bundle_id", Member<Constants.PaymentModel>())),
                ("base_cost", Leading("bundle_id", By("payment_model", model => Whole(model is "Cash" or "Gold" ? 1 : 0)))),
                ("available", Leading("bundle_id", Flag)),
                .. Each(Optional(Picture), "icon", "featureimage"),
                ("value_multiplier", Optional(Positive)),
                ("text_key", Leading("bundle_id", cell => KeyOf(cell["name_volume"].Text)(cell))),
                .. Each(Leading("bundle_id", volume), "name_volume", "desc_volume"),
            ]
        );
        // As the id is unique, a bundle can have one promotion at most, even an inactive one. An
        // end equal to the beginning is accepted.
        Check(
            "product_bundle_promos",
            ("id", All(Bundle, Unique)),
            ("discount", Number(0, 100)),
            ("begin", Date),
            ("end", DateFrom("begin")),
            ("active", Flag)
        );
    }

    /// <summary>
    /// The rules for sku run in this order and stop at the first complaint: form and ownership,
    /// repetition, the caller's own rule, then a text in both the name and the description volume.
    /// </summary>
    private void CheckPacks(string table, CellRule sku, params string[] currencies) =>
        Check(
            table,
            ("sku", All(ProductId, Unique, sku, KeyOf("cash_gold_sku_name_text", "cash_gold_sku_description_text"))),
            ("key", OneOf(currencies)),
            ("amount", Whole(1)),
            ("icon_name", Picture),
            ("ui_prefab", Optional(Template)),
            ("bonus_bundle", Optional(Bundle)),
            ("available", Flag),
            ("quality", Quality),
            ("postfix", Optional(Word))
        );

    private void CheckSafeTables()
    {
        // Shared by the tables below that name a safe, and looked up only when a cell is judged.
        CellRule safe = In("purchased_safes_client", "id");
        // The promised flag may go from 0 to 1 down the table but not back, and this runs across
        // the borders between safes. The first record has nothing above it, which makes the
        // comparison false and lets either flag pass.
        Check(
            "purchased_safes_client",
            [
                ("index", CountsFrom(1)),
                ("id", ProductId),
                ("name_key", Leading("id", KeyOf("store_text"))),
                .. Each(Leading("id", Picture), "front_icon", "back_icon"),
                ("vfx_id", Leading("id", Word)),
                ("priority", Leading("id", Count)),
                ("quality", Leading("id", Quality)),
                ("flavour", Leading("id", Member<GachaFlavour>())),
                ("group", Word),
                ("promised", All(Flag, cell => cell.Number < cell.Above?.Number ? "once a rule is promised, all after it are" : null)),
                ("imaginary", Flag),
                ("type", Member<Constants.ProductType>()),
                ("product_filter", Member<Constants.ProductFilter>()),
                ("min_quantity", Count),
                ("max_quantity", All(Count, NotBelow("min_quantity"))),
            ]
        );
        // A score is an index into ranks: with 10 ranks, the highest min_score is 9. Threshold
        // also makes the scores start at 0 and never fall.
        Check(
            "safe_buckets",
            ("index", CountsFrom(0)),
            ("id", All(Like(@"bucket_\w+", "the name of a bucket"), Unique)),
            ("min_score", All(Threshold, Whole(0, Table("ranks").Records.Count - 1)))
        );
        // The columns after category are the ids of safe_buckets in the order of its records, so a
        // new bucket needs a column here too. Their cells name bundles when the category is
        // Purchaseable and safes otherwise.
        Check(
            "safe_scaling",
            [
                ("id", All(Count, Unique)),
                ("tier", Count),
                ("category", Member<Constants.SafeScalingCategory>()),
                .. Each(
                    By("category", category => category == "Purchaseable" ? Bundle : safe),
                    [.. Table("safe_buckets").Column("id").Select(id => id.Text)]
                ),
            ]
        );
        Check(
            "lootsafes",
            ("id", All(Whole(1), Unique)),
            ("scaling_id", Scaling(Constants.SafeScalingCategory.Reward)),
            ("multidraw", safe),
            ("draws", Count),
            ("opening_time_min", Count),
            ("ad_cooldown_time", Count),
            ("cost_per_duration_min", Whole(1)),
            ("currency", OneOf("gold", "cash")),
            ("flavour", Member<GachaFlavour>())
        );
        NeedsKeys("lootsafes", "id", ["1"]);
        // Unique and NeedsKeys together ask for exactly one record for each goal type, so a new
        // member of the enum needs a new record.
        Check(
            "progressionsafe",
            ("goaltype", All(Member<Constants.GoalType>(), Unique)),
            ("goal", Whole(1)),
            ("scaling_id", Scaling(Constants.SafeScalingCategory.Progression)),
            ("descriptionkey", KeyOf("general_text"))
        );
        NeedsKeys("progressionsafe", "goaltype", Enum.GetNames<Constants.GoalType>());
    }

    private void CheckAdTables()
    {
        Check("ad_config", ("id", All(Count, Unique)), ("key", Filled), ("text_colour", HexColour));
        Check("adsoptinvideos", [("id", Id), ("active", Flag), .. Each(Optional(Word), "nospend", "lowspend", "highspend")]);
        foreach (string table in (string[])["adsinterstitials", "adsbanners"])
            Check(table, [("id", Id), ("active", Flag), .. Each(Optional(Word), "newplayer", "midplayer", "advplayer")]);
    }
}
