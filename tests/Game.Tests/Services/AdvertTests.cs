/*
 * Checks which AdState values the active adverts service reports, and in what order, as the
 * stage's clock runs forward. Start brings up the rig, creates the service and points three state
 * callbacks at one shared list, heard, which the tests compare at the end. A mediation fault is
 * set after Start and before the show call, but useSimulated must be set before Start, because
 * CreateService runs inside it.
 */
using Ads;

namespace Heist.Tests;

public sealed class AdvertTests : IDisposable
{
    private const string EverythingOn = """
        {"adsinterstitials":{"index":"id","rows":{"IS_EOR":{"active":"1"}}},"adsbanners":{"index":"id","rows":{"BA_DebugTest":{"active":"1"}}}}
        """;

    private readonly ServicesRig rig = new();
    private readonly List<AdState> heard = [];

    /// <summary>
    /// Read afresh on each use, so it follows whichever service CreateService has installed.
    /// </summary>
    private static IAdsService Adverts => Service.activeService;

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// The seconds bracket each change of state: a late reward closes the video between 7 and 8
    /// seconds after the show call, and one that never comes turns into Failed between 10 and 11.
    /// Capped and Unavailable fail without an Open.
    /// </summary>
    [Theory]
    [InlineData(AdMediation.Faults.None, 6, "Open Closed")]
    [InlineData(AdMediation.Faults.Late, 7, "Open")]
    [InlineData(AdMediation.Faults.Late, 8, "Open Closed")]
    [InlineData(AdMediation.Faults.Never, 10, "Open")]
    [InlineData(AdMediation.Faults.Never, 11, "Open Failed")]
    [InlineData(AdMediation.Faults.Failing, 0.1f, "Open Failed")]
    [InlineData(AdMediation.Faults.Capped, 0, "Failed")]
    [InlineData(AdMediation.Faults.Unavailable, 0, "Failed")]
    public void AVideoCountsAsClosedOnlyWithItsReward(AdMediation.Faults fault, float seconds, string states)
    {
        Start();
        AdMediation.Fault = fault;
        Adverts.ShowRewardedVideo(PlacementID.RV_Bags);
        rig.Stage.Run(seconds);
        Assert.Equal(states, string.Join(' ', heard));
    }

    [Fact]
    public void AVideoThatIsSkippedPaysNothingAndHasNoSayInTheNext()
    {
        Start();
        Adverts.ShowRewardedVideo(PlacementID.RV_Bags);
        rig.Stage.Run(7);
        Adverts.ShowRewardedVideo(PlacementID.RV_Bags);
        Scenes.Find<AdvertClip>()!.OnSkip();
        rig.Stage.Run(7);
        Adverts.ShowRewardedVideo(PlacementID.RV_Bags);
        Scenes.Find<AdvertClip>()!.OnSkip();
        // Two seconds are too few for the skipped video to report Failed, so its outcome is still
        // pending when the next one opens. The expected list has no Failed between the last two
        // Opens: the stale outcome is dropped.
        rig.Stage.Run(2);
        Adverts.ShowRewardedVideo(PlacementID.RV_Bags);
        rig.Stage.Run(7);
        Assert.Equal([AdState.Open, AdState.Closed, AdState.Open, AdState.Failed, AdState.Open, AdState.Open, AdState.Closed], heard);
    }

    [Fact]
    public void TuningSwitchesOnInterstitialsAndBanners()
    {
        Start(EverythingOn);
        Adverts.ShowInterstitial(PlacementID.IS_EOR);
        Adverts.LoadInterstitial();
        rig.Stage.Run(1);
        Adverts.ShowInterstitial(PlacementID.IS_EOR);
        rig.Stage.Run(7);
        Assert.Equal([AdState.Failed, AdState.InterstitialReady, AdState.Open, AdState.Closed], heard);
        Assert.False(Adverts.IsAdAvailable(AdType.Interstitial));

        Adverts.ShowBanner(PlacementID.BA_DebugTest, BannerPosition.Top);
        // Hiding another placement must leave this banner up, which the check two seconds later
        // confirms.
        Adverts.HideBanner("another");
        rig.Stage.Run(2);
        Assert.NotNull(Scenes.Find<AdvertBanner>());
        Adverts.HideBanner(PlacementID.BA_DebugTest);
        rig.Stage.Run(2);
        Assert.Null(Scenes.Find<AdvertBanner>());
    }

    [Fact]
    public void TheSimulatedServiceShowsNothingAndOneOfferwallAtATime()
    {
        AdsService.useSimulated = true;
        Start();
        Adverts.ShowOfferwall(PlacementID.OfferWallGoldStore);
        // Refused while the first wall is up: it logs an error and adds no state, so the four
        // states below come from the first and third calls.
        Adverts.ShowOfferwall(PlacementID.OfferWallCashStore);
        Assert.Contains("AdsServiceEditor: already showing an offerwall", Assert.Single(rig.Stage.TakeErrors()));
        rig.Stage.Step(3);
        ((AdsServiceEditor)Adverts).debugAdShowFailure = true;
        Adverts.ShowOfferwall(PlacementID.OfferWallCashStore);
        Assert.Equal([AdState.Open, AdState.Closed, AdState.Open, AdState.Failed], heard);
        Assert.Null(Scenes.Find<OfferWall>());
    }

    private void Start(string? tuning = null)
    {
        rig.Start(tuning);
        AdsService.CreateService();
        Adverts.OnRewardedVideoStateChanged =
            Adverts.OnInterstitialStateChanged =
            Adverts.OnOfferwallStateChanged =
                (state, _) => heard.Add(state);
    }
}
