using System.Collections.Concurrent;

namespace Stage.Window;

/// <summary>
/// The window library tells only how the buttons stand after its events, so a tap on a touchpad, pressed and released at once, is lost,
/// and of several notches of the wheel only one counts. This hears each of them on its way from the system to the library.
/// </summary>
internal static class MouseReports
{
    /// <summary>Buttons with the point under the pointer, and notches of the wheel.</summary>
    public static ConcurrentQueue<InputEvent> Heard { get; } = [];

    public static void Listen()
    {
        if (OperatingSystem.IsWindows())
            OnWindows.Listen();
        else if (OperatingSystem.IsMacOS())
            OnMac.Listen();
        else
            OnX11.Listen();
    }

    public static void HearButton(MouseButton button, bool down, Vector2 point) =>
        Heard.Enqueue(InputEvent.Button(button, down) with { Position = point });

    public static void HearWheel(float notches) => Heard.Enqueue(InputEvent.Wheel(new Vector2(0, notches)));
}
