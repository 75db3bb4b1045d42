/*
 * Answers the SDK's campaign and prize calls from two sources: the week's campaigns, computed from
 * the clock, and the caller's stored winnings. Offered filters the first by the second for both
 * listing calls. Claim looks for an earlier prize before Award applies its checks, and what Award
 * returns is stored by Winnings.Add. A refusal is thrown as Declined.
 */
using static CorvaneVantorSDK.VantorConnect;
using static CorvaneVantorSDK.VantorConnectInternal.ReturnValues;

namespace Server.Engagement;

/// <summary>Which campaigns a user is offered, and his claims. Whether he has met a goal is the game's business: the prizes are make-believe.</summary>
internal static class Distribution
{
    /// <summary>After a claim the house's own adverts have their turn.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromHours(20);

    /// <summary>A claim from a machine whose clock is behind still gets its prize.</summary>
    private static readonly TimeSpan Grace = TimeSpan.FromDays(1);

    [Route("campaign_showcase")]
    private static JsonArray Showcase(ApiCall call) =>
        [.. Campaign.OfTheWeek(call.Now, call.IsTest).Select(campaign => PrizeJson.Showcased(campaign, call.Links))];

    [Route("campaigns")]
    private static JsonArray List(ApiCall call) => [.. Offered(call).Select(campaign => PrizeJson.Offered(campaign, call))];

    /// <summary>
    /// Index 0 exists because Offered throws instead of returning an empty list.
    /// </summary>
    [Route("prize_campaign")]
    private static JsonObject First(ApiCall call) => PrizeJson.Offered(Offered(call)[0], call);

    /// <summary>A claim that comes again, because its answer was lost, gets the same prize.</summary>
    [Route("prize")]
    private static JsonObject Claim(ApiCall call) => call.WithPrizes(call.UserId, winnings =>
        {
            // Looked up before Award, so a repeated claim skips the rest, the rate limit and the
            // check that the campaign still runs.
            Prize? earlier = winnings.Find(call.Text("campaign_id"));
            JsonObject reward = PrizeJson.Won(earlier ?? winnings.Add(Award(call, winnings)), call.Links);
            reward["already_claimed"] = StringifyBool(earlier is not null);
            return reward;
        });

    [Route("prize_history")]
    private static JsonArray History(ApiCall call) =>
        call.WithPrizes(call.UserId, winnings => winnings.All) is { Count: > 0 } prizes
            ? [.. prizes.Select(prize => PrizeJson.Won(prize, call.Links))]
            : throw new Declined(VantorConnectResponseCode.IUserDoesNotExist, "User doesn't exist (hasn't claimed a reward yet).");

    [Route("user_credentials")]
    private static JsonNode? Reset(ApiCall call)
    {
        if (call.Text("user_reset") != "true")
            throw new Declined(VantorConnectResponseCode.EInvalidRequestFormat, "Nothing was asked for.");
        // Keeping none also ends the rest period, since IsResting then finds no newest prize.
        call.WithPrizes(call.UserId, winnings => winnings.KeepNewest(0));
        return null;
    }

    private static List<Campaign> Offered(ApiCall call)
    {
        List<Campaign> open = call.WithPrizes(call.Welcome(), winnings =>
            Campaign
                .OfTheWeek(call.Now, call.IsTest)
                .Where(campaign =>
                    winnings.Find(campaign.Id) is null && (call.IsTest || call.Now >= campaign.Start) && !IsResting(call, winnings)
                )
                .ToList()
        );
        if (open.Count > 0)
            return open;
        // Declined takes only a code and a message, so the empty list is put into the reply before
        // the throw.
        call.Reply["data"] = new JsonArray();
        throw new Declined(VantorConnectResponseCode.INoCampaigns, "No campaigns available.");
    }

    /// <summary>
    /// Relies on the newest prize being first. After a claim at 22:00 the next is allowed from
    /// 18:00 the following day. Duration drops the sign, so a claim stamped up to 20 hours ahead of
    /// the clock also counts as resting.
    /// </summary>
    private static bool IsResting(ApiCall call, Winnings winnings) =>
        !call.IsTest && winnings.All is [var newest, ..] && (call.Now - newest.Claimed).Duration() < Rest;

    private static Prize Award(ApiCall call, Winnings winnings)
    {
        // On a Monday, now minus one day falls in the week before, so last week's ids still match.
        // On other days the second list repeats the first.
        Campaign campaign = Campaign
            .OfTheWeek(call.Now, call.IsTest)
            .Concat(Campaign.OfTheWeek(call.Now - Grace, call.IsTest))
            .FirstOrDefault(running => running.Id == call.Text("campaign_id"))
            ?? throw new Declined(VantorConnectResponseCode.EInvalidCampaignId, "Invalid campaign ID");
        if (IsResting(call, winnings))
            throw new Declined(VantorConnectResponseCode.ENoPrizes, "One prize a night.");
        // Asked last, so a claim refused above never reaches the limiter.
        if (!call.Service.Awards.Take(call.Web.Caller))
            throw new Declined(VantorConnectResponseCode.ERateLimited, "Too many prizes.");
        // The bonus is fixed here and stored; outside test calls it is 0.
        return new Prize(
            campaign.Id,
            campaign.Offer.SharedCode ?? Secrets.NewCode(),
            Secrets.NewId(),
            campaign.Offer.BonusFor(call),
            call.Now
        );
    }
}
