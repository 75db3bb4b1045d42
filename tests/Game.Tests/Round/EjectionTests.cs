/*
 * Starts a rehearsed round as the sniper, turns on maintenance once play has begun, and expects
 * the round to be gone within half a second, with a network error as the menu's entry event.
 */
using Content.Services;

namespace Heist.Tests;

public sealed class EjectionTests
{
    [Fact]
    public void MaintenanceEndsARoundAtOnceAsANetworkError()
    {
        Recipes.RegisterAll(typeof(ServiceTemplates).Assembly);
        using var stage = new TestStage();
        Rehearsal.Start(TestRound.Order(GameRole.Sniper));
        stage.RunUntil(() => GameController.instance != null && GameController.instance.state == GameState.Play);

        Meta.Instance!.Messenger.maintenance = true;
        stage.RunUntil(() => Rehearsal.Current == null, seconds: 0.5f);
        Assert.Equal(FE.Noteable.RoundNetworkError, FE.Director.entryEvent);
    }
}
