/*
 * Keeps one scene-surviving object whose low-memory notices each add one to the client statistics;
 * FindOrCreate must have run before a notice can be counted.
 */
namespace Heist;

/// <summary>Receives the platform's low-memory notice, which is addressed to its object by name.</summary>
public sealed class Watchdog : Component
{
    public static Watchdog? instance;
    public static ClientStats? clientStats;

    public static void FindOrCreate(ClientStats stats)
    {
        if (instance != null)
            return;
        var owner = new SceneObject("@@ Watchdog");
        instance = owner.Add<Watchdog>();
        clientStats = stats;
        owner.Enter().KeepAcrossScenes();
    }

    public void OnMemoryWarning(string msg) => clientStats.Live()?.RecordStat(ClientStats.Stat.LowMemory, 1);

    /// <summary>
    /// Clearing both lets a later FindOrCreate build a new object.
    /// </summary>
    protected override void OnDestroy() => (instance, clientStats) = (null, null);
}
