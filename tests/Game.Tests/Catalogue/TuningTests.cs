/*
 * Runs the client against a game server in the same process and checks how published tuning
 * reaches the tables. Publish writes the tuning file and has the server load it; EnterFrontEnd
 * then plays the whole start-up, after which the client's Constants hold the tuned values. The
 * constructor registers the recipes, creates the server and makes new connections lead to it, so
 * all this is in place before a test starts up.
 */
using Content.Services;
using Server;

namespace Heist.Tests;

public sealed class TuningTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly GameServer server;

    public TuningTests()
    {
        Recipes.RegisterAll(typeof(ServiceTemplates).Assembly);
        server = new GameServer(BuiltInConnection.Settings);
        Vq8.ServerMessenger.connectionFactory = () => new BuiltInConnection(server);
    }

    /// <summary>
    /// Builds a new dictionary at each call, so a result kept by a test does not change with a
    /// later reload.
    /// </summary>
    private static Dictionary<string, int> Prices =>
        Constants.ProductBundles.ToDictionary(entry => entry.Key, entry => entry.Value.baseCost);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ANewTuningChangesOnePriceAndNothingElse()
    {
        EnterFrontEnd();
        Dictionary<string, int> expected = Prices;
        UpgradableRifle? rifle = PlayerProfile.instance.equippedRifle!.rifle;

        Publish("""{"product_bundles": {"index": "bundle_id", "rows": {"b_piggy": {"base_cost": "777"}}}}""");
        // Syncing alone must leave the prices as they were; they change only at the next start-up.
        stage.RunUntil(() => Meta.Instance!.SyncDirtyTuning(clear: false));
        Assert.Equal(expected, Prices);
        EnterFrontEnd();

        expected["b_piggy"] = 777;
        Assert.Equal(expected, Prices);
        Assert.Same(rifle, PlayerProfile.instance.equippedRifle!.rifle);
    }

    [Fact]
    public void ABadCellLosesItsValueAndItsNeighboursAreTuned()
    {
        // Index "pid|level" joins two columns into the row key, so "t_bush|1" means level 1. The
        // row's own "level" of 7 must not move it, as the gadget is looked up at level 1 below.
        Publish(
            """
            {"rifles": {"index": "pid", "rows": {"r_1": {"base zoom": "true", "base fire rate": "0.25", "available": "FALSE"}}},
             "thief_gadgets_2": {"index": "pid|level", "rows": {"t_bush|1": {"charges": "true", "duration": "99", "level": "7"}}},
             "inbox_text": {"index": "key", "rows": {"ADMIN": {"text": "Head Office"}}}}
            """
        );
        EnterFrontEnd();

        UpgradableRifle rifle = Constants.FindSniperRifle("r_1")!;
        GadgetData gadget = Constants.FindGadget("t_bush", 1)!;
        Assert.Equal((0, 0.25f, false), (rifle.baseZoom, rifle.baseFireRate, rifle.available));
        Assert.Equal((0, 99), (gadget.charges, gadget.duration));
        Assert.Equal("Head Office", Texts.Get("inbox_text", "ADMIN"));

        // The server has loaded the catalogue before, and a reload reads each rifle twice.
        Assert.Collection(
            stage.TakeErrors().DistinctBy(error => error.Split('\n')[0]),
            error => Assert.Contains("column 'charges': 'true' is not a number", error),
            error => Assert.Contains("Unexpected Single tuning value 'true'", error)
        );
    }

    private void Publish(string tables)
    {
        Directory.CreateDirectory(BuiltInConnection.Settings.Folder);
        File.WriteAllText(BuiltInConnection.Settings.TuningFile, tables);
        server.LoadTuning();
    }

    /// <summary>
    /// Start-up spans many frames, so it runs as a routine on a component while the stage steps
    /// until it is done.
    /// </summary>
    private void EnterFrontEnd()
    {
        Routine startUp = stage.Add().Add<MeasureFPS>().StartRoutine(StartUp.Run());
        stage.RunUntil(() => startUp.IsDone);
    }
}
