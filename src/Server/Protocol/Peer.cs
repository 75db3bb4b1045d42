using Vq8;

namespace Server;

/// <summary>One connection of a client, as the server sees it. Whoever carries its frames supplies the two actions.</summary>
public sealed class Peer(Action<string> send, Action hangUp)
{
    private const string RoundNote = "in round";
    private const int PushIndex = -1;

    /// <summary>From a match until its settlement. News for the player's record and new tuning would disturb it, so they wait.</summary>
    public bool InRound { get; private set; }

    /// <summary>There may be tuning that he has not been told of.</summary>
    internal bool AwaitsTuning { get; set; }

    internal string Household { get; set; } = "";

    /// <summary>When the generated players next call on this one. Any command may give them reason to.</summary>
    internal long NextVisit { get; set; }

    internal int SignUps { get; set; }

    internal Session? Session { get; set; }

    /// <summary>The id of the player whose token this connection has shown last.</summary>
    internal string? Player { get; set; }

    /// <summary>What the log says last of who that is.</summary>
    internal string? NotedName { get; set; }

    /// <summary>The records that the client mirrors, each with the revision it has been sent.</summary>
    internal Dictionary<RecordKey, long> Seen { get; } = [];

    internal Action<string> Send { get; } = send;

    internal Action HangUp { get; } = hangUp;

    /// <summary>All lines of an account share one.</summary>
    internal Allowance Allowance { get; set; } = new(Limits.FramesPerSecond, Limits.FrameBurst);

    /// <summary>Of the last request for a match that he has taken back.</summary>
    internal long? CancelledCookie { get; set; }

    internal void Answer(Request request, long now, string? error = null, Action<Json>? writeMembers = null) =>
        Send(Wire.Frame(request.Id, request.Index, now, error, writeMembers));

    /// <summary>Tells what nobody has asked for.</summary>
    internal void Push(string id, long now, Action<Json> writeMembers) => Send(Wire.Frame(id, PushIndex, now, error: null, writeMembers));

    /// <summary>The session keeps it, for a round outlives the line.</summary>
    internal void SetInRound(Transaction records, bool inRound)
    {
        InRound = inRound;
        records.FindOrCreate(Session!.Key).SetNote(RoundNote, inRound ? "yes" : "");
    }

    internal void RecallRound(Transaction records) =>
        InRound = Session is { } session && records.Peek(session.Key)?.GetNote(RoundNote) is "yes";
}
