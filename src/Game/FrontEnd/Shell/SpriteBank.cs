namespace FE;

/// <summary>A collection of sprites by name. Pictures are made by code, so a name that is not listed is asked of the resources.</summary>
public sealed class SpriteBank : Asset
{
    public Sprite[] _sprites = [];

    private Dictionary<string, Sprite>? _lookups;

    public bool initialised => _lookups != null;

    public void Initialise() => _lookups ??= _sprites.ToDictionary(sprite => sprite.Name);

    public Sprite? FindSprite(string? name)
    {
        Initialise();
        return name != null && _lookups!.TryGetValue(name, out var sprite) ? sprite : Resources.LoadOrStandIn<Sprite>(name);
    }
}
