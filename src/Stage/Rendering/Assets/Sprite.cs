namespace Stage;

/// <summary>A rectangle of a texture, in pixels from its lower left.</summary>
public sealed class Sprite(Texture texture, Rect rect) : Asset
{
    public Sprite(Texture texture)
        : this(texture, new Rect(0, 0, texture.Width, texture.Height)) => Name = texture.Name;

    public Texture Texture { get; } = texture;
    public Rect Rect { get; } = rect;
}
