namespace CorvaneVantorSDK;

/// <summary>Stands in: it keeps which backend was chosen, and speaks to none.</summary>
public sealed class VantorConnect
{
    public VantorEnvironment environment;

    public delegate void OnClaimCampaignCompleted(VantorCampaignReward? reward, VantorConnectResponseCode responseCode, string? message);

    public enum VantorEnvironment
    {
        Test,
        Production,
        LocalTest,
    }

    public static VantorConnect instance { get; } = new();
}
