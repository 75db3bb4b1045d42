/*
 * Requests the showcase behind a loading indicator and leads the reply to one of four ends: the
 * error popup, a log line for an empty list, a log line when everything in it was seen before, or
 * the showcase popup.
 */
using L10n;

namespace CorvaneVantorSDK;

/// <summary>Shows how a game draws the showcase and the errors with popups of its own.</summary>
public class CustomSampleDirector : Component
{
    public CustomSampleCampaignShowcasePopup _campaignShowcasePopup = null!;
    public CustomSampleErrorPopup _errorPopup = null!;
    public SceneObject _loadingIndicator = null!;

    public void OnCampaignShowcase()
    {
        _loadingIndicator.Active = true;
        VantorConnect.instance.RequestCampaignShowcase(OnShowcaseCompleted, "");
    }

    public void OnResetSeenItems() => VantorSeenItems.ClearAndSaveToDisk();

    private void OnShowcaseCompleted(List<VantorCampaignShowcaseData>? showcase, VantorConnectResponseCode code, string message)
    {
        // The reply can come after this component was destroyed, for instance by a change of
        // scene, and its objects must not be touched then.
        if (!IsAlive)
            return;
        _loadingIndicator.Active = false;
        if (code != VantorConnectResponseCode.IOk)
            _errorPopup.Show(TextBible.GetResponseCodeTranslation(code));
        else if (showcase is null or [])
            Log.Info("0 showcase campaigns.");
        else if (VantorSeenItems.HaveAllShowcaseCampaignsBeenSeen(showcase))
            Log.Info("All showcase campaigns have been seen previously.");
        else
            _campaignShowcasePopup.Show(showcase);
    }
}
