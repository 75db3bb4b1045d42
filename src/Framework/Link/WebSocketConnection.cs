/*
 * Wraps a web socket client as a server connection, passing its events to the inherited handlers
 * and answering state queries from its current state.
 */
namespace Vq8;

/// <summary>The line to a server in another process.</summary>
public sealed class WebSocketConnection : ServerConnection
{
    private static readonly TimeSpan LongestBlock = TimeSpan.FromSeconds(30);

    private readonly WebSocketClient ws;
    private readonly bool async;
    /// <summary>
    /// Volatile, so that IsClosing sees a clear made by the Closed event on another thread.
    /// </summary>
    private volatile bool asyncIsClosing;

    /// <param name="async">Opening and closing return at once instead of waiting for their end.</param>
    public WebSocketConnection(string serverAddress, bool async)
    {
        ws = new WebSocketClient(new Uri(serverAddress));
        ws.Received += DoMessage;
        ws.Failed += DoError;
        ws.Opened += DoOpen;
        ws.Closed += DoClose;
        ws.Closed += AsyncClosingEnded;
        this.async = async;
    }

    public override void Connect()
    {
        ws.Connect();
        // A closed state ends the wait too, and after 30 seconds the call simply returns, so the
        // caller must check the state.
        if (!async)
            SpinWait.SpinUntil(() => IsOpen() || IsClosed(), LongestBlock);
    }

    public override void Close()
    {
        // Set before closing, so that a Closed event raised during the call clears it and is not
        // overwritten.
        asyncIsClosing = async;
        ws.Close();
        if (!async)
            SpinWait.SpinUntil(IsClosed, LongestBlock);
    }

    public override void Send(string message) => ws.Send(message);

    public override bool IsOpen() => ws.State == SocketState.Open;

    public override bool IsClosed() => ws.State == SocketState.Closed;

    public override bool IsConnecting() => ws.State == SocketState.Connecting;

    public override bool IsClosing() => asyncIsClosing || ws.State == SocketState.Closing;

    public void AsyncClosingEnded() => asyncIsClosing = false;
}
