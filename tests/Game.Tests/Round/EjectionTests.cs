using Content.Services;
using Server;

namespace Heist.Tests;

public sealed class EjectionTests
{
    [Fact]
    public void MaintenanceEndsARoundAtOnceAsANetworkError()
    {
        Recipes.RegisterAll(typeof(ServiceTemplates).Assembly);
        using var stage = new TestStage();
        BuiltInConnection.Install();
        stage.Add().Add<MeasureFPS>().StartRoutine(StartUp.Run());
        stage.RunUntil(() => PlayerProfile.initialized);
        SoloMatch.Start(TestRound.Order(GameRole.Sniper));
        stage.RunUntil(() => GameController.instance != null && GameController.instance.state == GameState.Play);

        Meta.Instance!.Messenger.maintenance = true;
        stage.RunUntil(() => SoloMatch.current == null, seconds: 0.5f);
        Assert.Equal(FE.Noteable.RoundNetworkError, FE.Director.entryEvent);
    }
}
