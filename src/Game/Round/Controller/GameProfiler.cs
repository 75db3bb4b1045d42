/*
 * Keeps at most one TCP connection to the loopback address and writes text records to it. Update
 * has to be called regularly: it counts down the delay, starts a connection attempt and picks up
 * its result on a later call. Write only formats a record, which the caller then hands to
 * WriteToStream; that drops text while there is no finished connection.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Heist;

/// <summary>A developer's telemetry link to a listener on this machine. Nothing happens unless somebody drives it.</summary>
public static class GameProfiler
{
    private const int PORT = 10001;
    private const float RETRY_DELAY = 3;
    private const float IDLE_DELAY = 10;
    private const int MAX_FAILURES = 6;

    private static readonly StringBuilder Record = new(1024);
    private static TcpClient? link;
    private static Task? connecting;
    /// <summary>
    /// Seconds until Update acts again; it does not run down while an attempt is pending.
    /// </summary>
    private static float delay;
    private static float lastGameTime;
    private static int failures;
    private static int sequence;

    public static void Update(float frameTime, float gameTime)
    {
        lastGameTime = gameTime;
        if (connecting != null)
        {
            if (connecting.IsCompleted)
                FinishConnecting(connecting);
            return;
        }

        delay -= frameTime;
        if (delay > 0)
            return;
        delay = IDLE_DELAY;
        if (link != null)
            return;
        link = new TcpClient();
        // The task is polled by later calls instead of awaited, so the caller's frame does not
        // wait for the connection.
        connecting = link.ConnectAsync(IPAddress.Loopback, PORT);
    }

    /// <summary>
    /// An infinite delay never counts down to zero, so Update opens no further link after this.
    /// </summary>
    public static void Close() => Drop(retryIn: float.PositiveInfinity);

    /// <summary>Composes one record and answers it; sending is up to the caller.</summary>
    public static string Write(string type, string msg, params object?[] args) =>
        Record
            .Clear()
            .Append($"\a{type}:[ .seq:{sequence++:X} .time:{lastGameTime:R} .msg:")
            .AppendFormat(msg, args)
            .Append(" ]\f")
            .ToString();

    public static void WriteToStream(string text)
    {
        if (link == null || connecting != null)
            return;
        try
        {
            link.GetStream().Write(Encoding.UTF8.GetBytes(text));
        }
        catch (Exception exception) when (exception is IOException or InvalidOperationException)
        {
            Drop(RETRY_DELAY);
        }
    }

    public static void Event(string msg, params object?[] args) { }

    public static void Command(string msg, params object?[] args) { }

    public static void Attribute(string msg, params object?[] args) { }

    public static void Log(string msg, params object?[] args) { }

    private static void FinishConnecting(Task attempt)
    {
        connecting = null;
        // Waits grow with consecutive failures, 3, 6, 9 seconds and so on up to 18, and one
        // success resets them.
        failures = attempt.IsCompletedSuccessfully ? 0 : Math.Min(failures + 1, MAX_FAILURES);
        if (failures == 0)
            return;
        Debug.LogWarning($"GameProfiler: {attempt.Exception?.InnerException?.Message}");
        Drop(RETRY_DELAY * failures);
    }

    private static void Drop(float retryIn)
    {
        link?.Dispose();
        link = null;
        connecting = null;
        delay = retryIn;
    }
}
