using System.Net;
using System.Net.Sockets;

namespace Server.Engagement;

/// <summary>As much HTTP as a game and a browser on this machine need: a free port of the loopback, one request a connection, off the frame.</summary>
public sealed class LoopbackWebServer : IDisposable
{
    private const int LongestHead = 16 << 10;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly Func<WebCall, WebAnswer?> answer;

    /// <param name="answer">Called on any thread; null hangs up.</param>
    public LoopbackWebServer(Func<WebCall, WebAnswer?> answer)
    {
        this.answer = answer;
        listener.Start();
        Root = $"http://{listener.LocalEndpoint}";
        _ = Task.Run(Listen);
    }

    public string Root { get; }

    public void Dispose() => listener.Dispose();

    private static async Task<string[]> ReadHead(Stream line, CancellationToken limit)
    {
        byte[] head = new byte[LongestHead];
        int length = 0;
        while (!head.AsSpan(0, length).EndsWith("\r\n\r\n"u8))
        {
            if (length == LongestHead)
                throw new IOException("The head is too long.");
            await line.ReadExactlyAsync(head.AsMemory(length++, 1), limit);
        }
        return Encoding.Latin1.GetString(head, 0, length).Split("\r\n");
    }

    private static byte[] HeadOf(WebAnswer reply) =>
        Encoding.ASCII.GetBytes(
            $"HTTP/1.1 {reply.Status} {(HttpStatusCode)reply.Status}\r\nContent-Type: {reply.ContentType}\r\nContent-Length: {reply.Body.Length}\r\n"
                + string.Concat(WebAnswer.Headers.Select(header => $"{header.Name}: {header.Value}\r\n"))
                + "Connection: close\r\n\r\n"
        );

    private async Task Listen()
    {
        // Ends with the exception that closing the listener raises.
        while (true)
        {
            TcpClient client = await listener.AcceptTcpClientAsync();
            _ = Task.Run(() => Serve(client));
        }
    }

    /// <summary>A caller that stalls or goes away ends this with an exception that concerns nobody.</summary>
    private async Task Serve(TcpClient client)
    {
        using TcpClient closedAfterwards = client;
        using var limit = new CancellationTokenSource(Patience);
        client.NoDelay = true;
        NetworkStream line = client.GetStream();
        WebCall? call = await Read(new BufferedStream(line), limit.Token);
        if ((call is null ? WebAnswer.Empty(400) : answer(call)) is not { } reply)
            return;
        await line.WriteAsync(HeadOf(reply), limit.Token);
        if (call?.Method != "HEAD")
            await line.WriteAsync(reply.Body, limit.Token);
    }

    private async Task<WebCall?> Read(Stream line, CancellationToken limit)
    {
        string[] head = await ReadHead(line, limit);

        // Under another name it is some web site that has pointed its own name at this machine.
        if (head[0].Split(' ') is not [var method, var target, _] || $"http://{Header("Host:")}" != Root)
            return null;
        if (!uint.TryParse(Header("Content-Length:") ?? "0", out uint length) || length > WebCall.LargestBody)
            return null;
        byte[] body = new byte[length];
        await line.ReadExactlyAsync(body, limit);
        return new WebCall(Root, method, target, Header("Content-Type:"), Encoding.UTF8.GetString(body));

        string? Header(string name) =>
            Array.Find(head, row => row.StartsWith(name, StringComparison.OrdinalIgnoreCase))?[name.Length..].Trim();
    }
}
