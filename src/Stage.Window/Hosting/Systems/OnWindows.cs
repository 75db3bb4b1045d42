using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>What the window library leaves out under Windows.</summary>
internal static unsafe partial class OnWindows
{
    private const int MessagesTaken = 3;
    private const int TakenForGood = 1;
    private const float Notch = 120;

    /// <summary>Has Windows show each message that the library takes.</summary>
    public static void Listen() => SetWindowsHookExW(MessagesTaken, &Hear, 0, GetCurrentThreadId());

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint Hear(int code, nint use, Message* message)
    {
        if (code >= 0 && use == TakenForGood)
            Hear(message);
        return CallNextHookEx(0, code, use, message);
    }

    private static void Hear(Message* message)
    {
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

    [LibraryImport("kernel32")]
    private static partial uint GetCurrentThreadId();

    private readonly record struct Message(nint Window, uint Kind, nint Use, nint Place);
}
