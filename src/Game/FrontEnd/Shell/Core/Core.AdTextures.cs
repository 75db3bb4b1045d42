/*
 * Fetches the sponsors' textures for a scene and tells whoever waits when the round may go on.
 * VantorHandleTextureProcessing gathers the callbacks and starts a single coroutine, which calls
 * LoadInGameAds and looks at a flag once a frame until the load has answered or the time is up.
 * Both outcomes, and a faulty material setup, end in OnProcessingDone, which resets the run and
 * answers all who wait. The static list holds what the SDK has delivered, and is emptied before
 * the next load.
 */
using CorvaneVantorSDK;

namespace FE;

// Before a level loads, its billboards wait a while for their sponsors' pictures. They find them by themselves, through the SDK.
public sealed partial class Core
{
    /// <summary>They outlive the front end, which the round's first scene replaces.</summary>
    private static readonly List<VantorInGameAdTextures> InGameAdTextures = [];

    public VantorMaterialSetup[]? vantorMaterials;
    public float vantorDownloadTimeOut = 10;
    public bool RequestTestAds;

    private Action<VantorProcessingResult>? vantorDownloadAndProcessDoneCb;
    private float vantorDownloadStartTime;
    private bool downloadingVantorTexturesDone;
    /// <summary>
    /// Belongs to the SDK request, not to the run: after a timeout it stays true until the SDK
    /// answers.
    /// </summary>
    private bool _loading;

    public enum VantorProcessingResult
    {
        Done,
        TimeOut,
        IncorrectSetup,
    }

    public bool isProcessing { get; private set; }

    public bool IsProcessingVantorTextures => isProcessing;

    public static void AddInGameAdTextures(VantorInGameAdTextures inGameAdTextures) => InGameAdTextures.Add(inGameAdTextures);

    public static void DestroyInGameAdTextures()
    {
        InGameAdTextures.ForEach(VantorInGameAds.DestroyInGameAdTextures);
        InGameAdTextures.Clear();
    }

    public static string[]? GetTextureGroupIdsForScene(string sceneName) => Constants.GetMapInfo(sceneName)?.brandedTextureIdGroups;

    /// <summary>Every caller is answered once. One who comes during a run shares its result.</summary>
    public void VantorHandleTextureProcessing(string sceneName, Action<VantorProcessingResult> doneCB)
    {
        // Joined before the check, so that a caller who comes during a run is in the list when
        // OnProcessingDone reads it.
        vantorDownloadAndProcessDoneCb += doneCB;
        if (isProcessing)
            return;

        if (IsMaterialTextureSetupCorrect())
            StartRoutine(DownloadAndProcessTextures(sceneName));
        else
            OnProcessingDone(VantorProcessingResult.IncorrectSetup);
    }

    public bool IsMaterialTextureSetupCorrect()
    {
        if (vantorMaterials is null or [])
        {
            Debug.LogError("No branded materials setup");
            return false;
        }

        // The first faulty entry, or -1 when none is. If the second of three setups lacks its
        // texture, flawed is 1 and the log names index 1; an entry that lacks both is reported for
        // its material.
        int flawed = Array.FindIndex(vantorMaterials, setup => setup._brandMaterial == null || setup._defaultTexture == null);
        if (flawed >= 0)
        {
            Debug.LogError(
                $"No {(vantorMaterials[flawed]._brandMaterial == null ? "material" : "default texture")} set for index {flawed}"
            );
        }

        return flawed < 0;
    }

    public void LoadInGameAds(string[]? textureIds, Action<bool>? onCompleted)
    {
        // The running load keeps its own callback; only the newcomer is told false, at once.
        if (_loading)
        {
            onCompleted?.Invoke(false);
            return;
        }

        _loading = true;
        DestroyInGameAdTextures();
        VantorInGameAdType adType = RequestTestAds ? VantorInGameAdType.LocalTest : VantorInGameAdType.Server;
        VantorInGameAds.LoadInGameAds(this, GetStoredVantorUserId(), adType, textureIds, AddInGameAdTextures, (_, error) =>
        {
            if (error != null)
                Debug.LogError(error);
            _loading = false;
            onCompleted?.Invoke(error == null);
        });
    }

    private IEnumerator DownloadAndProcessTextures(string sceneName)
    {
        isProcessing = true;
        vantorDownloadStartTime = Clock.Time;
        downloadingVantorTexturesDone = false;
        LoadInGameAds(GetTextureGroupIdsForScene(sceneName), _ => downloadingVantorTexturesDone = true);
        // With a limit of 10 and a start at 50, the wait ends in the first frame whose clock reads
        // 60 or more. A load that answers at once costs no frame.
        while (!downloadingVantorTexturesDone && Clock.Time - vantorDownloadStartTime < vantorDownloadTimeOut)
            yield return null;
        // Done means that the load has answered, with or without an error.
        OnProcessingDone(downloadingVantorTexturesDone ? VantorProcessingResult.Done : VantorProcessingResult.TimeOut);
    }

    private void OnProcessingDone(VantorProcessingResult result)
    {
        // Copied and cleared before the call, so that a callback may ask for another run without
        // its request being wiped.
        Action<VantorProcessingResult>? waiting = vantorDownloadAndProcessDoneCb;
        (isProcessing, vantorDownloadAndProcessDoneCb) = (false, null);
        waiting?.Invoke(result);
    }

    /// <summary>The run ends with this object, and a round's loader may still be waiting for it.</summary>
    private void AbandonTextureProcessing() => OnProcessingDone(VantorProcessingResult.TimeOut);

    /// <summary>A material that shows a sponsor, and what it shows without one.</summary>
    public sealed record VantorMaterialSetup(Material? _brandMaterial, Texture? _defaultTexture);
}
