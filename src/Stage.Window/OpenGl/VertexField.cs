namespace Stage.Window;

/// <summary>One field of a vertex, as a shader gets it.</summary>
internal readonly record struct VertexField(int Count, uint Type, bool AsShares)
{
    /// <summary>Four bytes, read as 0 to 1.</summary>
    public static VertexField Shares => new(4, Gl.UnsignedByte, true);

    /// <summary>Four bytes, read as 0 to 255.</summary>
    public static VertexField Bytes => new(4, Gl.UnsignedByte, false);

    public int Size => Type == Gl.Float ? Count * sizeof(float) : Count;

    public static VertexField Floats(int count) => new(count, Gl.Float, false);
}
