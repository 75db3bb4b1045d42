namespace Stage.Window;

/// <param name="Quality">Null lets the machine choose, and step down when it is too slow.</param>
/// <param name="IsScripted">Frames count a fixed time and are drawn only for a screenshot; there is no sound, and mouse and keys are ignored.</param>
/// <param name="Icon">An .ico file that begins with a PNG, for X11. Other systems know the program's own.</param>
public sealed record WindowOptions(
    string Title,
    int Width,
    int Height,
    Quality? Quality = null,
    bool IsScripted = false,
    Stream? Icon = null
);
