namespace Stage.Window;

/// <summary>Vertices with 32-bit indices, ready to be drawn.</summary>
internal sealed unsafe class VertexArray : IDisposable
{
    private readonly uint name = Gl.Make(Gl.GenVertexArrays);
    private readonly List<GlBuffer> buffers = [];

    /// <summary>The fields lie packed in the order given, and get the shader's locations from 0 on.</summary>
    public VertexArray(params ReadOnlySpan<VertexField> fields)
    {
        Tally.Objects++;
        Vertices = AddStream(0, fields);
        buffers.Add(Indices);
        Gl.BindBuffer(Gl.ElementBuffer, Indices.Name);
    }

    /// <summary>The layout of <see cref="Vertex"/>.</summary>
    public static VertexField[] MeshFields { get; } =
    [VertexField.Floats(3), VertexField.Floats(3), VertexField.Shares, VertexField.Shares, VertexField.Bytes, VertexField.Shares];

    public GlBuffer Vertices { get; }

    public GlBuffer Indices { get; } = new();

    /// <summary>A further buffer with more fields for each vertex.</summary>
    public GlBuffer AddStream(int firstLocation, params ReadOnlySpan<VertexField> fields) =>
        AddStream(new GlBuffer(), firstLocation, fields);

    /// <summary>Adds a buffer that is filled already; it now belongs to this array.</summary>
    public GlBuffer AddStream(GlBuffer buffer, int firstLocation, params ReadOnlySpan<VertexField> fields)
    {
        buffers.Add(buffer);
        Gl.BindVertexArray(name);
        Gl.BindBuffer(Gl.ArrayBuffer, buffer.Name);
        int stride = 0;
        int offset = 0;
        foreach (VertexField field in fields)
            stride += field.Size;
        for (int i = 0; i < fields.Length; offset += fields[i++].Size)
        {
            Gl.EnableVertexAttribArray(firstLocation + i);
            Gl.VertexAttribPointer(
                firstLocation + i,
                fields[i].Count,
                fields[i].Type,
                fields[i].AsShares ? (byte)1 : (byte)0,
                stride,
                offset
            );
        }
        return buffer;
    }

    public void Draw(int firstIndex, int count)
    {
        if (count <= 0)
            return;

        Gl.BindVertexArray(name);
        Gl.DrawElements(Gl.Triangles, count, Gl.UnsignedInt, (nint)firstIndex * sizeof(int));
        Tally.CountDraw(count);
        SoftwareThreads.Notice(count / 3);
    }

    /// <summary>Draws the first vertices as they lie, without indices.</summary>
    public void DrawInOrder(uint shape, int count)
    {
        Gl.BindVertexArray(name);
        Gl.DrawArrays(shape, 0, count);
        Tally.CountDraw(count);
    }

    /// <summary>Runs the shader in use once over each vertex and writes what it puts out into a buffer. Nothing is drawn.</summary>
    public void Capture(int vertexCount, GlBuffer into)
    {
        Gl.BindVertexArray(name);
        Gl.BindBufferBase(Gl.FeedbackBuffer, 0, into.Name);
        Gl.Enable(Gl.RasterizerDiscard);
        Gl.BeginTransformFeedback(Gl.Points);
        Gl.DrawArrays(Gl.Points, 0, vertexCount);
        Gl.EndTransformFeedback();
        Gl.Disable(Gl.RasterizerDiscard);
        Gl.BindBufferBase(Gl.FeedbackBuffer, 0, 0);
    }

    public void Dispose()
    {
        Gl.Free(Gl.DeleteVertexArrays, name);
        buffers.ForEach(buffer => buffer.Dispose());
        Tally.Objects--;
    }
}
