namespace FE;

/// <summary>Remembers which sprite an image is waiting for, so that a late answer cannot replace a newer one.</summary>
public sealed class NamedSprite : Component
{
    internal string wanted = "";
}
