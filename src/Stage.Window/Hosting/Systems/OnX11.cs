using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>What the window library leaves out under X11.</summary>
internal static unsafe partial class OnX11
{
    private const string Library = "libX11.so.6";
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const int ClientMessage = 33;
    private const int PlaceOffset = 64;
    private const int ButtonOffset = 84;
    private const nint ToWindowManager = 1 << 19 | 1 << 20;

    private static delegate* unmanaged<nint, byte*, nint, int> convert;

    /// <summary>The connection stays open, because a virtual screen starts over when its last client leaves.</summary>
    public static bool HasDisplay() => NativeLibrary.TryLoad(Library, out _) && XOpenDisplay(0) != 0;

    /// <summary>Stands before what turns the server's messages about buttons into events.</summary>
    public static void Listen()
    {
        nint display = glXGetCurrentDisplay();
        convert = XESetWireToEvent(display, ButtonPress, &Hear);
        XESetWireToEvent(display, ButtonRelease, &Hear);
    }

    /// <summary>Asks the window manager to keep its panels off the window while the player is in it.</summary>
    public static void FillScreen(bool fills)
    {
        nint display = glXGetCurrentDisplay();
        XGetInputFocus(display, out nint window, out _);
        var wish = new Message(
            ClientMessage,
            Serial: 0,
            IsSent: 0,
            display,
            window,
            XInternAtom(display, "_NET_WM_STATE", 0),
            Bits: 32,
            fills ? 1 : 0,
            XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0)
        );
        XSendEvent(display, XDefaultRootWindow(display), 0, ToWindowManager, wish);
    }

    [UnmanagedCallersOnly]
    private static int Hear(nint display, byte* report, nint message)
    {
        int isEvent = convert(display, report, message);
        bool isDown = *(int*)report == ButtonPress;
        int* place = (int*)(report + PlaceOffset);
        var point = new Vector2(place[0], place[1]);
        switch (*(int*)(report + ButtonOffset))
        {
            case 1:
                MouseReports.HearButton(MouseButton.Left, isDown, point);
                break;
            case 2:
                MouseReports.HearButton(MouseButton.Middle, isDown, point);
                break;
            case 3:
                MouseReports.HearButton(MouseButton.Right, isDown, point);
                break;
            case 4 when isDown:
                MouseReports.HearWheel(1);
                break;
            case 5 when isDown:
                MouseReports.HearWheel(-1);
                break;
        }
        return isEvent;
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport(Library)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(Library)]
    private static partial delegate* unmanaged<nint, byte*, nint, int> XESetWireToEvent(
        nint display,
        int kind,
        delegate* unmanaged<nint, byte*, nint, int> convert
    );

    [LibraryImport(Library)]
    private static partial int XGetInputFocus(nint display, out nint window, out int next);

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyKnown);

    [LibraryImport(Library)]
    private static partial int XSendEvent(nint display, nint window, int propagates, nint receivers, in Message message);

    private readonly record struct Message(
        int Kind,
        nint Serial,
        int IsSent,
        nint Display,
        nint Window,
        nint About,
        int Bits,
        nint Action,
        nint State,
        nint Other = 0,
        nint Source = 1,
        nint Unused = 0
    );
}
