namespace FE;

/// <summary>One entry of a bank, under the name by which it is looked up. Its picture is made when it is first asked for.</summary>
public sealed class SpriteReference : Asset
{
    public Sprite? _sprite
    {
        get => field = field.Live() ?? Resources.TryLoad<Sprite>(Name);
        set;
    }
}
