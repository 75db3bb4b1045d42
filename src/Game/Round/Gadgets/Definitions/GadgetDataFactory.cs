/*
 * Turns one row of the gadget table into a definition: Create copies the cells into a map from
 * column name to text, and the "class" cell picks the constructor that receives the map.
 * Definitions then read their own cells through the typed Set overloads, SetEnum and SetRange,
 * which meet in Convert, where the rules for empty and bad cells are kept. The string overload of
 * Set moves TableCursor.Column with each read, so that shared cursor stands on the column asked
 * for last.
 */
namespace Heist;

/// <summary>Makes the definition of a table row, and reads its cells. A cell that does not fit is reported and gives the default.</summary>
public static class GadgetDataFactory
{
    /// <summary>
    /// The cell must match a key exactly, case included. A new class of gadget needs an entry here,
    /// or Create throws for its rows.
    /// </summary>
    private static readonly Dictionary<string, Func<GadgetColumns, GadgetData>> Classes = new()
    {
        [nameof(GadgetData)] = map => new GadgetData(map),
        [nameof(SniperGadgetData)] = map => new SniperGadgetData(map),
        [nameof(AmmoGadgetData)] = map => new AmmoGadgetData(map),
        [nameof(ArmourPiercingGadgetData)] = map => new ArmourPiercingGadgetData(map),
        [nameof(TrapGadgetData)] = map => new TrapGadgetData(map),
        [nameof(GroundhogGadgetData)] = map => new GroundhogGadgetData(map),
        [nameof(ParachuteGadgetData)] = map => new ParachuteGadgetData(map),
        [nameof(DisguiseGadgetData)] = map => new DisguiseGadgetData(map),
        [nameof(AntidoteGadgetData)] = map => new AntidoteGadgetData(map),
        [nameof(RPGGadgetData)] = map => new RPGGadgetData(map),
        [nameof(EMPGadgetData)] = map => new EMPGadgetData(map),
        [nameof(SurpriseGadgetData)] = map => new SurpriseGadgetData(map),
        [nameof(StatModifierGadgetData)] = map => new StatModifierGadgetData(map),
    };

    public static IEnumerable<string> ClassNames => Classes.Keys;

    public static GadgetData Create(ParseCsv csv, out GadgetColumns properties)
    {
        properties = [];
        // ReadString is given no column name, so the cells are read once per header and in header
        // order. Of two columns with the same name, the later one wins.
        foreach (string column in csv.header)
            properties[column ?? ""] = csv.ReadString(null);

        Set(properties, "class", out string? name, null);
        return Classes.TryGetValue(name ?? "", out Func<GadgetColumns, GadgetData>? make)
            ? make(properties)
            : throw Cells.NotA("class of gadget", name ?? "");
    }

    /// <summary>An empty cell gives no text; only a missing column gives the default.</summary>
    public static bool Set(GadgetColumns map, string column, out string? value, string? fallback)
    {
        TableCursor.Column = column;
        bool present = map.TryGetValue(column, out value);
        value = present ? value : fallback;
        return present;
    }

    public static bool Set(GadgetColumns map, string column, out float value, float fallback) =>
        Convert(map, column, out value, fallback, Cells.ToFloat);

    /// <summary>
    /// Rounds to the nearest whole number, halves to the even one: "2.5" gives 2 and "3.5" gives 4.
    /// A number too large for an int throws instead of wrapping.
    /// </summary>
    public static bool Set(GadgetColumns map, string column, out int value, int fallback) =>
        Convert(map, column, out value, fallback, text => checked((int)MathF.Round(Cells.ToFloat(text))));

    /// <summary>
    /// The words true and false count in any case; other text is read as a number, so "0" is false
    /// and "2" is true.
    /// </summary>
    public static bool Set(GadgetColumns map, string column, out bool value, bool fallback) =>
        Convert(map, column, out value, fallback, text => bool.TryParse(text, out bool word) ? word : Cells.ToFloat(text) != 0);

    /// <summary>Several members may be joined by bars.</summary>
    public static bool SetEnum<T>(GadgetColumns map, string column, out T value, T fallback)
        where T : struct, Enum => Convert(map, column, out value, fallback, text => Cells.ToEnum<T>(text.Replace('|', ',')));

    public static bool SetRange(GadgetColumns map, string column, out float value, float fallback, float min, float max)
    {
        bool used = Set(map, column, out value, fallback);
        // The fallback is clamped too. The result says whether the cell was used, not whether it
        // was in range.
        value = Math.Clamp(value, min, max);
        return used;
    }

    private static bool Convert<T>(GadgetColumns map, string column, out T value, T fallback, Func<string, T> parse)
    {
        // Assigned before parsing, so an empty cell or a failed parse leaves the fallback in
        // place.
        value = fallback;
        Set(map, column, out string? text, null);
        if (string.IsNullOrEmpty(text))
            return false;

        try
        {
            value = parse(text);
            return true;
        }
        catch (Exception e) when (TableCursor.IsBadData(e))
        {
            TableCursor.DataError(e.Message);
            return false;
        }
    }
}
