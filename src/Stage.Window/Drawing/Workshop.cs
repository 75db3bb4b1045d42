namespace Stage.Window;

/// <summary>What all painters share: shaders, the copies of assets, the view, and a triangle that covers any target.</summary>
internal sealed unsafe class Workshop : IDisposable
{
    private readonly VertexArray cover = new(VertexField.Floats(2));
    private readonly GlBuffer view = new();

    public Workshop()
    {
        cover.Vertices.Fill<Vector2>([new(-1, -1), new(-1, 3), new(3, -1)]);
        cover.Indices.Fill([0, 1, 2]);
        SetView(default);
        NoShadow.Bind();
        RenderState.Clear(null, depth: true);
    }

    public ShaderLibrary Shaders { get; } = new();

    public DeviceCopies Copies { get; } = new();

    /// <summary>A shadow map in which everything is lit.</summary>
    public FrameBuffer NoShadow { get; } = new(1, 1, [PixelLayout.Shadow]);

    public void SetView(in ViewBlock block)
    {
        view.Fill(new ReadOnlySpan<ViewBlock>(in block), everyFrame: true);
        Gl.BindBufferBase(Gl.UniformBuffer, 0, view.Name);
    }

    /// <summary>Runs the shader in use over the whole of the bound area.</summary>
    public void Cover() => cover.Draw(0, 3);

    /// <summary>Gives each input of the shader in use its value: from the first block that has one, else global, else its default.</summary>
    public void Fill(ShaderProgram program, PropertyBlock? first, PropertyBlock? second)
    {
        foreach (Uniform input in program.Inputs)
        {
            PropertyBlock.Entry? entry = Find(input.Id, first, second);
            if (input.IsTexture)
                Copies.Of(entry?.Texture.Live() ?? Texture.White).Bind(input.Unit);
            else if (entry?.Array is { } values)
                input.Set(values);
            else
                input.Set(entry?.Value ?? input.Default);
        }
    }

    public static PropertyBlock.Entry? Find(PropertyId id, PropertyBlock? first, PropertyBlock? second) =>
        Find(id, first) ?? Find(id, second) ?? Find(id, Graphics.Globals);

    public void Dispose()
    {
        Shaders.Dispose();
        Copies.Dispose();
        NoShadow.Dispose();
        cover.Dispose();
        view.Dispose();
    }

    private static PropertyBlock.Entry? Find(PropertyId id, PropertyBlock? block) =>
        block?.IndexOf(id) is >= 0 and int index ? block.Entries[index] : null;
}
