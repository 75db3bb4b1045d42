namespace Vq8;

/// <summary>A line to the game server that carries texts. Its events may come on any thread: a listener only hands over.</summary>
public abstract class ServerConnection
{
    public delegate void OnMessageCallback(string message);

    public delegate void OnErrorCallback(string error);

    public delegate void OnOpenCallback();

    public delegate void OnCloseCallback();

    public event OnMessageCallback OnMessage = delegate { };

    public event OnErrorCallback OnError = delegate { };

    public event OnOpenCallback OnOpen = delegate { };

    public event OnCloseCallback OnClose = delegate { };

    /// <summary>While there is any, the server in this program takes no connection.</summary>
    public virtual StoreTrouble? Trouble => null;

    public abstract void Connect();

    public abstract void Close();

    public abstract void Send(string message);

    public abstract bool IsOpen();

    public abstract bool IsClosed();

    public abstract bool IsConnecting();

    public abstract bool IsClosing();

    /// <summary>Called once a frame on the main thread, before replies are read: the heartbeat of a server without a thread.</summary>
    public virtual void Poll() { }

    protected void DoMessage(string message) => OnMessage(message);

    protected void DoError(string error) => OnError(error);

    protected void DoOpen() => OnOpen();

    protected void DoClose() => OnClose();
}
