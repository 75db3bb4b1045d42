using System.Net;
using System.Net.Sockets;

namespace Server.Tests;

/// <summary>A relay between client and server that does to the bytes what a bad network does.</summary>
internal sealed class FaultyLine : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private int cuts;

    public FaultyLine()
    {
        listener.Start();
        _ = Task.Run(Accept);
    }

    public string Address => $"ws://{listener.LocalEndpoint}";

    public int ServerPort { get; set; }

    public TimeSpan Delay { get; set; }

    /// <summary>Is shown what the server sends. When it says so, that is lost and the connection with it.</summary>
    public Func<string, bool> CutsAt { get; set; } = _ => false;

    public int Cuts => cuts;

    public void Dispose() => listener.Dispose();

    private async Task Accept()
    {
        while (true)
            _ = Relay(await listener.AcceptSocketAsync());
    }

    private async Task Relay(Socket caller)
    {
        using Socket client = caller;
        using var server = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        client.NoDelay = true;
        await server.ConnectAsync(IPAddress.Loopback, ServerPort);
        await Task.WhenAny(Pass(client, server, isReply: false), Pass(server, client, isReply: true));
    }

    private async Task Pass(Socket from, Socket to, bool isReply)
    {
        byte[] bytes = new byte[1 << 16];
        for (int count; (count = await from.ReceiveAsync(bytes)) > 0; await to.SendAsync(bytes.AsMemory(0, count)))
        {
            if (!isReply)
                continue;
            if (CutsAt(System.Text.Encoding.ASCII.GetString(bytes, 0, count)))
            {
                Interlocked.Increment(ref cuts);
                return;
            }
            await Task.Delay(Delay);
        }
    }
}
