using Vq8;

namespace Heist.Tests;

/// <summary>The services and the game's data without a front end, for tests of what lies beneath it.</summary>
internal static class StartUp
{
    /// <summary>Makes what is missing, and reloads the data if the tuning has changed.</summary>
    public static IEnumerator Run()
    {
        if (Meta.Instance == null)
        {
            foreach (string template in (string[])["Services", "TextBible", "GameData"])
                Resources.Load<SceneObject>(template)!.Clone().KeepAcrossScenes();
        }

        Meta meta = Meta.Instance!;
        yield return Wait.Until(() => meta.Started && meta.tuningData!.lastSync != 0 && meta.FindDataSet(Meta.USER_DATA).lastSync != 0);
        GameData.Instance!.Initialise(force: meta.SyncDirtyTuning(clear: true));
        yield return Wait.Until(() => GameData.Instance.Ready && PlayerProfile.initialized);
    }
}
