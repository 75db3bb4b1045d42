/*
 * Opens the showcase content in its own object and stands on the shared popup stack while shown.
 * Hide is also handed to the content as a callback.
 */
namespace CorvaneVantorSDK;

/// <summary>A game's own frame around the SDK's showcase content.</summary>
public class CustomSampleCampaignShowcasePopup : Component
{
    public VantorCampaignShowcasePopupContent _content = null!;

    public void Show(List<VantorCampaignShowcaseData> campaignShowcase)
    {
        Object.Active = true;
        // Push adds without checking and Remove takes out a single entry, so a second Show must
        // not push again.
        if (!VantorPopups.Contains(this))
            VantorPopups.Push(this);
        _content.Configure(new VantorCampaignShowcasePopupContentData(campaignShowcase, Hide));
    }

    public void Hide()
    {
        _content.Release();
        VantorPopups.Remove(this);
        Object.Active = false;
    }
}
