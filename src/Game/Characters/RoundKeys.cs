namespace Heist;

/// <summary>The keys of a round.</summary>
public static class RoundKeys
{
    public const Key Options = Key.Escape;
    public const Key Dodge = Key.Space;
    public const Key Taunt = Key.T;
    public const Key Reload = Key.R;

    /// <summary>While it is held the sniper has a pointer, for the buttons that have no key.</summary>
    public const Key FreePointer = Key.Tab;

    private static readonly Key[] gadgets = [Key.D1, Key.D2, Key.D3];

    /// <summary>Presses the button whose number key has gone down.</summary>
    internal static void PressGadgetButton(GadgetBtn[] buttons)
    {
        for (int i = 0; i < Math.Min(gadgets.Length, buttons.Length); i++)
        {
            if (Input.Pressed(gadgets[i]) && buttons[i].IsRunning)
                buttons[i].Press();
        }
    }
}
