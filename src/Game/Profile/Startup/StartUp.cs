namespace Heist;

/// <summary>Opens the link to the server and loads the game's data through the server's tuning.</summary>
public static class StartUp
{
    public const string SERVICES_TEMPLATE = "Services";

    // A server that is slower than this is not waited for: its tuning is taken at the next return to the front end.
    private const float LONGEST_WAIT = 3;

    /// <summary>A routine for every return to the front end: it makes what is missing, and reloads the data if the tuning has changed.</summary>
    public static IEnumerator Run()
    {
        if (Meta.Instance == null)
            Keep(SERVICES_TEMPLATE);
        if (TextBible.instance == null)
            Keep("TextBible");
        if (GameData.Instance == null && !PlayerProfile.initialized)
            Keep("GameData");

        // The catalogue picks its promotions and events by the server's clock, which the first reply sets.
        Meta meta = Meta.Instance!;
        for (float giveUp = Clock.RealTime + LONGEST_WAIT; !HasHeardFromServer(meta) && Clock.RealTime < giveUp; )
            yield return null;

        bool tuningChanged = meta.SyncDirtyTuning(clear: true);
        GameData.Instance.Live()?.Initialise(force: tuningChanged);
        while (GameData.Instance != null && !GameData.Instance.Ready)
            yield return null;
        while (!PlayerProfile.initialized)
            yield return null;
    }

    private static bool HasHeardFromServer(Meta meta) =>
        meta.Started && meta.tuningData!.lastSync != 0 && meta.FindDataSet(Meta.USER_DATA).lastSync != 0;

    private static void Keep(string template) => Resources.Load<SceneObject>(template)!.Clone().KeepAcrossScenes();
}
