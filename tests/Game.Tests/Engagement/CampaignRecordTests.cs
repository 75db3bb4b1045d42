/*
 * Checks how campaign, reward, notification and history records read JSON that is incomplete,
 * oddly typed or wrongly spelt. Most tests build one record from a line of single-quoted JSON,
 * which FacadeRig.Json turns into real JSON, and compare one property with the expected value. The
 * rig supplies the stage that collects logged errors and the facade that holds the default prize
 * box.
 */
using System.Text.Json.Nodes;
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;
using static Heist.Tests.FacadeRig;

namespace Heist.Tests;

public sealed class CampaignRecordTests : IDisposable
{
    /// <summary>
    /// These are fields without the outer braces, so that the cases below can join them with commas
    /// and the test adds the braces once.
    /// </summary>
    private const string Coins = "'in_game_reward':{'currency':{},'currency_amount':5}";
    private const string Confirmed = "'redemption_confirmed_timestamp':'2027-01-01 10:00:00.250'";

    private readonly FacadeRig rig = new();

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// A missing id, or JSON that is no object, gives an empty id, while an explicit null gives the
    /// text "null" and a number its digits.
    /// </summary>
    [Theory]
    [InlineData("{}", "")]
    [InlineData("[]", "")]
    [InlineData("{'campaign_id':null}", "null")]
    [InlineData("{'campaign_id':17}", "17")]
    public void ACampaignAlwaysHasAnId(string json, string id) => Assert.Equal(id, new VantorCampaignInternal(Json(json)).id);

    /// <summary>
    /// Names count only in their exact case, though the number 1 is taken as well. The pair with a
    /// comma is there because Enum.TryParse accepts such lists; here it must fall back to URL_CODE
    /// like other unknown values.
    /// </summary>
    [Theory]
    [InlineData("'QR_CODE'", VantorRedemptionMethod.QR_CODE)]
    [InlineData("1", VantorRedemptionMethod.CODE_DYNAMIC)]
    [InlineData("'qr_code'", VantorRedemptionMethod.URL_CODE)]
    [InlineData("'CODE_DYNAMIC, QR_CODE'", VantorRedemptionMethod.URL_CODE)]
    [InlineData("null", VantorRedemptionMethod.URL_CODE)]
    public void AMethodIsKnownByItsExactName(string value, VantorRedemptionMethod method) =>
        Assert.Equal(method, Reward($"{{'redemption_method':{value}}}").redemptionMethod);

    /// <summary>
    /// A missing or null field leaves its way open. A field that is present closes it unless it
    /// reads as true: 'TRUE' passes in capitals, but 'yes' does not, so only Email is left in the
    /// last case.
    /// </summary>
    [Theory]
    [InlineData("{}", VantorRedemptionDisplayFlags.Everything)]
    [InlineData("{'direct_redemption_allowed':null,'email_redemption_allowed':true}", VantorRedemptionDisplayFlags.Everything)]
    [InlineData("{'email_redemption_allowed':false}", VantorRedemptionDisplayFlags.Visit)]
    [InlineData("{'direct_redemption_allowed':'yes','email_redemption_allowed':'TRUE'}", VantorRedemptionDisplayFlags.Email)]
    public void WhatARewardDoesNotMentionIsAllowed(string json, VantorRedemptionDisplayFlags flags) =>
        Assert.Equal(flags, Reward(json).redemptionDisplayFlags);

    /// <summary>
    /// Fractions are cut towards zero, so 12.9 gives 12 and -3.5 gives -3. Text is read as a number
    /// too, with blanks and an exponent, and unreadable text gives 0. The campaign parser returns
    /// null unless a whole positive amount is left, so 0.9 yields no reward.
    /// </summary>
    [Theory]
    [InlineData("' 2.5e2 '", 250)]
    [InlineData("12.9", 12)]
    [InlineData("-3.5", -3)]
    [InlineData("'abc'", 0)]
    [InlineData("0.9", 0)]
    public void ANotificationKeepsAnyAmountAndACampaignOnlyAWholeCoin(string value, int amount)
    {
        JsonNode json = Json($"{{'currency':{{}},'currency_amount':{value}}}");
        Assert.Equal(amount, new VantorInGameRewardNotificationDataInternal(json).reward.currencyAmount);
        Assert.Equal(amount > 0, RedemptionUtils.ParseInGameReward(json) != null);
    }

    /// <summary>
    /// Empty data for a known type logs one error and leaves the data out, but the notification
    /// itself is still made. Null data, or a type in the wrong case, is passed over without an
    /// error.
    /// </summary>
    [Theory]
    [InlineData("IN_GAME_REWARD", "{'currency':7}", true, 0)]
    [InlineData("IN_GAME_REWARD", "{}", false, 1)]
    [InlineData("IN_GAME_REWARD", "null", false, 0)]
    [InlineData("in_game_reward", "{'currency':{}}", false, 0)]
    public void ANotificationOutlivesItsData(string type, string data, bool hasData, int errors)
    {
        var notification = new VantorNotificationDataInternal(Json($"{{'notification_type':'{type}','notification_data':{data}}}"));
        Assert.Equal(hasData, notification.data is VantorInGameRewardNotificationData);
        Assert.Equal(errors, rig.Stage.TakeErrors().Length);
    }

    /// <summary>
    /// A claim needs a reward, a confirmation time that can be read, and no payment time. The form
    /// with a "T" between date and time is not read and so counts as unconfirmed, whereas fractions
    /// of a second are accepted.
    /// </summary>
    [Theory]
    [InlineData($"{Coins},{Confirmed}", true)]
    [InlineData(Coins, false)]
    [InlineData(Confirmed, false)]
    [InlineData($"{Coins},'redemption_confirmed_timestamp':'2027-01-01T10:00:00'", false)]
    [InlineData($"{Coins},{Confirmed},'in_game_reward_claimed_timestamp':'2027-01-02 10:00:00'", false)]
    public void CurrencyIsClaimableBetweenConfirmationAndPayment(string fields, bool claimable) =>
        Assert.Equal(claimable, new VantorCampaignHistoryInternal(Json($"{{{fields}}}")).inGameRewardForRedemptionClaimable);

    [Fact]
    public void ARecordWithoutMediaAnswersAtOnce()
    {
        Texture box = (rig.Facade._defaultPrizeBox = new Sprite(new Texture(2, 2))).Texture;
        var campaign = new VantorCampaignInternal(
            Json("{'campaign_promo_image':'NULL','campaign_promo_video':'','campaign_promo_video_looping':true}")
        );
        // The stage is not stepped before the assertion, so all three callbacks must run inside
        // their calls, in this order. Looping is reported as false, although the record says true,
        // because there is no video to loop.
        List<(string?, object?)> answers = [];
        campaign.GetTexture("picture", (cookie, texture) => answers.Add((cookie, texture)));
        campaign.GetBoxTexture("box", (cookie, texture) => answers.Add((cookie, texture)));
        campaign.GetVideoURL("video", (cookie, _, _, looping) => answers.Add((cookie, looping)));

        Assert.False(campaign.hasImageMedia || campaign.hasVideoMedia);
        Assert.Equal([("picture", null), ("box", box), ("video", false)], answers);
    }
}
