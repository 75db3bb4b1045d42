/*
 * Checks the facade's requests as they go out and its handling of what comes back. A test calls
 * one request on the facade, reads the sent address and body from the rig or plays a reply with
 * Answer, and looks at the completion it gets. Replies are written with single quotes for
 * legibility. The tests pin down three promises: the exact fields of a request, one completion for
 * whatever reply, and the key being left out for foreign addresses.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;
using static CorvaneVantorSDK.VantorConnect.VantorConnectResponseCode;
using static Heist.Tests.FacadeRig;

namespace Heist.Tests;

public sealed class BackendClientTests : IDisposable
{
    /// <summary>
    /// Attributes can hold constants but no delegates, so the theory below names a request and
    /// looks its call up here. The arguments include null, empty and blank ones on purpose, to show
    /// which of them are written.
    /// </summary>
    private static readonly Dictionary<string, Action<VantorConnectInternal>> Requests = new()
    {
        ["showcase"] = facade => facade.RequestCampaignShowcase(null, "DE"),
        ["campaigns"] = facade => facade.RequestCampaigns("", null, " "),
        ["campaign"] = facade => facade.RequestCampaign("u", null, "FR"),
        ["claim"] = facade => facade.ClaimCampaignPrize(null, Campaign(), null),
        ["history"] = facade => facade.RequestCampaignHistory("u", null),
        ["paid"] = facade => facade.ClaimInGameRewards("u", ["b", "a"], null),
        ["clear"] = facade => facade.ClearRewards("", null),
        ["mail"] = facade => facade.RequestRedemptionEmail("u", "c1", "a@b.c", null),
        ["qr"] = facade => facade.RequestQRCode("u", Reward(), true, null),
        ["news"] = facade => facade.RequestNotifications("u", [VantorNotificationType.IN_GAME_REWARD], null),
        ["refresh"] = facade => facade.RefreshRedemptions("u", null),
        ["events"] = facade => facade.SendInGameAdImpressionEvents("u", [null!], null),
        ["ads"] = facade =>
        {
            facade.Config.AdvertisingId = "ad";
            facade.RequestInGameAds("", VantorInGameAdType.Server, null, null);
        },
    };

    private readonly FacadeRig rig = new();

    private VantorConnectInternal Facade => rig.Facade;

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// Blank values are mostly left out: "campaigns" sends neither its empty user nor its blank
    /// country. A claim is the exception and writes a null user. A null entry among the events is
    /// dropped, missing texture ids become an empty list, and campaign ids keep the order they were
    /// given in.
    /// </summary>
    [Theory]
    [InlineData("showcase", "/prize_distribution/vault/campaign_showcase", "'country':'DE',")]
    [InlineData("campaigns", "/prize_distribution/vault/campaigns", "")]
    [InlineData("campaign", "/prize_distribution/vault/prize_campaign", "'user_id':'u','country':'FR',")]
    [InlineData("claim", "/prize_distribution/vault/prize", "'user_id':null,'campaign_id':'c1',")]
    [InlineData("history", "/prize_distribution/vault/prize_history", "'user_id':'u',")]
    [InlineData("paid", "/prize_distribution/vault/in_game_rewards", "'user_id':'u','campaign_ids':['b','a'],")]
    [InlineData("clear", "/prize_distribution/vault/user_credentials", "'user_reset':'true',")]
    [InlineData("mail", "/prize_redemption/redemption_email", "'user_id':'u','campaign_id':'c1','email':'a@b.c',")]
    [InlineData("qr", "/prize_redemption/redemption_qr_code", "'user_id':'u','campaign_id':'c1','generate_code':true,")]
    [InlineData("news", "/notifications/game_api", "'user_id':'u','notification_types':['IN_GAME_REWARD'],")]
    [InlineData("refresh", "/notifications/redemption", "'user_id':'u',")]
    [InlineData("events", "/notifications/analytics/in_game_ads_impressions", "'user_id':'u','events':[],")]
    [InlineData("ads", "/ad_distribution/in_game_ads", "'texture_ids':[],'advertising_id':'ad',")]
    public void ARequestIsWrittenAsTheBackendReadsIt(string request, string path, string ownFields)
    {
        Requests[request](Facade);

        Assert.Equal(Origin + path, Assert.Single(rig.Sent).Url);
        // The order of the fields counts too, as the start of the body is compared as text. The
        // comparison stops at the model, whose value and what follows are not checked.
        Assert.StartsWith(
            $"{{{ownFields}'language':'en','sdk_version':'morvu-4.8.1','key':'secret','model':",
            rig.Sent[0].Data!.Replace('"', '\'')
        );
    }

    /// <summary>
    /// A code may come as a number or in other letter case, and a message may be a number. Of the
    /// unknown codes, "i_new" gives IUnknown but "I_NEW" gives EUnknown. "I_OK, I_OK" must be
    /// refused although .NET's enum parsing accepts lists with commas. A status of 500 still has
    /// its body read, and a status of 0 means that there was no answer.
    /// </summary>
    [Theory]
    [InlineData(200, "{'response_code':'I_OK','message':'OK'}", IOk, "OK", 0)]
    [InlineData(200, "{'response_code':1000}", IOk, "<null>", 0)]
    [InlineData(200, "{'response_code':'e_rate_limited','message':7}", ERateLimited, "7", 0)]
    [InlineData(200, "{'response_code':'i_new','message':''}", IUnknown, "", 0)]
    [InlineData(200, "{'response_code':'I_NEW','message':''}", EUnknown, "", 0)]
    [InlineData(200, "{'response_code':'I_OK, I_OK','message':''}", EUnknown, "", 0)]
    [InlineData(500, "{'response_code':'E_SERVICE_UNAVAILABLE','message':'Shut'}", EServiceUnavailable, "Shut", 1)]
    [InlineData(0, "", ENetworkError, "RefreshRedemptions failed due to a network error.", 1)]
    [InlineData(200, " ", EUnknown, "", 0)]
    [InlineData(200, "null", EUnknown, "", 0)]
    [InlineData(200, "[1]", EUnknown, "<null>", 0)]
    [InlineData(200, "<html>", EUnknown, "", 1)]
    [InlineData(200, "{'response_code':'I_OK','data':{'a':1,'a':2}}", EUnknown, "", 1)]
    [InlineData(200, "{'response_code':'I_OK','message':'\\ud800'}", EUnknown, "", 1)]
    [InlineData(200, "{'response_code':'I_OK','data':{'\\ud800':1}}", EUnknown, "", 1)]
    public void WhateverComesBackIsOneCompletion(int status, string body, VantorConnectResponseCode code, string message, int errors)
    {
        List<(VantorConnectResponseCode, string)> completions = [];
        Facade.RefreshRedemptions("u", (_, answered, text) => completions.Add((answered, text)));
        rig.Answer(body, status);

        // Comparing the whole list also fails if the callback comes twice or not at all.
        Assert.Equal([(code, message)], completions);
        Assert.Equal(errors, rig.Stage.TakeErrors().Length);
        // A failed reply must clear this as well.
        Assert.False(Facade.networkActive);
    }

    /// <summary>
    /// Entries that are no object or have no campaign id are skipped, and the rest keep their
    /// order. An object in place of the list is read by its values. No campaigns gives an empty
    /// list, whereas an error gives null even if data came with it.
    /// </summary>
    [Theory]
    [InlineData("'I_OK','data':[{'campaign_id':'a'},7,null,{'in_game_reward':{}},{'campaign_id':'b'}]", "a b", 2)]
    [InlineData("'I_OK','data':{'x':{'campaign_id':'a'}}", "a", 0)]
    [InlineData("'I_NO_CAMPAIGNS'", "", 0)]
    [InlineData("'E_GENERIC_ERROR','data':[{'campaign_id':'a'}]", null, 0)]
    public void AListKeepsWhatCanBeRead(string reply, string? ids, int leastErrors)
    {
        // The starting text tells a callback that never came from one that brought null.
        string? received = "nothing";
        Facade.RequestCampaigns("u", (list, _, _, _) => received = list == null ? null : string.Join(' ', list.Select(each => each.id)));
        rig.Answer($"{{'response_code':{reply}}}");

        Assert.Equal(ids, received);
        // A minimum of 0 makes the range 0 to 0, so those replies must log nothing.
        Assert.InRange(rig.Stage.TakeErrors().Length, leastErrors, leastErrors * 2);
    }

    [Fact]
    public void AStrangerHasAnEmptyHistory()
    {
        List<VantorCampaignHistory>? history = null;
        Facade.RequestCampaignHistory("u", (list, _, _) => history = list);
        // This code is no failure for a history: the list has to be empty and not null.
        rig.Answer("{'response_code':'I_USER_DOES_NOT_EXIST'}");
        Assert.Equal([], history!);
    }

    /// <summary>
    /// Without settings, 3% and 55 degrees apply. Once settings are there, what they leave out is
    /// not filled from those values: the angle is then not required and the area is 0%. Numbers may
    /// come as text, such as '12.5', while 'abc' counts as 0 and logs one error.
    /// </summary>
    [Theory]
    [InlineData("", "3.00%; Max distance = Not required; Max angle = 55deg", 0)]
    [InlineData(",'ad_settings':{'min_screen_area':0.05}", "5.00%; Max distance = Not required; Max angle = Not required", 0)]
    [InlineData(",'ad_settings':{'max_distance':'12.5','max_angle':'abc'}", "0.00%; Max distance = 12.5; Max angle = 0deg", 1)]
    public void AdsBringTheirThresholds(string settings, string thresholds, int errors)
    {
        string? user = null;
        Facade.RequestInGameAds("", VantorInGameAdType.Server, ["t"], (answered, _, _, _) => user = answered);
        rig.Answer($"{{'response_code':'I_OK','user_id':'new','session_id':'s'{settings}}}");

        // The request had no user, so the id in the reply is the one handed on.
        Assert.Equal("new", user);
        Assert.Contains($"Updating impression thresholds: Min screen area = {thresholds}", rig.Stage.Lines);
        // A printed angle ends in "deg", and just then the tracker must check the angle.
        Assert.Equal(
            thresholds.EndsWith("deg", StringComparison.Ordinal),
            VantorInGameAdImpressionTracker.ScreenTimeImpressionMaxAngleEnabled
        );
        Assert.Equal(errors, rig.Stage.TakeErrors().Length);
    }

    [Theory]
    [InlineData(Origin, "secret")]
    [InlineData("http://127.0.0.1:9", "secret")]
    [InlineData("http://localhost:9", "secret")]
    [InlineData("https://elsewhere.example", "")]
    [InlineData("http://localhost@elsewhere.example", "")]
    [InlineData(Origin + ".elsewhere.example", "")]
    public void TheKeyGoesToNoTypedAddressOutsideThisMachine(string typed, string key)
    {
        ((VantorServerAPI)Facade.GetAPI()).BaseUrl = typed;
        Facade.RefreshRedemptions("u", null);
        // For a foreign address the field is still sent, but empty.
        Assert.Equal(key, rig.LastBody.Text("key"));
    }
}
