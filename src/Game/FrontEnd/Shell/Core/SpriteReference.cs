namespace FE;

/// <summary>One entry of a bank, under the name by which it is looked up. Its picture is made when it is first asked for.</summary>
public sealed class SpriteReference : Asset
{
    /// <summary>The resource that it stands for, where that is named otherwise.</summary>
    public string? _resource;

    public Sprite? _sprite
    {
        get => field = field.Live() ?? Resources.TryLoad<Sprite>(_resource ?? Name);
        set;
    }
}
