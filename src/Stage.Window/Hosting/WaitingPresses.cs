using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>
/// The window library tells only how the buttons stand after its events, so a tap on a touch pad, pressed and released at once, is lost,
/// and of several notches of the wheel only one counts. Under X11 this counts the presses that wait in its queue, without taking them.
/// </summary>
internal sealed unsafe class WaitingPresses
{
    private const int ButtonPress = 4;
    private const int ButtonOffset = 84;
    private const int EventBytes = 192;
    private const int Buttons = 6;
    private const int Left = 1;
    private const int Middle = 2;
    private const int Right = 3;
    private const int WheelAway = 4;
    private const int WheelTowards = 5;

    private readonly delegate* unmanaged<nint, byte*, delegate* unmanaged<nint, byte*, int*, int>, int*, int> search;
    private readonly nint display;
    private readonly int[] counts = new int[Buttons];

    public WaitingPresses()
    {
        if (
            !OperatingSystem.IsLinux()
            || !NativeLibrary.TryLoad("libGL.so.1", out nint graphics)
            || !NativeLibrary.TryLoad("libX11.so.6", out nint x11)
        )
        {
            return;
        }

        display = ((delegate* unmanaged<nint>)NativeLibrary.GetExport(graphics, "glXGetCurrentDisplay"))();
        nint address = NativeLibrary.GetExport(x11, "XCheckIfEvent");
        search = (delegate* unmanaged<nint, byte*, delegate* unmanaged<nint, byte*, int*, int>, int*, int>)address;
    }

    public int Notches => counts[WheelAway] - counts[WheelTowards];

    public int Of(MouseButton button) =>
        counts[
            button switch
            {
                MouseButton.Left => Left,
                MouseButton.Right => Right,
                _ => Middle,
            }
        ];

    public void Count()
    {
        Array.Clear(counts);
        if (display == 0)
            return;

        byte* unused = stackalloc byte[EventBytes];
        fixed (int* tally = counts)
            search(display, unused, &Note, tally);
    }

    [UnmanagedCallersOnly]
    private static int Note(nint display, byte* report, int* tally)
    {
        if (*(int*)report == ButtonPress && *(uint*)(report + ButtonOffset) is < Buttons and var button)
            tally[button]++;
        return 0;
    }
}
