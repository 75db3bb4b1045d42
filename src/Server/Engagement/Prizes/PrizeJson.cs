/*
 * Builds the JSON for campaigns, prizes and bonus notices in layers. Named gives the id and name,
 * Described adds dates, terms and any bonus, and Offered and Won add their own pictures and texts.
 * With joins the layers and leaves out keys without a value, so an absent key means that something
 * has not happened or does not apply.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnectInternal.ReturnValues;

namespace Server.Engagement;

/// <summary>Campaigns and prizes as the SDK reads them.</summary>
internal static class PrizeJson
{
    public static JsonObject Showcased(Campaign campaign, Links links) =>
        Named(campaign).With("campaign_promo_image", links.Picture(campaign.Sponsor, "promo"));

    /// <summary>
    /// Here end_date is the Monday on which the campaign ends, and the bonus is worked out for this
    /// call.
    /// </summary>
    public static JsonObject Offered(Campaign campaign, ApiCall call) =>
        Described(campaign, campaign.End, campaign.Offer.BonusFor(call), call.Links)
            .With("campaign_description", $"{campaign.Offer.Pitch}\n{Offer.MakeBelieve}")
            .With("campaign_image", call.Links.Picture(campaign.Sponsor, "box"))
            .With("campaign_promo_image", call.Links.Picture(campaign.Sponsor, "promo"))
            .With("campaign_promo_video", call.Links.Film(campaign.Sponsor))
            .With("campaign_promo_video_looping", StringifyBool(true));

    /// <summary>Serves for the claim and for the history.</summary>
    public static JsonObject Won(Prize prize, Links links)
    {
        (Campaign campaign, Offer offer) = (prize.Campaign, prize.Campaign.Offer);
        // The same end_date key now holds the prize's expiry, 90 days after the campaign's end,
        // and the bonus is the one stored at the claim, not the offer's present one.
        return Described(campaign, prize.Expiry, prize.Bonus, links)
            .With("campaign_logo_image", links.Picture(campaign.Sponsor, "logo"))
            .With("prize_name", offer.Prize)
            .With("prize_description", $"{offer.Pitch} {Offer.MakeBelieve}")
            .With("prize_image", links.Picture(campaign.Sponsor, "prize"))
            .With("winning_message", $"{offer.Congratulation}\n{Offer.MakeBelieve}")
            .With("redemption_code", prize.Code)
            .With("redemption_url", links.Counter(prize))
            .With("redemption_steps", offer.Steps)
            .With("direct_redemption_allowed", StringifyBool(true))
            .With("email_redemption_allowed", StringifyBool(offer.ByMail))
            .With("claim_timestamp", Date(prize.Claimed))
            .With("redemption_confirmed_timestamp", Date(prize.Redeemed))
            .With("in_game_reward_claimed_timestamp", Date(prize.BonusPaid));
    }

    /// <summary>
    /// The id is made of stored values only, so a notice that is sent again carries the same id.
    /// These keys are set directly, not through With, so a prize without a Redeemed date would get
    /// a null timestamp; the caller passes only prizes that owe a bonus, which have one.
    /// </summary>
    public static JsonObject Notice(Prize prize, string type, Links links) =>
        new()
        {
            ["notification_id"] = $"{prize.CampaignId}-{prize.Claimed.Ticks}",
            ["notification_type"] = type,
            ["notification_timestamp"] = Date(prize.Redeemed),
            ["notification_data"] = Bonus(prize.Campaign, prize.Bonus, links).With("redemption_confirmed_timestamp", Date(prize.Redeemed)),
        };

    /// <summary>
    /// Makes a new object on each call, because a JsonNode can have only one parent and Bonus nests
    /// its own copy inside another object.
    /// </summary>
    private static JsonObject Named(Campaign campaign) =>
        new() { ["campaign_id"] = campaign.Id, ["campaign_name"] = campaign.Sponsor.Name };

    private static JsonObject Described(Campaign campaign, DateTime end, int bonus, Links links) =>
        Named(campaign)
            .With("start_date", Date(campaign.Start))
            .With("end_date", Date(end))
            .With("terms_and_conditions", campaign.Offer.TermsOf(campaign.Sponsor))
            .With("redemption_method", campaign.Offer.Method.ToString())
            .With("in_game_reward", bonus > 0 ? Bonus(campaign, bonus, links) : null);

    private static JsonObject Bonus(Campaign campaign, int amount, Links links) =>
        Named(campaign)
            .With("currency", new JsonObject { ["currency_name"] = "Gold", ["currency_image"] = links.Coin })
            .With("currency_amount", amount);

    /// <summary>
    /// Null in, null out: With then drops the key, as for a prize not yet redeemed.
    /// </summary>
    private static string? Date(DateTime? time) => time is { } known ? DateTimeUtils.ParseDateTimeString(known) : null;

    /// <summary>No value, no key.</summary>
    private static JsonObject With(this JsonObject json, string key, JsonNode? value)
    {
        // Changes the object it is given and returns it for chaining; a key that is already there
        // is overwritten.
        if (value is not null)
            json[key] = value;
        return json;
    }
}
