namespace FE;

// Before a level loads, its posters wait a while for their sponsors' pictures.
public sealed partial class Core
{
    public VantorMaterialSetup[] vantorMaterials = [];
    public float vantorDownloadTimeOut = 10;

    private Action<VantorProcessingResult>? vantorDownloadAndProcessDoneCb;
    private float vantorDownloadStartTime;
    private bool downloadingVantorTexturesDone;

    public enum VantorProcessingResult
    {
        Done,
        TimeOut,
        IncorrectSetup,
    }

    public bool isProcessing { get; private set; }

    /// <summary>Stands in: the engagement SDK loads no pictures for a round yet, so there are none to destroy after it.</summary>
    public static void DestroyInGameAdTextures() { }

    public void VantorHandleTextureProcessing(string sceneName, Action<VantorProcessingResult> doneCB)
    {
        if (isProcessing)
            return;
        if (vantorMaterials.Length == 0 || Array.Exists(vantorMaterials, setup => setup.material == null || setup.defaultTexture == null))
        {
            doneCB(VantorProcessingResult.IncorrectSetup);
            return;
        }
        vantorDownloadAndProcessDoneCb = doneCB;
        StartRoutine(DownloadAndProcessTextures(sceneName));
    }

    private IEnumerator DownloadAndProcessTextures(string sceneName)
    {
        isProcessing = true;
        vantorDownloadStartTime = Clock.Time;
        downloadingVantorTexturesDone = false;
        LoadInGameAds(GetTextureGroupIdsForScene(sceneName), _ => downloadingVantorTexturesDone = true);
        while (!downloadingVantorTexturesDone && Clock.Time - vantorDownloadStartTime < vantorDownloadTimeOut)
            yield return null;
        OnProcessingDone(downloadingVantorTexturesDone ? VantorProcessingResult.Done : VantorProcessingResult.TimeOut);
    }

    private void OnProcessingDone(VantorProcessingResult result)
    {
        isProcessing = false;
        vantorDownloadAndProcessDoneCb?.Invoke(result);
    }

    /// <summary>A material that shows a sponsor, and what it shows without one.</summary>
    public sealed record VantorMaterialSetup(Material? material, Texture? defaultTexture);
}
