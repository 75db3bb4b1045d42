using Heist;
using Vq8;

namespace Server;

/// <summary>
/// For the command line, tests and benches: tells the built-in server what bots to hand out, opens the level through
/// <see cref="PIERole"/>, and keeps the round's result.
/// </summary>
public static class Rehearsal
{
    static Rehearsal() => World.ShuttingDown += () => (Current, LastResult) = (null, null);

    /// <summary>The round that is being loaded or played.</summary>
    public static RoundOrder? Current { get; private set; }

    public static RoundResult? LastResult { get; private set; }

    /// <summary>Only tells the server, for a caller who makes his own room.</summary>
    public static void Arrange(RoundOrder order)
    {
        (Current, LastResult) = (order, null);
        if (ServerMessenger.connectionFactory is null)
            BuiltInConnection.Install(PracticePlayer.Fixture);
    }

    /// <summary>Does nothing while a round is under way.</summary>
    public static void Start(RoundOrder order)
    {
        if (Current is not null)
            return;
        Arrange(order);
        if (!order.ReturnsToFrontEnd)
            Scenes.Substitute(GameController.FRONT_END_SCENE, static _ => { });

        GamePlayer.players.Clear();
        PIERole.Open(order.Level, order.Role == GameRole.Sniper ? GameRole.Sniper : GameRole.Thief);
        var network = NetworkController.FindOrCreate();
        network.StartRoutine(Follow(network, order));
    }

    private static IEnumerator Follow(NetworkController network, RoundOrder order)
    {
        yield return Wait.Until(() => GamePlayer.players.Count > 0);
        foreach (GamePlayer seat in GamePlayer.players)
            seat.persona = order.Outfit?.Invoke(seat.persona) ?? seat.persona;

        yield return Wait.Until(() => GameController.instance.Live()?.state >= GameState.Raze);
        LastResult = RoundResult.Of(GameController.instance);
        yield return Wait.Until(() => network.thisLevel == GameController.FRONT_END_SCENE);
        Current = null;
    }
}
