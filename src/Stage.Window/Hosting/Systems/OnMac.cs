/*
 * Sends messages to the Objective-C runtime to switch full screen and to hear the mouse. Listen
 * hands the application a hand-built block whose code is Hear; from then on Hear runs for each
 * matching event, turns it into a button or wheel report for MouseReports and lets the event go
 * on. The calls go through objc_msgSend, declared several times because each signature needs its
 * own form.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage.Window;

/// <summary>What the window library leaves out on a Mac, said to the system's objects in their own way.</summary>
internal static unsafe partial class OnMac
{
    private const string Objects = "/usr/lib/libobjc.A.dylib";
    /// <summary>
    /// The bit of the window's style mask that is set while it fills a screen.
    /// </summary>
    private const int FillsScreen = 1 << 14;
    private const int IsGlobal = 1 << 28;
    private const int LeftDown = 1;
    private const int LeftUp = 2;
    private const int RightDown = 3;
    private const int RightUp = 4;
    private const int Wheel = 22;
    private const int OtherDown = 25;
    private const int OtherUp = 26;
    private const int MiddleButton = 2;
    /// <summary>
    /// Precise devices report the way in points, so 25 points count as 2.5 notches; a plain wheel's
    /// number is taken as it is.
    /// </summary>
    private const int FinePartsOfNotch = 10;

    /// <summary>A space of its own, without menu bar and Dock; the green button in the title bar leads there too.</summary>
    public static bool IsFullScreen => (Ask((nint)Raylib.GetWindowHandle(), "styleMask") & FillsScreen) != 0;

    public static void ToggleFullScreen() => Tell((nint)Raylib.GetWindowHandle(), Name("toggleFullScreen:"), 0);

    /// <summary>Has the application show each report of the mouse before it goes to the window.</summary>
    public static void Listen()
    {
        // Both structures lie in native memory, where the garbage collector cannot move or free
        // them, because the system keeps using the block after this method has returned.
        var size = (BlockSize*)NativeMemory.Alloc((nuint)sizeof(BlockSize));
        *size = new BlockSize(0, sizeof(Block));
        var block = (Block*)NativeMemory.Alloc((nuint)sizeof(Block));
        delegate* unmanaged<nint, nint, nint> code = &Hear;
        nint kind = NativeLibrary.GetExport(NativeLibrary.Load("/usr/lib/libSystem.B.dylib"), "_NSConcreteGlobalBlock");
        *block = new Block(kind, IsGlobal, 0, (nint)code, (nint)size);

        // One bit for each kind of event, at the place of its number: LeftDown, 1, gives the value
        // 2. A kind missing here never reaches Hear.
        const nint Reports = 1 << LeftDown | 1 << LeftUp | 1 << RightDown | 1 << RightUp | 1 << Wheel | 1 << OtherDown | 1 << OtherUp;
        Tell(Class("NSEvent"), Name("addLocalMonitorForEventsMatchingMask:handler:"), Reports, (nint)block);
    }

    /// <summary>
    /// The system calls this with the block itself first and the event second. Returning the event
    /// lets it go on to the window; returning 0 would swallow it.
    /// </summary>
    [UnmanagedCallersOnly]
    private static nint Hear(nint block, nint report)
    {
        int kind = (int)Ask(report, "type");
        if (kind == Wheel)
        {
            // The answer is a one-byte truth value, and the rest of the register may hold
            // anything, so only the low byte is looked at.
            bool isFine = (byte)Ask(report, "hasPreciseScrollingDeltas") != 0;
            MouseReports.HearWheel((float)AskNumber(report, Name("scrollingDeltaY")) / (isFine ? FinePartsOfNotch : 1));
            return report;
        }

        (double x, double up) = AskPlace(report, Name("locationInWindow"));
        // The system measures upwards from the lower edge, the game downwards from the upper one:
        // in a window 720 high, 700 up becomes 20, and 730 up becomes -10, which is in the title
        // bar.
        var point = new Vector2((float)x, Raylib.GetScreenHeight() - (float)up);
        bool isDown = kind is LeftDown or RightDown or OtherDown;

        // The title bar is no part of the picture.
        if (isDown && point.Y < 0)
            return report;
        if (kind is LeftDown or LeftUp)
            MouseReports.HearButton(MouseButton.Left, isDown, point);
        else if (kind is RightDown or RightUp)
            MouseReports.HearButton(MouseButton.Right, isDown, point);
        else if (Ask(report, "buttonNumber") == MiddleButton)
            MouseReports.HearButton(MouseButton.Middle, isDown, point);
        return report;
    }

    private static nint Ask(nint target, string what) => Ask(target, Name(what));

    [LibraryImport(Objects, EntryPoint = "objc_getClass", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Class(string name);

    [LibraryImport(Objects, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Name(string name);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial nint Ask(nint target, nint what);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial double AskNumber(nint target, nint what);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial PlaceInWindow AskPlace(nint target, nint what);

    /// <summary>
    /// An argument that the called method does not take is ignored, so second may stay 0 for a
    /// message with only one.
    /// </summary>
    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial nint Tell(nint target, nint what, nint first, nint second = 0);

    private readonly record struct PlaceInWindow(double X, double Up);

    /// <summary>A function as the system's own compiler lays it out for its objects.</summary>
    private readonly record struct Block(nint Kind, int Flags, int Unused, nint Code, nint Size);

    private readonly record struct BlockSize(nint Unused, nint Bytes);
}
