/*
 * One row of the campaign selection. It holds the whole list and its own position because the
 * select callback receives both. The listener is added once, in OnCreate, and reads the fields at
 * the press, so a row that is configured again reports its latest campaign.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignSelectionItem : VantorUIListItem<VantorCampaignSelectionItemData>
{
    public VantorButton? _selectButton;
    public VantorMediaViewBase? _mediaView;
    public Label? _campaignNameText;
    public VantorInGameRewardViewBase? _inGameRewardView;

    private IReadOnlyList<VantorCampaign> _campaigns = [];
    private int _campaignIndex = -1;
    private Action<IReadOnlyList<VantorCampaign>, int>? _onSelect;

    public override void Configure(int index, VantorCampaignSelectionItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        // The checks come before any field is set, so bad data leaves the earlier values in place.
        // With three campaigns, 0 to 2 pass and 3 throws.
        if (data.Campaigns == null)
            throw new ArgumentException("Campaigns is null.");
        if (data.CampaignIndex < 0 || data.CampaignIndex >= data.Campaigns.Count)
            throw new ArgumentOutOfRangeException(null, "CampaignIndex is out of range.");
        _campaigns = data.Campaigns;
        _campaignIndex = data.CampaignIndex;
        _onSelect = data.OnSelect;

        VantorCampaign campaign = _campaigns[_campaignIndex];
        _mediaView.Live()?.Configure(campaign);
        _campaignNameText.Live()?.Text = campaign.campaignName ?? "";
        _inGameRewardView.Live()?.ShowIfAny(campaign.inGameRewardForRedemption);
    }

    public override void Release()
    {
        _mediaView.Live()?.Release();
        _inGameRewardView.Live()?.Release();
    }

    protected override void OnCreate() => _selectButton.Live()?.onClick.Add(() => _onSelect?.Invoke(_campaigns, _campaignIndex));
}
