namespace Vq8;

/// <summary>One value of a section. Lists and maps that came from the server are node lists of the parse tree.</summary>
public sealed class DataValue(DataSection section)
{
    public DataType type;
    public object? value;

    /// <summary>Changed by the client and not yet written into a command.</summary>
    public bool modified;
    public bool insync;
    public readonly DataSection section = section;

    public int i => (int)l;

    public long l => (long)value!;

    public float f => (float)d;

    public double d => (double)value!;

    public string? s => (string?)value;

    public DataValue Clone() => (DataValue)MemberwiseClone();

    public void Set(DataType type, object? value, bool modify)
    {
        this.type = type;
        this.value = value;
        if (modify)
            modified = section.modified = section.dataset.modified = true;
    }
}
