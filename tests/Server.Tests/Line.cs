/*
 * Speaks to the relay as a client would, with encoded messages and no game behind it. The
 * constructor has the guest admitted, then says hello and enters the room, in that order;
 * afterwards Say sends, and what the relay sends back is decoded into the inbox for Heard. The
 * static Play brings a whole room to the start of a round.
 */
using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>A client in a room of the relay that is nothing but messages.</summary>
internal sealed class Line
{
    public static readonly RoomSendOptions ToAll = new(RoomTargets.All);

    private readonly Relay relay;
    private readonly List<RoomMessage> inbox = [];

    public Line(Relay relay, string pass, string match)
    {
        this.relay = relay;
        relay.Admit(Guest = new RoomGuest(frame => inbox.Add(RoomCodec.Decode(frame)), () => IsCutOff = true));
        Say(new Hello(RoomCodec.Edition, "1", pass));
        Say(new Enter(RoomEntry.JoinOrCreate, match, new RoomOptions(5), new RoomPlayer(0)));
    }

    public static string Level => Constants.Maps[0].SceneFile;

    public RoomGuest Guest { get; }

    public bool IsCutOff { get; private set; }

    /// <param name="lines">The master's first.</param>
    public static void Play(params Line[] lines)
    {
        lines[0].Say(new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Level), ToAll);
        foreach (GameEvent word in (GameEvent[])[GameEvent.Wait, GameEvent.Intro, GameEvent.IntroOver, GameEvent.Play])
        {
            // Wait and IntroOver are said by all the lines, Intro and Play by the master alone.
            foreach (Line line in word is GameEvent.Wait or GameEvent.IntroOver ? lines : lines[..1])
                line.Say(new Event((byte)word, null), ToAll);
        }
    }

    public void Say(RoomMessage message, RoomSendOptions? receivers = null) => relay.Receive(Guest, RoomCodec.Encode(message, receivers));

    public T[] Heard<T>() => [.. inbox.OfType<T>()];
}
