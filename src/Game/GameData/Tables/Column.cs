/*
 * Moves one cell from the reader into a field, an auto-property's storage or a method, by
 * reflection. Read first works out what an empty cell stands for and then lets the member's type
 * decide how the text is read. Bad text is thrown as an exception, which Columns catches and
 * reports.
 */
using System.Reflection;

namespace Heist;

/// <summary>Reads cells into the one member that carries a <see cref="ColumnAttribute"/>.</summary>
internal sealed class Column
{
    private readonly ColumnAttribute rule;
    private readonly FieldInfo? field;
    private readonly MethodInfo? method;

    /// <summary>
    /// A property must be an auto-property, since a computed one has no storage to find. For a
    /// method the field stays null, and Read goes by that.
    /// </summary>
    public Column(MemberInfo member, ColumnAttribute rule)
    {
        this.rule = rule;
        method = member as MethodInfo;

        // Auto-properties are written through their storage, which lets a row keep them read-only.
        field = member as FieldInfo ?? member.DeclaringType!.GetField($"<{member.Name}>k__BackingField", Columns.Declared);
    }

    public string Name => rule.Name;

    /// <summary>The member's storage; null for a column that a method reads.</summary>
    public FieldInfo? Field => this.@field;

    public void Read(object? row, ParseCsv csv)
    {
        // Without DoNotWrapExceptions the method's error would arrive inside a
        // TargetInvocationException, and the caller's test for bad data would see the wrapper.
        if (field == null)
            method!.Invoke(row, BindingFlags.DoNotWrapExceptions, null, [csv], null);
        else
            field.SetValue(row, ReadValue(csv, field.FieldType, ValueOfEmpty(row, field)));
    }

    /// <summary>
    /// Keeps and Error both end in the last case, the member's present value. For a static member
    /// the row is null.
    /// </summary>
    private object? ValueOfEmpty(object? row, FieldInfo target) =>
        rule.Empty switch
        {
            Empty.Zero => target.FieldType.IsValueType ? Activator.CreateInstance(target.FieldType) : null,
            Empty.One => Convert.ChangeType(1, target.FieldType),
            Empty.Blank => "",
            _ => target.GetValue(row),
        };

    private object? ReadValue(ParseCsv csv, Type type, object? empty)
    {
        if (type == typeof(string))
            return csv.ReadString((string?)empty);
        if (type == typeof(int))
            return csv.ReadInt((int)empty!);
        if (type == typeof(float))
            return csv.ReadFloat((float)empty!);
        if (type == typeof(long))
            return csv.ReadLong((long)empty!);
        // Numbers outside 0 to 255 wrap round: 300 becomes 44.
        if (type == typeof(byte))
            return unchecked((byte)csv.ReadInt((byte)empty!));
        if (type == typeof(bool))
            return ReadSwitch(csv, (bool)empty!);

        string? text = csv.ReadString(null);
        // TryReadDate reports an empty or unreadable date itself, and the value for an empty cell
        // is then used.
        if (type == typeof(DateTime))
            return Constants.TryReadDate(text, out DateTime date) ? date : empty;
        if (!string.IsNullOrEmpty(text))
            return type == typeof(Colour) ? Constants.ConvertRGBString(text) : Cells.ToEnum(type, text);
        // Reported but not thrown, so the member is still set.
        if (rule.Empty == Empty.Error)
            Debug.LogErrorf("Enum parameter '{0}' cannot be null or empty (type: {1})", Name, type.Name);
        return empty;
    }

    /// <summary>
    /// ExactlyOne takes no notice of the value for empty cells: such a cell is false.
    /// </summary>
    private bool ReadSwitch(ParseCsv csv, bool empty) =>
        rule.Switch switch
        {
            Switch.Number => csv.ReadInt(empty ? 1 : 0) != 0,
            Switch.ExactlyOne => Constants.ReadBool(csv),
            _ => csv.ReadBool(empty),
        };
}
