namespace Stage;

// What few meshes need lies beside the vertices, a value for each, so that all the others do not carry it.
public sealed partial class Mesh
{
    public const int UvChannels = 8;

    private Vector4[]?[]? furtherUv;

    /// <summary>Whether its owner allows tools to take it apart.</summary>
    public bool IsReadable { get; set; } = true;

    /// <summary>Kept for tools; no shader reads them.</summary>
    public Vector4[]? Tangents { get; set; }

    /// <summary>Colours that are neither clamped nor rounded, unlike that of a <see cref="Vertex"/>; "aExactColour" in a shader.</summary>
    public Colour[]? Colours
    {
        get;
        set
        {
            field = value;
            Version++;
        }
    }

    /// <summary>Null for a channel that is not set. Channel 0 is a copy of <see cref="Uv"/>.</summary>
    public Vector4[]? GetUv(int channel) =>
        channel > 0 ? furtherUv?[channel - 1]
        : Uv is { } first ? Array.ConvertAll(first, at => new Vector4(at, 0, 0))
        : null;

    /// <summary>Null clears the channel. Channel 0 keeps x and y only; channel 3 is "aUv3" in a shader.</summary>
    public void SetUv(int channel, Vector4[]? values)
    {
        if (channel == 0)
        {
            Set(data.Value with { Uv = values?.Select(at => at.AsVector2()).ToArray() });
            return;
        }

        furtherUv ??= new Vector4[UvChannels - 1][];
        furtherUv[channel - 1] = values;
        Version++;
    }
}
