/*
 * Offers the same four forms for each type. A Get form converts the field that is current, without
 * moving; a Read form with a return value first moves on by one field and then calls Get. The
 * forms with ref and out only wrap that one and differ in where the default comes from. Without a
 * modifier the conversion goes by the field's token; with one, the modifier alone decides the
 * value and is handed this reader and the default.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vq8;

// The typed readers. Each gives its default for an empty field, so the forms with ref leave the variable as it was.
public sealed partial class ParseCsv
{
    /// <summary>
    /// With a modifier each call asks it again, and it counts the columns, so get a field once for
    /// each Read.
    /// </summary>
    public float GetFloat(float dv = 0)
    {
        if (modifier == null)
            return value.ToFloat(token, dv);
        modifier.GetModifiedRecordValue(this, out float v, dv);
        return v;
    }

    public float ReadFloat(float dv = 0)
    {
        // Replaces token and value, so the field before can no longer be got. If that one ended a
        // record, the modifier hears of the new record before it is asked for a value.
        Read();
        return GetFloat(dv);
    }

    /// <summary>
    /// The old content goes in as the default before the result is assigned to it.
    /// </summary>
    public void Read(ref float v) => v = ReadFloat(v);

    /// <summary>
    /// Suits a variable that has no value yet, since the default is given apart from it.
    /// </summary>
    public void Read(out float v, float dv) => v = ReadFloat(dv);

    public double GetDouble(double dv = 0)
    {
        if (modifier == null)
            return value.ToDouble(token, dv);
        modifier.GetModifiedRecordValue(this, out double v, dv);
        return v;
    }

    public double ReadDouble(double dv = 0)
    {
        Read();
        return GetDouble(dv);
    }

    public void Read(ref double v) => v = ReadDouble(v);

    public void Read(out double v, double dv) => v = ReadDouble(dv);

    public byte GetByte(byte dv = 0)
    {
        if (modifier == null)
            return value.ToByte(token, dv);
        modifier.GetModifiedRecordValue(this, out byte v, dv);
        return v;
    }

    public byte ReadByte(byte dv = 0)
    {
        Read();
        return GetByte(dv);
    }

    public void Read(ref byte v) => v = ReadByte(v);

    public void Read(out byte v, byte dv) => v = ReadByte(dv);

    public short GetShort(short dv = 0)
    {
        if (modifier == null)
            return value.ToShort(token, dv);
        modifier.GetModifiedRecordValue(this, out short v, dv);
        return v;
    }

    public short ReadShort(short dv = 0)
    {
        Read();
        return GetShort(dv);
    }

    public void Read(ref short v) => v = ReadShort(v);

    public void Read(out short v, short dv) => v = ReadShort(dv);

    public int GetInt(int dv = 0)
    {
        if (modifier == null)
            return value.ToInt(token, dv);
        modifier.GetModifiedRecordValue(this, out int v, dv);
        return v;
    }

    public int ReadInt(int dv = 0)
    {
        Read();
        return GetInt(dv);
    }

    public void Read(ref int v) => v = ReadInt(v);

    public void Read(out int v, int dv) => v = ReadInt(dv);

    public long GetLong(long dv = 0)
    {
        if (modifier == null)
            return value.ToLong(token, dv);
        modifier.GetModifiedRecordValue(this, out long v, dv);
        return v;
    }

    public long ReadLong(long dv = 0)
    {
        Read();
        return GetLong(dv);
    }

    public void Read(ref long v) => v = ReadLong(v);

    public void Read(out long v, long dv) => v = ReadLong(dv);

    /// <summary>
    /// The default matters to the modifier too, which receives it in place of a converted value.
    /// </summary>
    public bool GetBool(bool dv = false)
    {
        if (modifier == null)
            return value.ToBool(token, dv);
        modifier.GetModifiedRecordValue(this, out bool v, dv);
        return v;
    }

    public bool ReadBool(bool dv = false)
    {
        Read();
        return GetBool(dv);
    }

    public void Read(ref bool v) => v = ReadBool(v);

    public void Read(out bool v, bool dv) => v = ReadBool(dv);

    [return: NotNullIfNotNull(nameof(dv))]
    public string? GetString(string? dv = null)
    {
        if (modifier == null)
            return value.ToString(token, dv);
        modifier.GetModifiedRecordValue(this, out string? v, dv);
        // The attribute promises text whenever the default is not null; with a modifier, it is the
        // modifier that has to keep this promise.
        return v!;
    }

    /// <summary>
    /// ReadHeader takes the column names through here, so they pass the modifier like any other
    /// field.
    /// </summary>
    [return: NotNullIfNotNull(nameof(dv))]
    public string? ReadString(string? dv = null)
    {
        Read();
        return GetString(dv);
    }

    public void Read([NotNullIfNotNull(nameof(v))] ref string? v) => v = ReadString(v);

    public void Read([NotNullIfNotNull(nameof(dv))] out string? v, string? dv) => v = ReadString(dv);
}
