using Content.Round;

namespace Heist.Tests;

/// <summary>A round on the grey level, in a world of its own.</summary>
public sealed class TestRound : IDisposable
{
    /// <summary>By seat. Bots would otherwise draw from the whole catalogue, and each new gadget would change every round.</summary>
    private static readonly string[] Hands =
    [
        "t_bush t_medkit t_decoy",
        "t_boost t_jammer t_vest",
        "s_blast s_mine s_thermal",
        "t_burrow t_rocket t_fizz",
        "t_airdrop t_pulse t_stash",
    ];

    public TestRound()
    {
        Recipes.RegisterAll(typeof(GreyLevel).Assembly);
        Server.BuiltInConnection.Install(Server.PracticePlayer.Fixture);
        var chooser = PIERole.Open(GreyLevel.Name);
        Stage.RunUntil(() => chooser._thiefButton.Active);
        chooser.Object.Destroy();
        NetworkController.instance!.Object.Destroy();
        RealtimeNetwork.OfflineMode = false;
        Stage.Step();
    }

    public TestStage Stage { get; } = new();

    public GameController Controller => GameController.instance;

    public List<Thief> Thieves => Thief.thieves;

    /// <summary>Nobody has a gadget, unless the test deals some.</summary>
    public static RoundOrder Order(GameRole role = GameRole.None, int seed = 1) =>
        new(GreyLevel.Name, role, BotStrength.Normal) { Seed = seed, Outfit = Unarmed };

    public static MatchPersona Unarmed(MatchPersona seat) => seat with { gadgetInfo = MatchPersona.Carrying([]) };

    public static MatchPersona Armed(MatchPersona seat)
    {
        seat.TakeGadgets(Hands[seat.index].Split(' ').Select(id => Constants.FindGadget(id, 0)));
        return seat;
    }

    public void Dispose() => Stage.Dispose();

    /// <summary>The server's line-up in the order of its seats, for a test that makes its own room.</summary>
    public MatchResponse AskForLineUp(RoundOrder order)
    {
        MatchResponse match = default;
        Rehearsal.Arrange(order);
        Matchmaking.CreateBotMatch(MatchPersona.GetLocalPersona(GameRole.Thief, 0), (_, answer) => match = answer);
        Stage.RunUntil(() => match.valid);
        return match with { personas = [.. match.personas!.OrderBy(seat => seat.index).Select(order.Outfit ?? (seat => seat))] };
    }

    public TestRound Play(RoundOrder? order = null)
    {
        Rehearsal.Start(order ?? Order());
        RunUntil(GameState.Play);
        return this;
    }

    /// <summary>A round in play in which nobody moves or shoots: the thieves stand ten metres apart on free ground.</summary>
    public TestRound PlayStill(RoundOrder? order = null)
    {
        Play(order);
        Controller.sniper!.Enabled = false;
        foreach ((int i, Thief thief) in Thieves.Index())
        {
            thief.thiefController!.StopAllRoutines();
            thief.thiefController.SetAgentMode(AgentMode.Disabled);
            thief.thiefController.Enabled = false;
            thief.speed = default;
            thief.walkRunCurrent = thief.walkRunTarget = 0;
            thief.Object.Position = Spot(i);
        }
        Stage.Run(1);
        Assert.All(Thieves, (thief, i) => Assert.Equal(Spot(i), thief.Object.Position));
        return this;
    }

    public static Vector3 Spot(int index) => new(index * 10 - 15, 0, 14);

    public NetworkController Connect(IRoomTransport wire, bool offline = false)
    {
        RealtimeNetwork.Transport = wire;
        var network = NetworkController.FindOrCreate();
        network.Connect(offline);
        Stage.RunUntil(() => network.connectionState == NetworkConnectionState.ConnectedAndReady);
        return network;
    }

    /// <summary>This peer becomes the master of a room in which the other end of the wire has the first thief's seat.</summary>
    public void Join(IRoomTransport wire, Action? beforeLoading = null, string level = GreyLevel.Name)
    {
        NetworkController network = Connect(wire);
        network.JoinOrCreateRoom("match", 5, true, null);
        Stage.RunUntil(() => network.inRoom);

        MatchResponse match = AskForLineUp(Order(GameRole.Thief));
        match.personas[0] = match.personas[0] with { publicID = "guest", cookie = 7, ai = false, botDef = null };
        Matchmaking.PresentTicket(match.personas[1]);
        Assert.True(GamePlayer.AssemblePlayerList(match));
        Matchmaking.matchScene = level;
        beforeLoading?.Invoke();
        network.LoadAdditiveScenes([
            new(SceneDesc.SPLASH, SceneType.Splash),
            new(SceneDesc.THIEF_HUD, SceneType.HUD),
            new(level, SceneType.Main),
        ]);
    }

    public void RunUntil(GameState state, float seconds = 200) =>
        Stage.RunUntil(() => Controller != null && Controller.state >= state, seconds);

    public RoundResult Finish()
    {
        Stage.RunUntil(() => Rehearsal.Current == null, 300);
        Stage.Step();
        return Rehearsal.LastResult!;
    }

    public SceneObject Spawn(SceneObject template, Vector3 position, SpawnBlock block)
    {
        using (block.Apply())
            return Vq8.ObjectPoolAux.InstantiatePooled(Controller, template, position, Quaternion.Identity);
    }
}
