/*
 * Pairs the game's keys with the keyboard's, both ways: All lists the native keys that KeyReader
 * watches for a game key, and Of finds the game key of a native one.
 */
using Raylib_cs;

namespace Stage.Window;

/// <summary>Which keys of the keyboard stand for each of the game's.</summary>
internal static class KeyMap
{
    public static readonly (Key Key, KeyboardKey[] Natives)[] All =
    [
        .. Enum.GetValues<Key>().Where(key => key != Key.None).Select(key => (key, NativesOf(key))),
    ];

    /// <summary>
    /// Must stand below All, since static fields are initialised in textual order. A native key
    /// listed for two game keys would make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<KeyboardKey, Key> ByNative = All.SelectMany(entry =>
            entry.Natives.Select(native => (native, entry.Key))
        )
        .ToDictionary();

    public static Key Of(KeyboardKey native) => ByNative.GetValueOrDefault(native);

    /// <summary>
    /// D3 gives Three and Kp3. A key without an arm of its own must have the same name in both
    /// enums, or Enum.Parse throws.
    /// </summary>
    private static KeyboardKey[] NativesOf(Key key) =>
        key switch
        {
            >= Key.D0 and <= Key.D9 => [KeyboardKey.Zero + (key - Key.D0), KeyboardKey.Kp0 + (key - Key.D0)],
            Key.Enter => [KeyboardKey.Enter, KeyboardKey.KpEnter],
            Key.Shift => [KeyboardKey.LeftShift, KeyboardKey.RightShift],
            Key.Control when OperatingSystem.IsMacOS() => [KeyboardKey.LeftSuper, KeyboardKey.RightSuper],
            Key.Control => [KeyboardKey.LeftControl, KeyboardKey.RightControl],
            Key.Alt => [KeyboardKey.LeftAlt, KeyboardKey.RightAlt],
            Key.KeypadDivide => [KeyboardKey.KpDivide],
            Key.KeypadMultiply => [KeyboardKey.KpMultiply],
            _ => [Enum.Parse<KeyboardKey>(key.ToString())],
        };
}
