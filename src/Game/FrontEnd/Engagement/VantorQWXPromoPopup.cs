using CorvaneVantorSDK;

namespace FE;

/// <summary>Stands in: the showcase of the sponsors' campaigns says that it is not open yet, and is never counted as shown.</summary>
public sealed class VantorQWXPromoPopup : Component
{
    public static int timesShownThisSession => 0;

    public void Show(List<VantorCampaignShowcaseData> campaignShowcaseData, Action? onClosed, Action? onAccept) =>
        Core.instance.ShowNotOpenYet(onClosed);
}
