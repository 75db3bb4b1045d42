using static Stage.RoomMessage;
using Kind = Stage.RoomFrameKind;

namespace Stage;

/// <summary>
/// Turns room messages into frames and back, for both ends of the wire. A frame is a <see cref="RoomHeader"/> and a list of typed
/// values; the two tables below mirror each other.
/// </summary>
public static class RoomCodec
{
    /// <summary>
    /// Raised whenever a frame changes its meaning, or the clients leave more to the relay. Copies of the game that differ in it cannot play
    /// together, and are told so when they sign in.
    /// </summary>
    public const int Edition = 2;

    public const int LongestFrame = 2048;

    /// <summary>Metres, seconds or points: no round goes so far.</summary>
    private const float LargestNumber = 1e6f;

    public static byte[] Encode(RoomMessage message, RoomSendOptions? receivers = null)
    {
        (Kind kind, object?[] values) = TakeApart(message);
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        stream.Position = RoomHeader.Length;
        writer.WriteValues(values);
        byte[] frame = stream.ToArray();
        RoomHeader.Of(kind, message.Sender, receivers).Write(frame);
        return frame;
    }

    /// <exception cref="InvalidDataException">The frame is cut, padded or no message; nothing else is ever thrown.</exception>
    public static RoomMessage Decode(byte[] frame)
    {
        var header = RoomHeader.Read(frame);
        using var reader = new BinaryReader(new MemoryStream(frame, RoomHeader.Length, frame.Length - RoomHeader.Length));
        try
        {
            object?[] values = reader.ReadValues();
            return reader.BaseStream.Position == reader.BaseStream.Length
                ? PutTogether(header.Kind, values) with
                {
                    Sender = header.Sender,
                }
                : throw new InvalidDataException("A frame goes on after its end.");
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            throw new InvalidDataException("A frame is cut short.", e);
        }
    }

    /// <summary>
    /// Every number that a peer sends is read like this, those in custom types too. What is none would spread through all sums that it
    /// enters, and what is huge would make them overflow: falling bodies would end the game. Nobody is removed for it, for his own may be
    /// another's doing.
    /// </summary>
    public static float Bounded(float number) => float.IsNaN(number) ? 0 : Math.Clamp(number, -LargestNumber, LargestNumber);

    private static (Kind, object?[]) TakeApart(RoomMessage message) =>
        message switch
        {
            State m => (Kind.State, [m.ViewID, .. m.Values]),
            Call m => (Kind.Call, [m.ViewID, m.Method, .. m.Arguments]),
            Event m => (Kind.Event, [m.Code, m.Data]),
            Spawn m => (Kind.Spawn, [m.ViewID, m.Owner, m.Template, m.Position, m.Rotation, m.Data != null, .. m.Data ?? []]),
            Despawn m => (Kind.Despawn, [m.ViewID]),
            Handover m => (Kind.Handover, [m.ViewID, m.Owner]),
            Door m => (Kind.Door, [m.IsOpen, m.IsVisible]),
            Hello m => (Kind.Hello, [m.Edition, m.Version, m.Pass]),
            Beat m => (Kind.Beat, [m.SentAt, m.StalledFor, m.IsLoading]),
            Enter m => (Kind.Enter, [m.How, m.Name, m.Options.MaxPlayers, m.Options.IsVisible]),
            Leave m => (Kind.Leave, [m.BecomeInactive]),
            Expel m => (Kind.Expel, [m.Actor]),
            Connected => (Kind.Connected, []),
            MasterServerReached => (Kind.MasterServerReached, []),
            Echo m => (Kind.Echo, [m.SentAt, m.ServerTime, m.Patience]),
            Closed m => (Kind.Closed, [m.Cause ?? DisconnectCause.ClosedByServer]),
            Entered m => (
                Kind.Entered,
                [m.Room.Name, m.Room.MaxPlayers, m.Room.IsVisible, m.Created, m.LocalActor, m.MasterActor, .. m.Others.SelectMany(Describe)]
            ),
            Refused m => (Kind.Refused, [m.How, m.Code, m.Text]),
            Left => (Kind.Left, []),
            PlayerCame m => (Kind.PlayerCame, [.. Describe(m.Player)]),
            PlayerWent m => (Kind.PlayerWent, [m.Actor, m.MasterActor]),
            _ => throw new NotSupportedException($"{message.GetType().Name} does not travel."),
        };

    private static RoomMessage PutTogether(Kind kind, object?[] values) =>
        (kind, values) switch
        {
            (Kind.State, [int view, .. var rest]) when !rest.Contains(null) => new State(view, rest!),
            (Kind.Call, [int view, string method, .. var arguments]) => new Call(view, method, arguments),
            (Kind.Event, [byte code, var data]) => new Event(code, data),
            (Kind.Spawn, [int view, int owner, string template, Vector3 place, Quaternion turn, bool hasData, .. var data]) => new Spawn(
                view,
                owner,
                template,
                place,
                turn,
                hasData ? data : null
            ),
            (Kind.Despawn, [int view]) => new Despawn(view),
            (Kind.Handover, [int view, int owner]) => new Handover(view, owner),
            (Kind.Door, [bool open, bool visible]) => new Door(open, visible),
            (Kind.Hello, [int edition, string version, string pass]) => new Hello(edition, version, pass),
            (Kind.Beat, [int sent, int stalled, bool loading]) => new Beat(sent, stalled, loading),
            (Kind.Enter, [int how, string name, byte most, bool visible]) => new Enter(
                (RoomEntry)how,
                name,
                new RoomOptions(most, visible),
                new RoomPlayer(0)
            ),
            (Kind.Leave, [bool inactive]) => new Leave(inactive),
            (Kind.Expel, [int actor]) => new Expel(actor),
            (Kind.Connected, []) => new Connected(),
            (Kind.MasterServerReached, []) => new MasterServerReached(),
            (Kind.Echo, [int sent, int time, int patience]) => new Echo(sent, time, patience),
            (Kind.Closed, [int cause]) => new Closed((DisconnectCause)cause),
            (Kind.Entered, [string name, byte most, bool visible, bool created, int local, int master, .. var others]) => new Entered(
                new Room(name, new RoomOptions(most, visible)),
                created,
                local,
                master,
                Players(others)
            ),
            (Kind.Refused, [int how, short code, string text]) => new Refused((RoomEntry)how, code, text),
            (Kind.Left, []) => new Left(),
            (Kind.PlayerCame, _) when Players(values) is [var player] => new PlayerCame(player),
            (Kind.PlayerWent, [int actor, int master]) => new PlayerWent(actor, master),
            _ => throw new InvalidDataException($"A frame of the kind {kind} holds the wrong values."),
        };

    /// <summary>The actor number, then a name and a value for each property.</summary>
    private static IEnumerable<object?> Describe(RoomPlayer player) =>
        player.CustomProperties.SelectMany(property => (object?[])[property.Key, property.Value]).Prepend(player.ActorNumber);

    private static RoomPlayer[] Players(object?[] values)
    {
        List<RoomPlayer> players = [];
        for (int i = 0; i < values.Length; i++)
        {
            if (values[i] is int actor)
                players.Add(new RoomPlayer(actor));
            else if (values[i] is string name && players.Count > 0 && ++i < values.Length)
                players[^1].CustomProperties[name] = values[i];
            else
                throw new InvalidDataException("A list of players is malformed.");
        }
        return [.. players];
    }
}
