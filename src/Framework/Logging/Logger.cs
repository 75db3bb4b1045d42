/*
 * Manages a TCP connection and writes log entries to it. OnCreate claims the static instance,
 * through which the static senders reach Send. Connect opens the socket, Send starts a write while
 * socketReady is set, and Complete awaits its end. Failures caught in any of these three go
 * through ForgetSocket, which returns to the unconnected state.
 */
using System.Net;
using System.Net.Sockets;

namespace Tarvik;

/// <summary>A developer's logger for a listener on this machine. The game only creates it, so it watches the log and sends nothing.</summary>
public sealed class Logger : Component
{
    public static IPAddress server = IPAddress.Loopback;
    public static int port = 8001;
    public static Logger? instance;

    /// <summary>Lines are sent only while this is set.</summary>
    public bool socketReady;

    private string _sessionId = "";
    private int _sessionSuffix;
    private TcpClient? socket;
    private NetworkStream? stream;
    private string? prevLog;

    /// <summary>
    /// The suffix counts successful connects: the first shows the plain id, the second adds
    /// "-part2".
    /// </summary>
    public string sessionId => _sessionSuffix > 1 ? $"{_sessionId}-part{_sessionSuffix}" : _sessionId;

    public static void SendLog(string text, string? stack) => instance.Live()?.Send(LogKind.Log, text, stack);

    public static void SendError(string text, string? stack) => instance.Live()?.Send(LogKind.Error, text, stack);

    public static void SendWarning(string text, string? stack) => instance.Live()?.Send(LogKind.Warning, text, stack);

    /// <summary>Errors are in the log already.</summary>
    public static void ReportError(string log, string? stack) { }

    /// <summary>
    /// Nobody can await an async void method, so exceptions have to be caught inside it.
    /// </summary>
    public async void Connect()
    {
        try
        {
            TcpClient client = socket = new TcpClient();
            await client.ConnectAsync(server, port);
            stream = client.GetStream();
            _sessionSuffix++;
        }
        catch (Exception)
        {
            ForgetSocket();
            // The leading slash is LogCollector's reject tag, which keeps this line from being
            // forwarded to the game server.
            Debug.ILog("/Logger: unable to connect");
        }
    }

    public void Disconnect()
    {
        if (socketReady)
            ForgetSocket();
    }

    protected override void OnCreate()
    {
        if (instance != null)
            return;
        instance = this;
        _sessionId = $"{DeviceHelper.GetDeviceName()}-{TimeHelper.clientTime / 1000}";
        Stage.Log.Written += HandleLog;
    }

    protected override void OnDestroy()
    {
        // A second Logger did not claim the instance and must not clear it; for such a one,
        // removing the handler it never added does nothing.
        if (ReferenceEquals(instance, this))
            instance = null;
        Stage.Log.Written -= HandleLog;
        ForgetSocket();
    }

    private void HandleLog(string log, string stack, LogKind type)
    {
        if (log != prevLog && !log.StartsWith(LogCollector.RejectTag))
            prevLog = log;
    }

    private void Send(LogKind type, string text, string? stack)
    {
        if (!socketReady)
            return;
        // Warnings and errors without a stack get the current one. The first line is the
        // StackTrace getter's own; the match on "Logger.Send" then drops Send, SendError and
        // SendWarning, which leaves their caller on top.
        if (type != LogKind.Log && string.IsNullOrEmpty(stack))
            stack = string.Join('\n', Environment.StackTrace.Split('\n').Skip(1).SkipWhile(frame => frame.Contains("Logger.Send")));

        try
        {
            // An entry is type, text and stack, parted by U+0001 and ended by U+0002.
            Complete(stream!.WriteAsync(Encoding.UTF8.GetBytes($"{type}\u0001{text}\u0001{stack}\u0002")));
        }
        catch (Exception e)
        {
            // Comes before the error line, so a Send caused by that line finds socketReady false
            // and returns.
            ForgetSocket();
            Debug.LogError("Logger: socket error " + e);
        }
    }

    /// <summary>
    /// Send does not wait for the write, so a failure that comes later is caught here.
    /// </summary>
    private async void Complete(ValueTask write)
    {
        try
        {
            await write;
        }
        catch (Exception)
        {
            ForgetSocket();
            Debug.ILog("/Logger: unable to complete write");
        }
    }

    private void ForgetSocket()
    {
        // Disposing the client closes its stream too, so the stream only needs dropping. Repeated
        // calls do no harm.
        socket?.Dispose();
        socket = null;
        stream = null;
        socketReady = false;
    }
}
