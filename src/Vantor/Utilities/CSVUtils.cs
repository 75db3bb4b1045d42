/*
 * Reads a row once from left to right, collecting characters into a cell and tracking whether it
 * is inside quotes.
 */
using System.Text;

namespace CorvaneVantorSDK;

public static class CSVUtils
{
    /// <summary>Splits a line at the commas outside quotes; two quotes in a row stand for one.</summary>
    public static List<string> SplitRow(string? row)
    {
        List<string> cells = [];
        if (string.IsNullOrEmpty(row))
            return cells;

        var cell = new StringBuilder();
        bool quoted = false;
        for (int i = 0; i < row.Length; i++)
        {
            // Tested before the single quote, which would otherwise switch the flag twice and lose
            // both characters.
            if (row.AsSpan(i).StartsWith("\"\""))
            {
                // The index moves here and again in the loop, so a""b becomes a"b.
                cell.Append(row[i++]);
            }
            else if (row[i] == '"')
            {
                quoted = !quoted;
            }
            else if (row[i] == ',' && !quoted)
            {
                cells.Add(cell.ToString());
                cell.Clear();
            }
            else
            {
                cell.Append(row[i]);
            }
        }

        // No comma follows the last cell, so "a," gives two cells, the second empty.
        cells.Add(cell.ToString());
        return cells;
    }
}
