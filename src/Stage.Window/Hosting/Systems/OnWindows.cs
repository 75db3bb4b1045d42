/*
 * Calls user32 and kernel32 for the console, the pointer's speed, message boxes, icons and the
 * mouse. Listen sets a hook on the calling thread, so it has to be called on the one that takes
 * the window's messages. The hook passes each message taken from the queue to the second Hear,
 * which sorts it by number and reports buttons and wheel to MouseReports; the message then goes on
 * to the next hook.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage.Window;

/// <summary>What the window library leaves out under Windows.</summary>
internal static unsafe partial class OnWindows
{
    private const int MessagesTaken = 3;
    private const int TakenForGood = 1;
    /// <summary>
    /// The wheel's turn arrives in units of which 120 make one notch.
    /// </summary>
    private const float Notch = 120;
    private const uint ErrorSign = 0x10;
    private const nint ProgramIcon = 32512;
    private const uint ImageIsIcon = 1;
    private const uint SetIcon = 0x80;
    private const uint GetPointerSpeed = 0x70;
    private const int InTitleBar = 0;
    private const int InTaskBar = 1;
    private const int IconWidth = 11;
    private const int SmallIconWidth = 49;

    /// <summary>A double-click opens no console, or one that only the game uses and that closes with it.</summary>
    public static bool PrintsForNobody => Console.OpenStandardError() == Stream.Null || !Console.IsErrorRedirected && HasOwnConsole;

    /// <summary>A captured pointer is told without it. The middle of the slider counts once, its ends a thirty-second and three and a half times.</summary>
    public static float PointerSpeed
    {
        get
        {
            // The slider has places 1 to 20. Place 1 gives 1/32, place 6 gives (6 - 2) / 8 = 0.5,
            // place 10 gives 1 and place 20 gives 1 + 10 / 4 = 3.5; anything outside the range
            // counts as 1.
            SystemParametersInfoW(GetPointerSpeed, 0, out int place, 0);
            return place switch
            {
                < 1 or > 20 => 1,
                < 3 => place / 32f,
                < 10 => (place - 2) / 8f,
                _ => 1 + (place - 10) / 4f,
            };
        }
    }

    /// <summary>
    /// The call returns the number of processes on the console even if the list has room for only
    /// one. 1 means the game is alone there; 0 means that there is no console.
    /// </summary>
    private static bool HasOwnConsole => GetConsoleProcessList(out _, 1) == 1;

    /// <summary>It would stand beside the game, and whoever closed it would end the game.</summary>
    public static void CloseOwnConsole()
    {
        if (!HasOwnConsole)
            return;
        // A redirected error stream goes to a file or pipe and not to the console, so the log
        // keeps its output then.
        if (!Console.IsErrorRedirected)
            Log.Output = null;
        // The writers are replaced before the console goes, so that later output is dropped and
        // does not reach a handle that is no longer valid.
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        FreeConsole();
    }

    public static void ShowMessage(string text) => MessageBoxW(0, text, "Moonlit Vault", ErrorSign);

    /// <summary>The program's own, where title bar and task bar would have a blank one.</summary>
    public static void ShowIcon()
    {
        // Each place has its own size, asked from the system, so that Windows need not scale one
        // icon for both.
        foreach ((int use, int measure) in new[] { (InTitleBar, SmallIconWidth), (InTaskBar, IconWidth) })
        {
            int side = GetSystemMetrics(measure);
            // The icon is looked up in the running program by number, not by name. If there is
            // none, the result is 0 and the window keeps what it has.
            nint icon = LoadImageW(GetModuleHandleW(0), ProgramIcon, ImageIsIcon, side, side, 0);
            if (icon != 0)
                SendMessageW((nint)Raylib.GetWindowHandle(), SetIcon, use, icon);
        }
    }

    /// <summary>Has Windows show each message that the library takes.</summary>
    public static void Listen() => SetWindowsHookExW(MessagesTaken, &Hear, 0, GetCurrentThreadId());

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint Hear(int code, nint use, Message* message)
    {
        // A negative code must be passed on unhandled. A message that is only peeked at stays in
        // the queue and comes again, so counting it here would count a press twice.
        if (code >= 0 && use == TakenForGood)
            Hear(message);
        return CallNextHookEx(0, code, use, message);
    }

    private static void Hear(Message* message)
    {
        // The low 16 bits hold x and the next 16 hold y, both signed: 0x0010FFFB is x = -5, y =
        // 16. Without the casts to short, places left of or above the window would become large
        // positive numbers.
        var point = new Vector2((short)message->Place, (short)(message->Place >> 16));
        switch (message->Kind)
        {
            case 0x201 or 0x202:
                MouseReports.HearButton(MouseButton.Left, message->Kind == 0x201, point);
                break;
            case 0x204 or 0x205:
                MouseReports.HearButton(MouseButton.Right, message->Kind == 0x204, point);
                break;
            case 0x207 or 0x208:
                MouseReports.HearButton(MouseButton.Middle, message->Kind == 0x207, point);
                break;
            case 0x20A:
                // The turn is the signed upper half of the low 32 bits: 120 gives 1, -120 gives
                // -1, and a fine device's 30 gives 0.25.
                MouseReports.HearWheel((short)(message->Use >> 16) / Notch);
                break;
        }
    }

    [LibraryImport("user32")]
    private static partial nint SetWindowsHookExW(
        int kind,
        delegate* unmanaged[Stdcall]<int, nint, Message*, nint> hook,
        nint module,
        uint thread
    );

    [LibraryImport("user32")]
    private static partial nint CallNextHookEx(nint hook, int code, nint use, Message* message);

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);

    [LibraryImport("user32")]
    private static partial nint LoadImageW(nint module, nint name, uint kind, int width, int height, uint options);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int measure);

    [LibraryImport("user32")]
    private static partial int SystemParametersInfoW(uint what, uint use, out int value, uint change);

    [LibraryImport("user32")]
    private static partial nint SendMessageW(nint window, uint kind, nint use, nint place);

    [LibraryImport("kernel32")]
    private static partial nint GetModuleHandleW(nint name);

    [LibraryImport("kernel32")]
    private static partial uint GetCurrentThreadId();

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList(out uint first, uint room);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();

    /// <summary>
    /// The order and types follow the start of the system's own message record, which is read in
    /// place through a pointer.
    /// </summary>
    private readonly record struct Message(nint Window, uint Kind, nint Use, nint Place);
}
