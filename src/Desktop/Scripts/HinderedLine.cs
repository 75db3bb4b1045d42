using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Server;
using Vq8;

namespace Desktop;

/// <summary>The line to the built-in server, with the troubles of a real one when a script asks for them.</summary>
internal sealed partial class HinderedLine : ServerConnection
{
    public const string AnyCommand = "*";

    private readonly BuiltInConnection line;
    private readonly Queue<(double Due, string Text)> underWay = [];
    private readonly List<(string Command, string Error)> refusals = [];
    private readonly List<string> losses = [];

    public HinderedLine(BuiltInConnection line)
    {
        this.line = line;
        line.OnOpen += DoOpen;
        line.OnMessage += Carry;
        line.OnClose += underWay.Clear;
        line.OnClose += DoClose;
    }

    public GameServer Server => line.Server;

    public override StoreTrouble? Trouble => line.Trouble;

    /// <summary>Seconds that everything from the server takes to arrive.</summary>
    public float Delay { get; set; }

    /// <summary>Is given each frame on its way to the server, and hands it over by the action.</summary>
    public Action<string, Action> Deliver { get; set; } = static (_, handOver) => handOver();

    public bool IsDown
    {
        get;
        set
        {
            field = value;
            if (value && line.IsOpen())
                line.Close();
        }
    }

    public static bool IsAboutRecord(string request) => request.Contains("\"model\":", StringComparison.Ordinal);

    /// <summary>The next such command is answered with the error and never reaches the server.</summary>
    public void RefuseNext(string command, string error) => refusals.Add((command, error));

    /// <summary>The next such command is carried out, and the line is dead from then on until the client gives it up.</summary>
    public void LoseNextAnswer(string command) => losses.Add(command);

    public void Mend()
    {
        (IsDown, Delay) = (false, 0);
        losses.Clear();
    }

    public override void Connect()
    {
        if (IsDown)
            DoClose();
        else
            line.Connect();
    }

    public override void Send(string message)
    {
        if (
            refusals.Count > 0
            && Head().Match(message) is var head
            && refusals.FindIndex(next => next.Command == head.Groups["id"].Value) is >= 0 and int found
        )
        {
            Carry(Refusal(head, refusals[found].Error));
            refusals.RemoveAt(found);
        }
        else
        {
            Deliver(message, () => line.Send(message));
        }
    }

    public override void Poll()
    {
        line.Poll();
        while (underWay.TryPeek(out (double Due, string Text) next) && next.Due <= Clock.ExactRealTime)
            DoMessage(underWay.Dequeue().Text);
    }

    public override void Close() => line.Close();

    public override bool IsOpen() => line.IsOpen();

    public override bool IsClosed() => line.IsClosed();

    public override bool IsConnecting() => false;

    public override bool IsClosing() => false;

    private void Carry(string text)
    {
        if (
            losses.Count > 0
            && Head().Match(text) is { Success: true } head
            && (losses.Remove(head.Groups["id"].Value) || losses.Remove(AnyCommand))
        )
        {
            underWay.Enqueue((double.PositiveInfinity, text));
        }
        else if (Delay > 0 || underWay.Count > 0)
        {
            underWay.Enqueue((Clock.ExactRealTime + Delay, text));
        }
        else
        {
            DoMessage(text);
        }
    }

    private static string Refusal(Match request, string error) =>
        new JsonObject
        {
            ["id"] = request.Groups["id"].Value,
            ["index"] = JsonNode.Parse(request.Groups["index"].Value),
            ["error"] = error,
            ["payload"] = new JsonObject(),
        }.ToJsonString();

    [GeneratedRegex("""^\{"id":"(?<id>[^"]*)","index":(?<index>-?[0-9]+)""")]
    private static partial Regex Head();
}
