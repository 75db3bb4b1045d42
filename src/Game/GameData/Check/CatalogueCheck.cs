/*
 * Runs the whole check of the game's tables and texts and holds the helpers that the other checks
 * build on. Run makes one instance and calls the checks in turn; each names a table with a rule
 * for each column, and Check applies the rules cell by cell, turning each complaint into a fault
 * in the shared report. Sheets are opened on first use and kept, so rules can look into other
 * tables cheaply. Loading the game's data comes late, and only if the tables added no faults.
 */
using static Heist.CellRules;

namespace Heist;

/// <summary>Holds every table and text volume against what the game expects of it, and says where they differ.</summary>
internal sealed partial class CatalogueCheck
{
    /// <summary>Names the pictures and templates that tables may refer to although nobody has made them.</summary>
    private static readonly (string Table, string Column)[] ProductTables =
    [
        ("thief_gadgets_2", "pid"),
        ("sniper_gadgets_2", "pid"),
        ("rifles", "pid"),
        ("rifle_mods", "pid"),
        ("bags", "pid"),
        ("bag_mods", "pid"),
        ("thief_masks", "pid"),
        ("thief_avatars", "pid"),
        ("gold_purchase", "sku"),
        ("cash_purchase", "sku"),
        ("gacha_currency_rewards", "sku"),
        ("titles", "pid"),
        ("misc_products", "pid"),
        ("purchased_safes_client", "id"),
        ("buyable_tags", "pid"),
        ("thief_gadgets_qualities", "Silver"),
        ("thief_gadgets_qualities", "Gold"),
        ("sniper_gadgets_qualities", "Silver"),
        ("sniper_gadgets_qualities", "Gold"),
    ];

    private readonly CheckReport report;
    /// <summary>
    /// Keyed by path, so that checks and cross-references share one Sheet for each file.
    /// </summary>
    private readonly Dictionary<string, Sheet> sheets = [];
    /// <summary>
    /// Paths of the tables that have been given to Check; Run reports the files in the folder that
    /// are not among them.
    /// </summary>
    private readonly HashSet<string> checkedTables = [];

    private CatalogueCheck(CheckReport report) => this.report = report;

    private static CellRule Picture => Asset("picture", Resources.Has<Sprite>);
    private static CellRule Template => Asset("template", Resources.Has<SceneObject>);
    private CellRule Bundle => In("product_bundles", "bundle_id");
    private CellRule Product => cell => OwnerOf(cell.Text) is null ? IsNot(cell, "a product") : null;
    /// <summary>
    /// Accepts the two currencies, then a bundle id, then a product, and gives the product's
    /// complaint if none fits.
    /// </summary>
    private CellRule Prize => cell => cell.Text is "cash" or "gold" || Bundle(cell) == null ? null : Product(cell);
    /// <summary>
    /// "gold:50,cash:100" passes; "gold:0" fails, as a quantity starts at 1.
    /// </summary>
    private CellRule Rewards => ListOf(',', PartsOf(':', Prize, Whole(1)));
    /// <summary>
    /// Levels count from 0, so 50 records allow 0 to 49.
    /// </summary>
    private CellRule PlayerLevel => Whole(0, Table("levels").Records.Count - 1);

    /// <summary>A product's id, which no table that is registered earlier may have taken.</summary>
    private CellRule ProductId =>
        All(Word, cell =>
            OwnerOf(cell.Text) is ({ } table, { } column) && (Table(table) != cell.Sheet || cell[column].Column != cell.Column)
                ? $"'{cell.Text}' is a product of {table} already"
                : null
        );

    [Check]
    public static void Run(CheckReport report)
    {
        // The report may already hold faults of other checks, so only the increase tells whether
        // these tables are sound.
        int faultsBefore = report.Faults.Count;
        var check = new CatalogueCheck(report);
        check.CheckRoundTables();
        check.CheckGadgetTables();
        check.CheckSettings();
        check.CheckProgressTables();
        check.CheckEventTables();
        check.CheckStoreTables();
        check.CheckSafeTables();
        check.CheckAdTables();
        check.CheckVolumes();
        // Must follow every check that registers a table, or that table would be reported as
        // unread.
        foreach (string path in DataFiles.List("tables", "*.csv").Except(check.checkedTables))
            report.Fault(path, "the game reads no such table");

        // Only sound tables are worth loading; whatever the game's own readers then log counts as a fault too.
        if (report.Faults.Count == faultsBefore)
        {
            GameData.StartOffline();
            check.CheckDescriptions();
        }

        // Comes after the count of faults is compared, so a key missing for the code does not keep
        // the descriptions from being checked.
        check.CheckKeysInCode();
        report.Count("tables", check.checkedTables.Count);
    }

    private static void Apply(CellRule rule, Cell cell)
    {
        if (rule(cell) is { } why)
            cell.Fault(why);
    }

    private Sheet Open(string path) => sheets.GetOrAdd(path, _ => new Sheet(path, report));

    private Sheet Table(string name) => Open($"tables/{name}.csv");

    private void Check(string table, params (string Name, CellRule Rule)[] columns)
    {
        // Registered before its header is looked at, so a table with wrong columns is not called
        // unread as well.
        checkedTables.Add(Table(table).Path);
        Check(Table(table), columns);
    }

    private static void Check(Sheet sheet, params (string Name, CellRule Rule)[] columns)
    {
        // Rules are picked by position, so columns must stand in the given order and each record
        // must have the full width; otherwise cells would meet the wrong rule.
        if (!sheet.HasHeader([.. columns.Select(column => column.Name)]) || sheet.IsRagged)
            return;
        foreach (Cell cell in sheet.Records.SelectMany(record => record))
            Apply(columns[cell.Column - 1].Rule, cell);
    }

    private void NeedsRecords(string table, int count, string reason)
    {
        Sheet sheet = Table(table);
        if (sheet.Records.Count < count)
            report.Fault(sheet.Path, sheet.Records.Count + 2, 1, $"the table needs {count} records, {reason}");
    }

    /// <summary>
    /// Searches ProductTables from the top and gives the first place that holds the id. ProductId
    /// relies on that order: an id found in two places is reported at the later one, because the
    /// earlier one counts as its owner.
    /// </summary>
    private (string Table, string Column)? OwnerOf(string product) =>
        Array.FindIndex(ProductTables, source => Table(source.Table).Holds(source.Column, product)) is >= 0 and var at
            ? ProductTables[at]
            : null;

    private CellRule In(string table, string column) =>
        cell => Table(table).Holds(column, cell.Text) ? null : IsNot(cell, $"in the column '{column}' of {table}");

    private static CellRule Asset(string kind, Predicate<string> exists) =>
        cell => exists(cell.Text) ? null : $"there is no {kind} '{cell.Text}'";
}
