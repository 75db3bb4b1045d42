/*
 * Starts the game's data against the built-in server with a tuning file in place, and checks that
 * the tuned number reaches the constants. The file is written before the connection is installed,
 * and StartUp.Run does the loading.
 */
using Content.Services;
using Server;
using Vq8;

namespace Heist.Tests;

public sealed class StartUpTests
{
    [Fact]
    public void TheStartMakesThePlayerAndLoadsTheTablesThroughTheServersTuning()
    {
        Recipes.RegisterAll(typeof(ServiceTemplates).Assembly);
        using var stage = new TestStage();
        AtomicFile.Write(BuiltInConnection.Settings.TuningFile, """{"thief_defaults":{"index":"index","rows":{"3":{"value":"0.25"}}}}"""u8);
        BuiltInConnection.Install();

        stage.Add().Add<MeasureFPS>().StartRoutine(StartUp.Run());
        stage.RunUntil(() => PlayerProfile.initialized, seconds: 0.5f);

        Assert.Equal(("1000001", 0.25f, true), (Dataset.userUniqueId, Constants.Thief.defaultWalkSpeed, PlayerProfile.initialized));
        // StartUp.Run has already taken the change with clear: true, so none is left to report.
        Assert.False(Meta.Instance!.SyncDirtyTuning(clear: false));
        PlayerProfile.instance.CheckOutGadgets("1000001:5", new GamePlayer(new MatchPersona { role = GameRole.Thief }, 1, default));
        stage.Run(1);
    }
}
