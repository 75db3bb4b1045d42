using Content.Round;

namespace Heist.Tests;

/// <summary>A round on the grey level, in a world of its own.</summary>
public sealed class TestRound : IDisposable
{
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

    public static RoundOrder Order(GameRole role = GameRole.None, int seed = 1) =>
        new(GreyLevel.Name, role, BotStrength.Normal) { Seed = seed };

    public static MatchPersona Unarmed(MatchPersona persona) => persona with { gadgetInfo = MatchPersona.Carrying([]) };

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
        Rehearsal.Start(order ?? Order() with { Outfit = Unarmed });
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
