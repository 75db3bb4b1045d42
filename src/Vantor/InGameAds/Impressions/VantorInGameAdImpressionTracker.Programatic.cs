using LogFlags = CorvaneVantorSDK.VantorInGameAdImpressionTrackerLogFlags;

namespace CorvaneVantorSDK;

// An ad with impression addresses of its own is sold view by view: once it has been seen, the next one is asked for.
public sealed partial class VantorInGameAdImpressionTracker
{
    private const double ReRequestAfterSeconds = 1;

    private bool isReloadingProgramaticAdsCooledDown = true;
    private float next_request_cooldown = 30;

    public delegate void ReRequestProgramaticAds(
        string userId,
        string[] textureIds,
        VantorInGameAdLoader.OnLoadInGameAdsCompleted onCompleted
    );

    public static event ReRequestProgramaticAds? OnReRequestProgramaticAds;

    private void HandleProgramaticAd(double secondsSeen)
    {
        if (ActiveAdAsset is not VantorInGameAdAssetDataInternal asset || asset.GetImpressionURLs().Count == 0)
            return;

        ImpressionDependencies dependencies = GetImpressionDependencies();
        if (secondsSeen >= ReRequestAfterSeconds && dependencies.IsValid && isReloadingProgramaticAdsCooledDown)
            TriggerReRequestProgramaticAds(dependencies.UserId, asset.displayDurationSeconds);
    }

    private void TriggerReRequestProgramaticAds(string userId, float coolDownTime)
    {
        string textureId = TextureId ?? "";
        isReloadingProgramaticAdsCooledDown = false;
        OnReRequestProgramaticAds?.Invoke(userId, [textureId], OnReRequestCompleted);
        next_request_cooldown = coolDownTime;
        if (GlobalLogFlags != LogFlags.None)
            Report("#096CB5", $"Re-Requesting programatic ads for Texture IDs: {textureId} ");
    }

    private void OnReRequestCompleted(string? userId, bool success)
    {
        // On an object that was switched off meanwhile no routine can run, and nobody has seen the ad since.
        if (Object.ActiveInWorld)
            StartRoutine(CoolDown());
        else
            isReloadingProgramaticAdsCooledDown = true;
    }

    private IEnumerator CoolDown()
    {
        yield return Wait.Seconds(next_request_cooldown);
        isReloadingProgramaticAdsCooledDown = true;
    }
}
