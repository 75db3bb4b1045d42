namespace Stage.Window;

/// <summary>One input of a compiled shader. It remembers its value, because every change makes the driver look at its state anew.</summary>
internal sealed unsafe class Uniform
{
    private readonly uint type;
    private readonly Vector4[] held;

    public Uniform(uint program, PropertyId id, int location, uint type, int length, int unit)
    {
        Id = id;
        Location = location;
        this.type = type;
        Unit = unit;
        held = new Vector4[length];
        if (IsTexture)
        {
            Gl.Uniform1i(location, unit);
        }
        else if (length == 1 && type is Gl.Float or Gl.FloatVec2 or Gl.FloatVec3 or Gl.FloatVec4)
        {
            Vector4 written = Vector4.Zero;
            Gl.GetUniformfv(program, location, &written);
            held[0] = Default = written;
        }
    }

    public PropertyId Id { get; }
    public int Location { get; }
    public int Unit { get; }

    /// <summary>The value that the shader's text gives it.</summary>
    public Vector4 Default { get; }

    public bool IsTexture => Unit >= 0;

    public void Set(Vector4 value)
    {
        if (held[0] == value)
            return;

        held[0] = value;
        delegate* unmanaged<int, int, Vector4*, void> send = type switch
        {
            Gl.Float => Gl.Uniform1fv,
            Gl.FloatVec2 => Gl.Uniform2fv,
            Gl.FloatVec3 => Gl.Uniform3fv,
            _ => Gl.Uniform4fv,
        };
        send(Location, 1, &value);
    }

    /// <summary>For an array of vec4; what does not fit is left out.</summary>
    public void Set(ReadOnlySpan<Vector4> values)
    {
        values = values[..Math.Min(values.Length, held.Length)];
        if (values.SequenceEqual(held.AsSpan(0, values.Length)))
            return;

        values.CopyTo(held);
        fixed (Vector4* start = values)
            Gl.Uniform4fv(Location, values.Length, start);
    }
}
