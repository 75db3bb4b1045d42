/*
 * Fills the dictionary it is given with safes and their rules, cell by cell as each record is
 * read. The id cell picks or creates the safe, a group cell starts a new rule in it, and a later
 * cell goes to the safe if that has such a column, else to the current rule.
 */
namespace Heist;

/// <summary>Reads the safes, one record a rule. The current rule carries on from record to record, even into the next safe.</summary>
internal sealed class SafeReader(Dictionary<string, Constants.SafeProduct> safes)
{
    private Constants.SafeRule? rule;

    public void ReadRecord(ParseCsv csv)
    {
        Constants.SafeProduct? safe = null;
        var safeColumns = Columns.Of(typeof(Constants.SafeProduct));
        csv.ReadAll(column =>
        {
            // Cells before the id, or in a record whose id is empty, are skipped, so the id column
            // has to come first.
            if (column == "id")
                safe = Constants.ReadText(csv) is { Length: > 0 } id ? safes.GetOrAdd(id, key => new Constants.SafeProduct(key)) : null;
            else if (safe is null || column is "index" or "disabled")
                csv.Skip();
            else if (column == "group")
                BeginRule(safe, Constants.ReadText(csv));
            else if (safeColumns.Has(column))
                safeColumns.ReadCell(safe, column, csv);
            else
                ReadRuleCell(column, csv);
        });
    }

    private void BeginRule(Constants.SafeProduct safe, string group)
    {
        // An empty group starts no rule: the cells that follow go on filling the current one.
        if (group.Length == 0)
            return;
        rule = new Constants.SafeRule { ID = group, Promised = rule?.Promised ?? false };
        safe.Rules.GetOrAdd(group, _ => []).Add(rule);
    }

    private void ReadRuleCell(string column, ParseCsv csv)
    {
        if (rule != null)
        {
            Columns.Of(typeof(Constants.SafeRule)).ReadCell(rule, column, csv);
            return;
        }

        csv.Skip();
        Debug.LogError("Undefined safe rule");
    }
}
