/*
 * Runs a claim from press to answer: Claim marks the request button busy and asks the backend, and
 * OnClaimed frees the button and hands the result to the caller. Its object must carry both a
 * VantorButton and a VantorRequestButton, which OnCreate looks up, so Claim must come after that.
 */
namespace CorvaneVantorSDK;

/// <summary>Claims a prize, and keeps the request button of its object busy meanwhile.</summary>
public class VantorClaimButton : Component
{
    private VantorButton _button = null!;
    private VantorRequestButton _requestButton = null!;

    public VantorButton Button => _button;

    public virtual void Claim(string? userId, VantorCampaign? campaign, VantorConnect.OnClaimCampaignCompleted? onClaimed)
    {
        // Counts one request, which OnClaimed ends whatever the response code.
        _requestButton.StartRequest();
        VantorConnect.instance.ClaimCampaignPrize(userId, campaign, (reward, responseCode, message) =>
            OnClaimed(reward, responseCode, message, onClaimed)
        );
    }

    protected override void OnCreate()
    {
        _button = Object.Get<VantorButton>()!;
        _requestButton = Object.Get<VantorRequestButton>()!;
    }

    protected virtual void OnClaimed(
        VantorCampaignReward? reward,
        VantorConnectResponseCode responseCode,
        string message,
        VantorConnect.OnClaimCampaignCompleted? callback
    )
    {
        // The button may be gone when the answer comes; the caller is told even then.
        _requestButton.Live()?.EndRequest();
        callback?.Invoke(reward, responseCode, message);
    }
}
