/*
 * Tests the facade's requests, its redemption of codes and the analytics events it causes.
 * Requests end in the FacadeRig, where a test counts them, reads the last body and answers them by
 * hand. For analytics a test sets the static Service delegate to its own function, or to the
 * game's, and looks at what arrives there.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;
using static CorvaneVantorSDK.VantorConnect.VantorConnectResponseCode;
using static Heist.Tests.FacadeRig;

namespace Heist.Tests;

public sealed class FacadeTests : IDisposable
{
    private readonly FacadeRig rig = new();

    private VantorConnectInternal Facade => rig.Facade;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void TheFirstFacadeStays()
    {
        // The second facade must take its own object away within a step, leaving both instance
        // properties and the single event framework to the first.
        SceneObject second = rig.Stage.Add();
        second.Add<VantorConnectInternal>();
        rig.Stage.Step();

        Assert.True(second == null);
        Assert.Same(Facade, instance);
        Assert.Same(Facade, VantorConnectInternal.baseInstance);
        Assert.Single(VantorEvents.Frameworks);
    }

    [Fact]
    public void ABusyClientHandsOutTheListItKeptUntilAClaim()
    {
        (int? Count, VantorConnectResponseCode Code) last = default;
        // Overwrites last at each answer, so the assertions see only the newest one.
        void Ask() => Facade.RequestCampaigns("u", (list, _, code, _) => last = (list?.Count, code));

        Ask();
        rig.AnswerOk("[{}]");
        Facade.ClaimCampaignPrize("u", Campaign(), (_, _, _) => Ask());
        // The claim is still open, so this is refused at once with EBusyTryAgain, but it hands out
        // the one-entry list kept from the first answer.
        Ask();
        Assert.Equal((1, EBusyTryAgain), last);

        // A completion may make the next request at once.
        rig.AnswerOk("{'campaign_id':'c1'}");
        // List, claim, and the list request made inside the claim's callback. The claim has
        // dropped the kept list, so the next refusal carries null.
        Assert.Equal(3, rig.Sent.Count);
        Ask();
        Assert.Equal((null, EBusyTryAgain), last);

        // Ads are not held back by the open campaign request.
        Facade.RequestInGameAds("u", VantorInGameAdType.Server, null, null);
        Assert.Equal(4, rig.Sent.Count);
    }

    [Theory]
    [InlineData(null, ECampaignNull)]
    [InlineData(-1, ENoPrizes)]
    [InlineData(0, null)]
    public void AClaimIsJudgedBeforeItIsSent(int? ticksLeft, VantorConnectResponseCode? refusal)
    {
        VantorCampaign? campaign = ticksLeft == null ? null : Campaign();
        // With a null campaign the right side is not evaluated either, so the null ticksLeft does
        // no harm. A campaign ending exactly now may still be claimed, one tick earlier not; the
        // case of 0 needs the clock to stand still until the claim.
        campaign?.end = Clock.UtcNow.Ticks + ticksLeft!.Value;
        VantorConnectResponseCode? answered = null;
        Facade.ClaimCampaignPrize("u", campaign, (_, code, _) => answered = code);

        Assert.Equal(refusal, answered);
        Assert.Equal(refusal == null ? 1 : 0, rig.Sent.Count);
    }

    [Fact]
    public void CountryAndLanguageHoldForLaterRequests()
    {
        Facade.language = "fr";
        // The rig's texts have only the columns en and fr, so "xx" logs an error and leaves "fr"
        // in force.
        Facade.language = "xx";
        Assert.Single(rig.Stage.TakeErrors());
        // The country is given to the showcase request alone, yet the ad request after it must
        // carry it. The null in the second round must clear "DE" again.
        foreach (string? country in (string?[])["DE", null])
        {
            Facade.RequestCampaignShowcase(null, country);
            Facade.RequestInGameAds("u", VantorInGameAdType.Server, null, null);
            Assert.Equal((country, "fr"), (rig.LastBody.Text("country"), rig.LastBody.Text("language")));
        }
    }

    [Theory]
    [InlineData(true, VantorLocalTestAPI.TestQRCode)]
    [InlineData(false, null)]
    public void AQRCodeThatWasAskedForIsKept(bool generate, string? kept)
    {
        VantorCampaignReward reward = Reward("{'campaign_id':'c1','redemption_code':'X1'}");
        // The answer is the same in both cases; only the generate flag decides whether the code
        // goes into the cache, under this user and reward.
        Facade.RequestQRCode("u", reward, generate, null);
        rig.AnswerOk($"{{'png_code':'{VantorLocalTestAPI.TestQRCode}'}}");
        Assert.Equal(kept, Facade.assetCache.GetQRCode("u", reward));
    }

    /// <summary>
    /// Only http and https addresses are opened. The code is copied even when the address is
    /// refused, and one event is reported each time, with a RedemptionCode only if there is a code.
    /// </summary>
    [Theory]
    [InlineData("'redemption_url':'https://shop.example/a','redemption_code':'X1'", "X1", true)]
    [InlineData("'redemption_url':'http://shop.example/a'", "", true)]
    [InlineData("'redemption_url':'file:///bin/sh','redemption_code':'X1'", "X1", false)]
    [InlineData("'redemption_url':'mailto:a@b.c'", "", false)]
    [InlineData("", "", false)]
    public void RedeemingCopiesTheCodeAndOpensOnlyWebPages(string reward, string clipboard, bool opens)
    {
        List<(string, bool)> reported = [];
        VantorAttributionEventFramework.Service = (name, values) => reported.Add((name, values!.ContainsKey("RedemptionCode")));
        Facade.RedeemPrizeCode(Reward($"{{{reward}}}"));

        Assert.Equal(clipboard, Shell.Clipboard);
        Assert.Equal([("VantorOpenUrl", clipboard != "")], reported);
        Assert.Equal(opens, rig.Stage.Host.LastOpenedAddress != null);
    }

    [Fact]
    public void AnEventReachesAnalyticsFlatWithItsPopups()
    {
        IReadOnlyDictionary<string, object?>? sent = null;
        VantorAttributionEventFramework.Service = (_, values) => sent = values;
        VantorPopups.Push(Facade);
        VantorPopups.Push(L10n.TextBible.instance!);
        // The text of 601 characters must arrive as 500, ending in "?". The two equal ids stay a
        // list of two, with their count as IntegerValue, and the context names the popups in the
        // order they were pushed.
        VantorEvents.SendEvent(
            VantorEvent.OpenPopupContentEvent(new string('x', 600) + "é").AddCampaignIdsParameter(Campaign(), Campaign())
        );

        Assert.Equal(["Popup", "CampaignIds", "IntegerValue", "Context"], sent!.Keys);
        Assert.Equal([new string('x', 499) + "?", new List<string> { "c1", "c1" }, 2, "VantorConnectInternal > TextBible"], sent.Values);
    }

    [Fact]
    public void FailingAnalyticsStopNoRequest()
    {
        VantorAttributionEventFramework.Service = (_, _) => throw new IOException();
        // The service throws for the event of this request, which must be logged once and not keep
        // the request from being sent.
        Facade.RequestRedemptionEmail("u", "c1", "a@b.c", null);

        Assert.Single(rig.Sent);
        Assert.Single(rig.Stage.TakeErrors());
    }

    [Fact]
    public void TheGamesAnalyticsFileHoldsTheEventButNotTheCode()
    {
        VantorAttributionEventFramework.Service = MetaAnalytics.SendEngagementEvent;
        VantorEvents.SendEvent(
            new VantorEvent(VantorEventType.OpenUrl)
                .AddParameter(VantorEventParameterType.RedemptionCode, "X1-Y2")
                .AddCampaignIdsParameter("a", "b")
        );
        // The file is read directly, so events still held in memory have to be written first.
        AnalyticsClient.Flush();

        string line = File.ReadAllText(AnalyticsClient.FilePath).Replace('"', '\'');
        Assert.Contains("'event':'VantorOpenUrl'", line);
        // No popup was pushed, hence the context "<Empty>".
        Assert.Contains("'CampaignIds':['a','b'],'IntegerValue':2,'Context':'<Empty>'", line);
        Assert.DoesNotContain("X1-Y2", line);
    }
}
