/*
 * Steps in where Xlib converts what the server sends into events, and asks the window manager for
 * full screen. Listen replaces the converters for buttons and for the input extension's events and
 * keeps the earlier ones in static fields; Hear and KeepSpeed call those first and then use or
 * change the finished event. Listen and FillScreen take the display from the current OpenGL
 * context, so that context must be current on the calling thread.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>What the window library leaves out under X11.</summary>
internal static unsafe partial class OnX11
{
    private const string Library = "libX11.so.6";
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const int RawMotion = 17;
    private const int ClientMessage = 33;
    /// <summary>
    /// The offsets here and in the structures below are those of Xlib's records with 8-byte longs
    /// and pointers.
    /// </summary>
    private const int PlaceOffset = 64;
    private const int ButtonOffset = 84;
    private const nint ToWindowManager = 1 << 19 | 1 << 20;

    /// <summary>
    /// What stood there before Listen. Hear hands presses and releases alike to it, and without
    /// that call the event would stay unfilled.
    /// </summary>
    private static delegate* unmanaged<nint, byte*, nint, int> convert;
    private static delegate* unmanaged<nint, Cookie*, nint, int> convertMotion;

    /// <summary>The connection stays open, because a virtual screen starts over when its last client leaves.</summary>
    public static bool HasDisplay() => NativeLibrary.TryLoad(Library, out _) && XOpenDisplay(0) != 0;

    /// <summary>Stands before what turns the server's messages about buttons into events.</summary>
    public static void Listen()
    {
        nint display = glXGetCurrentDisplay();
        convert = XESetWireToEvent(display, ButtonPress, &Hear);
        XESetWireToEvent(display, ButtonRelease, &Hear);
        // The extension's number is given out by the server, so it has to be asked for. Where the
        // extension is missing, motion is left alone.
        if (XQueryExtension(display, "XInputExtension", out int extension, out _, out _) != 0)
            convertMotion = XESetWireToEventCookie(display, extension, &KeepSpeed);
    }

    /// <summary>Asks the window manager to keep its panels off the window while the player is in it.</summary>
    public static void FillScreen(bool fills)
    {
        nint display = glXGetCurrentDisplay();
        // The wish is for the window that has the keyboard focus at this moment, so the game's
        // window must have it when this is called.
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
        // A window manager listens at the root window for these two event masks; the message
        // itself names the window that is meant. In its data, 1 adds the state and 0 removes it.
        XSendEvent(display, XDefaultRootWindow(display), 0, ToWindowManager, wish);
    }

    [UnmanagedCallersOnly]
    private static int Hear(nint display, byte* report, nint message)
    {
        // The conversion comes first because it fills report; the kind, place and button read
        // below do not exist before it.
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
            // X11 reports a notch of the wheel as a press and a release of button 4 or 5. Only the
            // press counts, or each notch would count twice.
            case 4 when isDown:
                MouseReports.HearWheel(1);
                break;
            case 5 when isDown:
                MouseReports.HearWheel(-1);
                break;
        }
        return isEvent;
    }

    /// <summary>
    /// The server tells a mouse's way twice: as the player has set its speed, and bare. For a captured pointer the library reads the bare one.
    /// </summary>
    [UnmanagedCallersOnly]
    private static int KeepSpeed(nint display, Cookie* report, nint message)
    {
        // The earlier converter allocates and fills the motion record, so there is nothing to
        // change before it has run, nor when it reports no event.
        int isEvent = convertMotion(display, report, message);
        if (isEvent != 0 && report->Kind == RawMotion)
        {
            Motion* motion = report->Motion;
            int count = 0;
            // The values are packed: there is one for each set bit of the mask and none for the
            // others. A mask of the bytes 3 and 1 has three bits set, so three numbers are copied.
            for (int i = 0; i < motion->MaskLength; i++)
                count += BitOperations.PopCount(motion->Mask[i]);
            // Overwriting the bare values gives the library the way at the player's speed, though
            // it still reads the same field.
            new Span<double>(motion->Values, count).CopyTo(new Span<double>(motion->BareValues, count));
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
    private static partial delegate* unmanaged<nint, Cookie*, nint, int> XESetWireToEventCookie(
        nint display,
        int extension,
        delegate* unmanaged<nint, Cookie*, nint, int> convert
    );

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int extension, out int firstEvent, out int firstError);

    [LibraryImport(Library)]
    private static partial int XGetInputFocus(nint display, out nint window, out int next);

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyKnown);

    [LibraryImport(Library)]
    private static partial int XSendEvent(nint display, nint window, int propagates, nint receivers, in Message message);

    [StructLayout(LayoutKind.Explicit)]
    private readonly struct Cookie
    {
        [FieldOffset(36)]
        public readonly int Kind;

        [FieldOffset(48)]
        public readonly Motion* Motion;
    }

    [StructLayout(LayoutKind.Explicit)]
    private readonly struct Motion
    {
        [FieldOffset(64)]
        public readonly int MaskLength;

        [FieldOffset(72)]
        public readonly byte* Mask;

        [FieldOffset(80)]
        public readonly double* Values;

        [FieldOffset(88)]
        public readonly double* BareValues;
    }

    /// <summary>
    /// The order and types follow Xlib's client message. The five fields from Action on are its
    /// data: what to do, the state, a second state, the sender's kind, where 1 is an ordinary
    /// application, and an unused one.
    /// </summary>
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
