/*
 * Plays three rounds, going from the hub through a game to the result screen and back, and checks
 * that the directors of earlier rounds can be collected. PlayRound returns a weak reference to the
 * director it started with.
 */
using FE;

namespace Heist.Tests;

public sealed class LoopTests
{
    [Fact]
    public void EachRoundLeadsToItsResultAndTheHubAndLeavesNoDirectorBehind()
    {
        using var front = new TestFrontEnd();

        WeakReference[] directors =
        [
            .. ((GameRole[])[GameRole.Thief, GameRole.Sniper, GameRole.Thief]).Select(role => PlayRound(front, role)),
        ];

        GC.Collect();
        Assert.Single(Scenes.FindAll<Director>(includeInactive: true));

        // Lists that are reused from frame to frame may still hold the last one.
        Assert.DoesNotContain(directors[..^1], director => director.IsAlive);
    }

    /// <summary>
    /// Kept apart from the test so that no local variable there holds a director alive. The
    /// reference is taken first, because after the round front.Director is another object.
    /// </summary>
    private static WeakReference PlayRound(TestFrontEnd front, GameRole role)
    {
        var director = new WeakReference(front.Director);
        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, true);
        front.Raise(role == GameRole.Thief ? Noteable.ThiefReady : Noteable.SniperReady);
        front.Stage.RunUntil(() => GameController.instance.Live()?.state == GameState.Play, seconds: 60);

        GameController.instance.QuitGame();
        // Director.instance may be missing or without a state while the front end loads, so both
        // are waited for.
        front.Stage.RunUntil(() => Director.instance.Live()?.feState != null, seconds: 30);
        Assert.Equal("end_of_round", front.State);
        front.Stage.Run(1);
        front.Raise(Noteable.ExitEOR);
        Assert.Equal(("enter_vault", false), (front.State, front.Director.IsFaded));
        return director;
    }
}
