using System.Net.WebSockets;
using System.Threading.Channels;

namespace Stage;

/// <summary>The states of a <see cref="WebSocketClient"/>; one that was never opened counts as connecting.</summary>
public enum SocketState
{
    Connecting,
    Open,
    Closing,
    Closed,
}

/// <summary>
/// A text socket that can be opened again and again. No call blocks. Its events come on a background thread and must only hand over;
/// <see cref="Closed"/> comes after every end, also after a refused opening and after closing what was not open.
/// </summary>
public sealed class WebSocketClient(Uri address)
{
    private const int LargestMessage = 16 << 20;

    private static readonly TimeSpan ClosingTime = TimeSpan.FromSeconds(1);

    private readonly Lock gate = new();
    private Opening? current;
    private volatile SocketState state;

    public event Action? Opened;

    public event Action<string>? Received;

    public event Action<string>? Failed;

    public event Action? Closed;

    public SocketState State => state;

    /// <summary>Does nothing while an earlier opening has not ended.</summary>
    public void Connect()
    {
        lock (gate)
        {
            if (current == null)
                Start(connect: true);
        }
    }

    public void Close()
    {
        lock (gate)
        {
            if (current == null)
                Start(connect: false);
            current!.Outbox.Writer.TryComplete();
            current.Abort.CancelAfter(state == SocketState.Open ? ClosingTime : TimeSpan.Zero);
            state = SocketState.Closing;
        }
    }

    /// <summary>Messages leave in the order given. One given while the socket is not open is lost.</summary>
    public void Send(string text)
    {
        lock (gate)
        {
            if (state == SocketState.Open)
                current!.Outbox.Writer.TryWrite(text);
        }
    }

    private void Start(bool connect)
    {
        state = SocketState.Connecting;
        Opening opening = current = new Opening();
        _ = Task.Run(() => Run(opening, connect));
    }

    private async Task Run(Opening opening, bool connect)
    {
        using var socket = new ClientWebSocket();
        try
        {
            if (!connect)
                return;
            await socket.ConnectAsync(address, opening.Abort.Token);
            AnnounceOpen();
            _ = SocketText.SendAll(socket, opening.Outbox.Reader, opening.Abort.Token);
            await foreach (string text in SocketText.ReceiveAll(socket, LargestMessage, opening.Abort.Token))
                Received?.Invoke(text);
        }
        catch (Exception e)
        {
            if (state != SocketState.Closing)
                Failed?.Invoke(e.Message);
        }
        finally
        {
            AnnounceClosed(opening);
        }
    }

    private void AnnounceOpen()
    {
        lock (gate)
        {
            if (state != SocketState.Connecting)
                return;
            state = SocketState.Open;
            Opened?.Invoke();
        }
    }

    private void AnnounceClosed(Opening opening)
    {
        opening.Outbox.Writer.TryComplete();
        lock (gate)
        {
            state = SocketState.Closing;
            Closed?.Invoke();
            current = null;
            state = SocketState.Closed;
        }
    }

    private sealed class Opening
    {
        public Channel<string> Outbox { get; } = Channel.CreateUnbounded<string>();

        public CancellationTokenSource Abort { get; } = new();
    }
}
