/*
 * Calls the simulated backend's requests directly and reads the tasks they return. With
 * DelaySeconds at 0 a task is already complete when the call returns, so Now can unwrap it at
 * once; the test of overlapping requests sets a delay and steps the stage instead. Offered and
 * News boil an answer down to values that are easy to compare. Claims, offers and settings live in
 * the one backend, so the order of calls within a test decides the results.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;
using static CorvaneVantorSDK.VantorConnect.VantorConnectResponseCode;

namespace Heist.Tests;

public sealed class LocalTestBackendTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly VantorLocalTestAPI backend = new() { DelaySeconds = 0 };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void CampaignsStayOnOfferUntilClaimed()
    {
        // An empty user ID makes the backend invent one of 32 hex digits, and the later calls must
        // use that ID to reach the same user.
        VantorAPIRequestCampaignsResult first = Now(backend.RequestCampaigns("")).Data!;
        Assert.Matches("^[0-9a-f]{32}$", first.UserId);
        Assert.Equal(IUserDoesNotExist, Now(backend.RequestCampaignHistory(first.UserId)).ResponseCode);

        // Index 2 is TestCampaign_3. The claim takes it off the offer, which is filled up to five
        // again with number 6.
        Now(backend.ClaimCampaignPrize(first.UserId, first.Campaigns[2]));
        Assert.Equal("1 2 4 5 6", Offered(first.UserId));
        // Numbers run on across users: 6 was the last one given out, so a new user gets 7 to 11.
        Assert.Equal("7 8 9 10 11", Offered("other"));
        Assert.Equal("TestCampaign_3", Assert.Single(Now(backend.RequestCampaignHistory(first.UserId)).Data!).id);

        backend.RequestCampaignsCampaignCount = 2;
        Now(backend.ClearRewards(first.UserId));
        Assert.Equal("1 2", Offered(first.UserId));
        Assert.Equal(IUserDoesNotExist, Now(backend.RequestCampaignHistory(first.UserId)).ResponseCode);

        // A negative count is answered as no campaigns, even for a user who had five on offer
        // before.
        backend.RequestCampaignsCampaignCount = -2;
        Assert.Equal(INoCampaigns, Now(backend.RequestCampaign("other")).ResponseCode);
    }

    [Fact]
    public void EveryMadeUpPrizeCanBeRedeemedAndItsCoinsPaidOnce()
    {
        backend.RequestCampaignsCampaignCount = 40;
        // The copy lets the loop claim while it walks, even if a claim changes the list it came
        // from.
        foreach (VantorCampaign campaign in Now(backend.RequestCampaigns("u")).Data!.Campaigns.ToArray())
        {
            VantorCampaignReward reward = Now(backend.ClaimCampaignPrize("u", campaign)).Data!;
            Assert.InRange(Clock.UtcNow.Ticks, campaign.start, campaign.end);
            Assert.NotEqual(VantorRedemptionDisplayFlags.None, reward.redemptionDisplayFlags);
            // A code method needs four groups such as AB12-CD34-EF56-7890. Other methods must have
            // no code, and null passes as the empty text.
            Assert.Matches(
                RedemptionUtils.IsCodeRedemptionMethod(reward.redemptionMethod) ? "^[0-9A-Z]{4}(-[0-9A-Z]{4}){3}$" : "^$",
                reward.redemptionCode ?? ""
            );
        }

        List<VantorCampaignHistory> history = Now(backend.RequestCampaignHistory("u")).Data!;
        string[] withCoins = [.. history.Where(entry => entry.inGameRewardForRedemption != null).Select(entry => entry.id!)];
        Assert.NotEmpty(withCoins);
        // A filter that matches nothing must also leave the coins unclaimable, which the next
        // assertion checks before the unfiltered request below releases them.
        Assert.Empty(News(VantorNotificationType.UNKNOWN));
        Assert.DoesNotContain(history, entry => entry.inGameRewardForRedemptionClaimable);

        Assert.Equal(withCoins.Select(id => $"{id}_RewardNotification"), News().Select(each => each.id));
        // The history was fetched before the news, so its entries must be the backend's own
        // objects for the change to show here.
        Assert.Equal(withCoins, history.Where(entry => entry.inGameRewardForRedemptionClaimable).Select(entry => entry.id));
        Now(backend.ClaimInGameRewards("u", [.. withCoins, "unknown"]));
        Assert.Empty(News());
    }

    /// <summary>
    /// The first three rows each break one requirement, and a blank address counts as invalid. The
    /// last row breaks none and so gets as far as the network.
    /// </summary>
    [Theory]
    [InlineData("", "c1", "a@b.c", EInvalidUserId)]
    [InlineData("u", "c2", "a@b.c", EInvalidCampaignId)]
    [InlineData("u", "c1", " ", EInvalidEmailAddress)]
    [InlineData("u", "c1", "a@b.c", ENetworkError)]
    public void RequirementsComeBeforeTheNetworkAndNoLineHoldsTheAddress(
        string user,
        string campaign,
        string address,
        VantorConnectResponseCode code
    )
    {
        // The prize has to be claimed before the error probability becomes 1, or this claim would
        // fail as well.
        Now(backend.ClaimCampaignPrize("u", FacadeRig.Campaign()));
        backend.NetworkErrorProbability = 1;
        backend.LogFlags = VantorLocalTestAPILogFlags.Everything;

        Assert.Equal(code, Now(backend.RequestRedemptionEmail(user, campaign, address)).ResponseCode);
        Assert.Single(stage.TakeErrors());
        Assert.DoesNotContain(stage.Lines, line => line.Contains("a@b.c"));
    }

    [Fact]
    public void OnlySingleRequestsRefuseEachOtherDuringTheDelay()
    {
        backend.DelaySeconds = VantorLocalTestAPI.DefaultDelaySeconds;
        Task<VantorAPIResponse<string>> first = backend.RequestQRCode("u", FacadeRig.Reward(), true);
        Task<VantorAPIResponse<VantorAPIRequestInGameAdsResult>> ads = backend.RequestInGameAds(
            null,
            VantorInGameAdType.Server,
            ["TestLandscape"]
        );
        // The refusal comes back complete, without the delay, because the QR code request is still
        // running. The ads request above was let through beside it.
        Assert.Equal(
            "Cannot perform ClearRewards(userId=<null>). Another request in progress. Try again later.",
            Now(backend.ClearRewards(null)).Message
        );

        // The answer must still be pending after 0.1 and be there after 0.2 in all.
        stage.Run(0.1f);
        Assert.False(first.IsCompleted);
        stage.Run(0.1f);
        Assert.Equal(370, PNGUtils.CreateTextureFromBase64PNG(Now(first).Data)!.Width);
        Assert.Equal(new IntRect(0, 0, 960, 540), Assert.Single(Assert.Single(Now(ads).Data!.TextureInfos).surfaces!).textureRegion);
        Assert.False(backend.SingleRequestOngoing);
    }

    /// <summary>
    /// Result on an unfinished task would block the very thread that has to step the stage, so an
    /// unfinished task fails here first.
    /// </summary>
    private static T Now<T>(Task<T> answer)
    {
        Assert.True(answer.IsCompleted);
        return answer.Result;
    }

    /// <summary>
    /// TestCampaign_3 becomes "3".
    /// </summary>
    private string Offered(string? user) =>
        string.Join(' ', Now(backend.RequestCampaigns(user)).Data!.Campaigns.Select(each => each.id.Split('_')[1]));

    private List<VantorNotificationData> News(params VantorNotificationType[] filter) =>
        Now(backend.RequestNotifications("u", filter, VantorAPIRequestType.Single)).Data!;
}
