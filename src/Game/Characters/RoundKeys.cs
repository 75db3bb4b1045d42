namespace Heist;

/// <summary>The keys that stand for gestures; those that stand for buttons are read by the displays.</summary>
public static class RoundKeys
{
    public const Key Dodge = Key.Space;
    public const Key Taunt = Key.T;

    /// <summary>While it is held the sniper has a pointer, for the buttons that have no key.</summary>
    public const Key FreePointer = Key.Tab;
}
