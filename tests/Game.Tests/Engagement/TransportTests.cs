/*
 * Sends requests through VantorWeb and checks redirects, failures, time limits and the change from
 * one transport to the other. The constructor starts the listener and runs Serve in the
 * background; Send hands a request over and Await runs the stage until the exchange is complete.
 * Lag, aliases and the chosen transport are static, so Dispose puts them back for the tests that
 * follow.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using CorvaneVantorSDK;

namespace Heist.Tests;

/// <summary>The transports against a socket that answers "/302" with that status and a way to "/echo", where a request is told what it was.</summary>
public sealed class TransportTests : IDisposable
{
    private const string Secure = "https://secure.test";

    private readonly TestStage stage = new();
    /// <summary>
    /// Port 0 lets the system choose a free one. Root knows the real number only after Start.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public TransportTests()
    {
        listener.Start();
        // The loop has no end of its own; disposing the listener makes its pending accept fail.
        _ = Task.Run(Serve);
    }

    private string Root => $"http://{listener.LocalEndpoint}";

    public void Dispose()
    {
        Internet.Lag = null;
        Internet.Aliases.TryRemove(Secure, out _);
        VantorWeb.SetFrameworkType(VantorWebFrameworkType.Vantor);
        listener.Dispose();
        stage.Dispose();
    }

    [Theory]
    [InlineData("/307", 200, "POST {}")]
    [InlineData("/302", 200, "GET ")]
    [InlineData("/303", 200, "GET ")]
    [InlineData("/308", 308, "POST {}")]
    [InlineData("/500", 500, "POST {}")]
    public void RedirectsAreFollowedAsTheirStatusSays(string path, int status, string echo) =>
        Assert.Equal(new VantorWebResponse(status, "Well", echo), Send(VantorWebRequest.Post(Root + path, "{}")));

    [Theory]
    [InlineData("/304", 0, 304, "Well - Redirect limit exceeded.")]
    [InlineData("/300", 1, 300, "Well - Ambiguous redirect.")]
    [InlineData("/305", 1, 305, "Well - Proxy not supported.")]
    [InlineData("/301", 1, 301, "Well - Response header is missing Location.")]
    [InlineData("/cut", 1, 0, "")]
    [InlineData("/huge", 1, 0, "")]
    public void AFailureIsAResponseAndOneErrorLine(string path, int redirects, int status, string description)
    {
        // "/cut" and "/huge" are no numbers, so the server sends status 200 with a misleading
        // length; the caller must see status 0 and no data.
        VantorWebResponse response = Send(VantorWebRequest.Post(Root + path, "{}", maxRedirectCount: redirects));
        Assert.Equal((status, ""), (response.StatusCode, response.Data));
        Assert.StartsWith(description, response.StatusDescription);
        Assert.Single(stage.TakeErrors());
    }

    [Fact]
    public void WhatWasSentOverHttpsIsNotRepeatedInTheClear()
    {
        // The alias leads the https address to the plain socket, so no certificate is needed. The
        // answer's Location is an http address, which is the step that must be refused.
        Internet.Aliases[Secure] = () => Root;
        Assert.Equal(
            new VantorWebResponse(307, "Well - Redirect away from https refused."),
            Send(VantorWebRequest.Post(Secure + "/307", "{}"))
        );
        Assert.Single(stage.TakeErrors());
    }

    [Theory]
    [InlineData(VantorWebFrameworkType.Vantor, 1, 307)]
    [InlineData(VantorWebFrameworkType.Vantor, 2, 200)]
    [InlineData(VantorWebFrameworkType.Engine, 1, 307)]
    [InlineData(VantorWebFrameworkType.Engine, 2, 200)]
    public void BothTransportsCountTheirRedirects(VantorWebFrameworkType type, int most, int status)
    {
        VantorWeb.SetFrameworkType(type);
        // The path takes two redirects: 302 leads to "/307", and that leads to "/echo". With one
        // allowed the result is the 307 itself, with two it is 200.
        Assert.Equal(status, Send(VantorWebRequest.Get(Root + "/302/307", maxRedirectCount: most)).StatusCode);
        stage.TakeErrors();
    }

    [Fact]
    public void SilenceEndsWithTheTimeLimit()
    {
        Internet.Lag = _ => float.PositiveInfinity;
        Assert.Equal(new VantorWebResponse(0, "VantorWebFramework: Timeout after 15 seconds"), Send(VantorWebRequest.Get(Root + "/echo")));
        // The stage's clock shows that the limit ran its full 15 seconds, within the 20 that Await
        // allows.
        Assert.Equal(15, Clock.RealTime, 0.1f);
        Assert.Single(stage.TakeErrors());
    }

    [Fact]
    public void AnotherTransportTakesOverWithoutCuttingAnExchangeOff()
    {
        // Not awaited, so this exchange still has its redirect ahead when the transport changes;
        // it must arrive complete all the same.
        Task<VantorWebResponse> earlier = VantorWeb.SendWebRequest(VantorWebRequest.Post(Root + "/307", "1"));
        VantorWeb.SetFrameworkType(VantorWebFrameworkType.Engine);
        Assert.Equal("POST 2", Send(VantorWebRequest.Post(Root + "/echo", "2")).Data);
        Assert.Equal("POST 1", Await(earlier).Data);
        // The engine's transport is still chosen here, and a file address must count as a network
        // error, not deliver the file.
        Assert.True(Send(VantorWebRequest.Get($"file://{DataFiles.Root}/text/general_text.csv")).IsNetworkError);
    }

    private VantorWebResponse Send(VantorWebRequest request) => Await(VantorWeb.SendWebRequest(request));

    private VantorWebResponse Await(Task<VantorWebResponse> exchange)
    {
        stage.RunUntil(() => exchange.IsCompleted, 20);
        // The task is complete by now, so Result does not block the thread that runs the stage.
        return exchange.Result;
    }

    private async Task Serve()
    {
        while (true)
        {
            using TcpClient client = await listener.AcceptTcpClientAsync();
            using var reader = new StreamReader(client.GetStream());
            string[] request = reader.ReadLine()!.Split(' ');
            char[] body = [];
            // Headers end at the first empty line. Only Content-Length sets the size of the body;
            // any other header keeps what was found before.
            while (reader.ReadLine() is { Length: > 0 } header)
                body = header.Split(": ") is ["Content-Length", var size] ? new char[int.Parse(size)] : body;
            if (body.Length > 0)
                reader.ReadBlock(body);

            string echo = $"{request[0]} {new string(body)}";
            // "/302" splits into "", "302" and the added "echo", so way[2] is "echo"; for
            // "/302/307" it is "307". A first part that is no number means 200.
            string[] way = [.. request[1].Split('/'), "echo"];
            int status = int.TryParse(way[1], out int asked) ? asked : 200;
            // 99 promises more than is sent before the connection closes, and the other length is
            // one above the largest accepted reply.
            int length = request[1] switch
            {
                "/cut" => 99,
                "/huge" => VantorWeb.LARGEST_REPLY + 1,
                _ => echo.Length,
            };
            // 301 alone goes without a Location, for the case where the header is missing.
            string location = status == 301 ? "" : $"Location: {Root}/{way[2]}\r\n";
            client
                .GetStream()
                .Write(
                    Encoding.ASCII.GetBytes(
                        $"HTTP/1.1 {status} Well\r\n{location}Connection: close\r\nContent-Length: {length}\r\n\r\n{echo}"
                    )
                );
        }
    }
}
