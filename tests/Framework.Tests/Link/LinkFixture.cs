/*
 * Plays the server to a messenger on a test stage, with no network. What the messenger sends lands
 * in the scripted line's queue; a test takes it out with Expect and replies through Answer or
 * Push, which step the stage once so that the messenger can act. Frames leave the queue in the
 * order sent, so a session request has to be met, usually by Welcome, before the requests behind
 * it.
 */
using System.Text.Json.Nodes;

namespace Framework.Tests;

/// <summary>A messenger on a line whose other end is played by the test.</summary>
public abstract class LinkFixture : IDisposable
{
    protected const string WelcomeMembers = "\"sid\":\"s1\",\"ver\":\"1.2.345\",\"ip\":\"10.0.0.1\"";

    protected LinkFixture()
    {
        Services = Stage.Add("services");
        Messenger = Services.Add<ServerMessenger>();
        Messenger.SetConnection(Line);
    }

    protected TestStage Stage { get; } = new();

    protected ScriptedLine Line { get; } = new();

    protected SceneObject Services { get; }

    protected ServerMessenger Messenger { get; }

    public void Dispose() => Stage.Dispose();

    /// <summary>
    /// Cuts off what follows the last brace: eight hex digits can stand behind the object, and
    /// JsonNode.Parse refuses trailing text.
    /// </summary>
    protected static JsonNode Read(string frame) => JsonNode.Parse(frame[..(frame.LastIndexOf('}') + 1)])!;

    /// <summary>Waits for the next request, which must have this name.</summary>
    protected string Expect(string id, float seconds = 6)
    {
        Stage.RunUntil(() => Line.Frames.Count > 0, seconds);
        string frame = Line.Frames.Dequeue();
        Assert.Equal(id, Read(frame)["id"].AsText());
        return frame;
    }

    protected void Answer(string frame, string members = "", string? error = null)
    {
        // The comma belongs to the refusal, so an answer without an error stays valid JSON.
        string refusal = error is null ? "" : $"\"error\":\"{error}\",";
        // The request's own index ties the reply to it, and the client's own time keeps both
        // clocks in agreement.
        Line.Say($"{{\"index\":{Read(frame)["index"]},\"ts\":{TimeHelper.clientTime},{refusal}\"payload\":{{{members}}}}}");
        Stage.Step();
    }

    protected void Push(string members)
    {
        Line.Say($"{{\"id\":\"vq8sync\",\"index\":-1,\"payload\":{{{members}}}}}");
        Stage.Step();
    }

    /// <summary>
    /// Hands back what the client asked with, not what it was answered.
    /// </summary>
    protected JsonNode Welcome(string members = WelcomeMembers, float seconds = 6)
    {
        string frame = Expect("vq8session", seconds);
        Answer(frame, $"\"_custom\":{{{members}}}");
        return Read(frame)["payload"]!;
    }

    protected sealed class ScriptedLine : ServerConnection
    {
        private bool open;

        public Queue<string> Frames { get; } = [];

        public int Pings { get; private set; }

        public int Openings { get; private set; }

        public void Say(string text) => DoMessage(text);

        public override void Connect()
        {
            (open, Openings) = (true, Openings + 1);
            DoOpen();
        }

        public override void Close()
        {
            open = false;
            DoClose();
        }

        public override void Send(string message)
        {
            // Pings are only counted, so they can't turn up where Expect looks for a request.
            if (message == "vq8ping")
                Pings++;
            else
                Frames.Enqueue(message);
        }

        public override bool IsOpen() => open;

        public override bool IsClosed() => !open;

        public override bool IsConnecting() => false;

        public override bool IsClosing() => false;
    }
}
