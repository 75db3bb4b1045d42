/*
 * Brings up the services on a test stage: the constructor registers the recipes and makes the
 * stage, then Start writes any tuning, installs the connection and runs StartUp.Run until profile
 * and analytics are ready. User needs the Meta instance that this start makes.
 */
using System.Text.Json.Nodes;
using Content.Services;
using Server;
using Vq8;

namespace Heist.Tests;

/// <summary>The game's services, started against the built-in server, without a screen.</summary>
internal sealed class ServicesRig : IDisposable
{
    public ServicesRig(string? folder = null)
    {
        Recipes.RegisterAll(typeof(ServiceTemplates).Assembly);
        Stage = new TestStage(folder: folder);
    }

    public TestStage Stage { get; }

    public static Dataset User => Meta.Instance!.FindDataSet(Meta.USER_DATA);

    public ServicesRig Start(string? tuning = null, float seconds = 2)
    {
        if (tuning != null)
            AtomicFile.Write(BuiltInConnection.Settings.TuningFile, System.Text.Encoding.UTF8.GetBytes(tuning));
        BuiltInConnection.Install();
        Stage.Add().Add<MeasureFPS>().StartRoutine(StartUp.Run());
        Stage.RunUntil(() => PlayerProfile.initialized && MetaAnalytics.Ready, seconds);
        Stage.Run(0.5f);
        return this;
    }

    public List<JsonNode> Events()
    {
        // Flushed first, so that events still held back are in the file when its lines are parsed.
        AnalyticsClient.Flush();
        return [.. File.ReadLines(AnalyticsClient.FilePath).Select(line => JsonNode.Parse(line)!)];
    }

    public void Dispose() => Stage.Dispose();
}
