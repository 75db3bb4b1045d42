/*
 * Shows the terms it is given and keeps the id for the release event, until the next Configure
 * replaces it.
 */
namespace CorvaneVantorSDK;

public class VantorTermsAndConditionsPopupContent : VantorPopupContentBase<VantorTermsAndConditionsPopupContentData>
{
    public Label? _termsAndConditionsText;

    private string? _id;

    public override void Configure(VantorTermsAndConditionsPopupContentData data)
    {
        base.Configure(data);
        _id = data.Id;
        _termsAndConditionsText.Live()?.Text = data.TermsAndConditions ?? "";
    }

    /// <summary>
    /// The id may be a prize's instead of a campaign's; both are reported through the same
    /// parameter.
    /// </summary>
    protected override VantorEvent CreateConfigureEvent(VantorTermsAndConditionsPopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorTermsAndConditionsPopup)).AddCampaignIdsParameter([data.Id]);

    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorTermsAndConditionsPopup)).AddCampaignIdsParameter([_id]);
}
