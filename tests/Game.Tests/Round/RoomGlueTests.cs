/*
 * Checks the layer between the realtime network and the game: queued events, the start barrier,
 * scene loading, vector encoding and the player roster. The network tests work offline, so raised
 * events come back to the same client. Handler stands in for the game and can refuse events, which
 * keeps them in the queue until a later pump.
 */
namespace Heist.Tests;

public sealed class RoomGlueTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void EventsWaitInOrderForAHandlerWhileTheRoomLockOvertakesThem()
    {
        var network = NetworkController.FindOrCreate();
        network.Connect(offline: true);
        var handler = new Handler(network);
        network.handlers.Add(handler);
        foreach (byte code in (byte[])[1, 2, 200, 180])
            network.OnEvent(code, "map", 1);
        // The lock reaches the handler at once although it refuses events, while 1 and 2 stay
        // queued behind it.
        Assert.Equal(["locked map"], handler.Heard);

        handler.Takes = true;
        stage.Step();
        // The handler raises 3 while it is taking 1, yet 3 comes after 2, because it joins the end
        // of the queue. Codes 200 and 180 never arrive as ordinary events.
        Assert.Equal(["locked map", "1", "2", "3"], handler.Heard);
    }

    [Fact]
    public void WhatWasSaidInOneRoomIsNotHeardInTheNext()
    {
        var network = NetworkController.FindOrCreate();
        network.Connect(offline: true);
        network.CreateRoom("first", 1, true, null);
        network.OnEvent((byte)GameEvent.Wait, null, 1);
        // False means that something still waits, as nobody has taken the event. Creating the
        // second room empties the queue, and the pump returns true.
        Assert.False(network.PumpEvents());
        network.CreateRoom("second", 1, true, null);
        Assert.True(network.PumpEvents());
    }

    [Fact]
    public void WhoHasLeftIsNotCountedInThePlaceOfOneWhoIsOnHisWay()
    {
        var barrier = new GameBarrier();
        barrier.SetFence();
        // This actor number belongs to nobody in the room, so its arrival must not stand in for
        // the local player's.
        barrier.Arrive(RealtimeNetwork.LocalPlayer.ActorNumber + 1);
        Assert.False(barrier.SynchronizeIf(true));
        barrier.Arrive(RealtimeNetwork.LocalPlayer.ActorNumber);
        Assert.True(barrier.SynchronizeIf(true));
    }

    [Fact]
    public void ALoadWithoutALevelIsRefusedAndLeavesTheRoomHeard()
    {
        NetworkController.FindOrCreate().LoadAdditiveScenes([new(SceneDesc.SPLASH, SceneType.Splash)]);
        stage.Step(2);

        Assert.Contains("Could not locate main scene in load request", Assert.Single(stage.TakeErrors()));
        // Had the refused load left dispatching off, later room events would go unheard.
        Assert.True(RealtimeNetwork.IsDispatching);
    }

    [Fact]
    public void TheVectorTypeIsBigEndianAndAShortOneLeavesWhatFollows()
    {
        using var stream = new MemoryStream();
        RoomTypeExtension.SerializeVector4(stream, new Vector4(1, -2, 0.5f, 1000));
        Assert.Equal("3F800000C00000003F000000447A0000", Convert.ToHexString(stream.ToArray()));

        stream.Position = 0;
        Assert.Equal(new Vector4(1, -2, 0.5f, 1000), RoomTypeExtension.DeserializeVector4(stream, 16));
        stream.Position = 0;
        // A length of 4 is too short for four floats: the result is zero, but those 4 bytes are
        // consumed so that the next value is read from its right place.
        Assert.Equal((Vector4.Zero, 4L), (RoomTypeExtension.DeserializeVector4(stream, 4), stream.Position));

        stream.Position = 0;
        RoomTypeExtension.SerializeVector4(stream, new Vector4(float.NaN, 1, 1, 1e30f));
        stream.Position = 0;
        // NaN comes back as 0, and 1e30 is cut to the limit of 1e6.
        Assert.Equal(new Vector4(0, 1, 1, 1e6f), RoomTypeExtension.DeserializeVector4(stream, 16));
    }

    [Fact]
    public void AStrangerInTheRoomFailsTheRosterAndNoCookieIsLogged()
    {
        RealtimeNetwork.LocalPlayer.CustomProperties["uid"] = "ann";
        // The uid matches the roster but the cookie does not, 4711 against 8150, and that alone
        // makes him a stranger.
        RealtimeNetwork.LocalPlayer.CustomProperties["kuki"] = 4711;

        Assert.False(
            GamePlayer.AssemblePlayerList(new MatchResponse { personas = [new MatchPersona { publicID = "ann", cookie = 8150 }] })
        );
        Assert.Contains("unexpected player", Assert.Single(stage.TakeErrors()));
        Assert.DoesNotContain(stage.Lines, line => line.Contains("4711") || line.Contains("8150"));
    }

    private sealed class Handler(NetworkController network) : NetworkHandler
    {
        public List<string> Heard { get; } = [];

        public bool Takes { get; set; }

        public void OnRoomLocked(string? map) => Heard.Add($"locked {map}");

        public bool OnRoomEvent(NetworkEvent e)
        {
            // Returning false leaves the event in the queue, to be offered again.
            if (!Takes)
                return false;
            Heard.Add($"{e.eventCode}");
            if (e.eventCode == 1)
                network.RaiseEvent(3, null, true, NetworkController.BROADCAST);
            return true;
        }
    }
}
