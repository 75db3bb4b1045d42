namespace FE;

/// <summary>A collection of sprites by name.</summary>
public sealed class SpriteBank : Asset
{
    public SpriteReference[] _sprites = [];

    private Dictionary<string, SpriteReference>? _lookups;

    public bool initialised => _lookups != null;

    public void Initialise() => _lookups ??= _sprites.ToDictionary(reference => reference.Name);

    public bool Holds(string name)
    {
        Initialise();
        return _lookups!.ContainsKey(name);
    }

    /// <summary>A round cannot wait for its icons, so a name that is not listed is asked of the resources.</summary>
    public Sprite? FindSprite(string? name) =>
        name != null && Holds(name) ? _lookups![name]._sprite : Resources.LoadOrStandIn<Sprite>(name);
}
