/*
 * Finds the kerning of a pair of glyphs in the font's GPOS table. FindKerningTables runs once,
 * from the constructor, and keeps the positions of the subtables whose layout KerningOf can read.
 * KerningOf then walks them in file order, using CoverageIndex to see whether a subtable applies
 * to the left glyph and ClassOf to sort both glyphs into classes.
 */
namespace Stage;

internal sealed partial class FontFile
{
    private const int PairLookup = 2;
    private const int ExtensionLookup = 9;
    private const int AdvanceOnly = 4;

    private readonly int[] kerningTables;

    /// <summary>What the advance of the left glyph gains or loses before the right one.</summary>
    public int KerningOf(int left, int right)
    {
        // In the pair format a missing right glyph lets the search go on to the next table,
        // whereas the class format ends it, even with a result of 0.
        foreach (int table in kerningTables)
        {
            int covered = CoverageIndex(table + UInt16(table + 2), left);
            if (covered < 0)
                continue;

            if (UInt16(table) == 2)
            {
                int row = ClassOf(table + UInt16(table + 8), left);
                int column = ClassOf(table + UInt16(table + 10), right);
                // The matrix has one row for each left class and one 16-bit value for each right
                // class. With 10 columns, row 2 and column 3 give value 23, which is 62 bytes into
                // the table.
                return Int16(table + 16 + 2 * (row * UInt16(table + 14) + column));
            }

            int pairs = table + UInt16(table + 10 + 2 * covered);
            for (int i = 0; i < UInt16(pairs); i++)
            {
                if (UInt16(pairs + 2 + 4 * i) == right)
                    return Int16(pairs + 4 + 4 * i);
            }
        }

        return 0;
    }

    private int[] FindKerningTables()
    {
        var found = new List<int>();
        int lookups = tables["GPOS"] + UInt16(tables["GPOS"] + 8);
        for (int i = 0; i < UInt16(lookups); i++)
        {
            int lookup = lookups + UInt16(lookups + 2 + 2 * i);
            for (int j = 0; j < UInt16(lookup + 4); j++)
            {
                int kind = UInt16(lookup);
                int table = lookup + UInt16(lookup + 6 + 2 * j);
                // An extension only wraps the real subtable: its kind and its 32-bit distance are
                // both read from the old position before either variable changes.
                if (kind == ExtensionLookup)
                    (kind, table) = (UInt16(table + 2), table + Int32(table + 4));

                // KerningOf steps by fixed strides, which hold only when a record carries one
                // advance for the left glyph and nothing for the right.
                if (kind == PairLookup && UInt16(table + 4) == AdvanceOnly && UInt16(table + 6) == 0)
                    found.Add(table);
            }
        }

        return [.. found];
    }

    private int CoverageIndex(int coverage, int glyph)
    {
        if (UInt16(coverage) == 2)
        {
            int range = RangeOf(coverage, glyph);
            // The range stores the index of its first glyph. If 10 to 20 start at index 5, glyph
            // 12 has index 7.
            return range < 0 ? -1 : UInt16(range + 4) + glyph - UInt16(range);
        }

        for (int i = 0; i < UInt16(coverage + 2); i++)
        {
            if (UInt16(coverage + 4 + 2 * i) == glyph)
                return i;
        }

        return -1;
    }

    private int ClassOf(int classes, int glyph)
    {
        if (UInt16(classes) == 2)
        {
            int range = RangeOf(classes, glyph);
            // A glyph that no range lists belongs to class 0, which has its own row and column.
            return range < 0 ? 0 : UInt16(range + 4);
        }

        int index = glyph - UInt16(classes + 2);
        return index >= 0 && index < UInt16(classes + 4) ? UInt16(classes + 6 + 2 * index) : 0;
    }

    /// <summary>
    /// Gives the position of the six-byte record (first glyph, last glyph, value) that holds the
    /// glyph, both ends included, or -1.
    /// </summary>
    private int RangeOf(int ranges, int glyph)
    {
        for (int i = 0; i < UInt16(ranges + 2); i++)
        {
            int range = ranges + 4 + 6 * i;
            if (glyph >= UInt16(range) && glyph <= UInt16(range + 2))
                return range;
        }

        return -1;
    }
}
