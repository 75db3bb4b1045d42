using System.Net.Mail;
using CorvaneVantorSDK;
using QRCoder;
using static CorvaneVantorSDK.VantorConnect;

namespace Server.Engagement;

/// <summary>What follows a claim: the prize is redeemed, the game hears of its bonus, and says when it has paid.</summary>
internal static class Redemptions
{
    private const string RewardNotice = "IN_GAME_REWARD";
    private const int LongestAddress = 254;
    private const int PixelsPerModule = 8;

    /// <summary>The page that a prize's address opens; its button redeems the prize.</summary>
    public static WebAnswer Visit(Transaction records, string ticket, bool confirms)
    {
        var winnings = Winnings.OfTicket(records, ticket);
        if (winnings?.All.Find(won => won.Ticket == ticket) is not { } prize)
            return Pages.NotFound;
        DateTime now = records.UtcNow;
        bool hasExpired = now >= prize.Expiry;
        if (confirms && !hasExpired && prize.Redeemed is null)
            prize = winnings.Update(prize with { Redeemed = now });
        return Pages.Counter(prize, hasExpired);
    }

    /// <summary>A make-believe shop sends make-believe mail: the address is checked, and neither written to nor kept.</summary>
    [Route("/prize_redemption/redemption_email")]
    private static JsonNode? Mail(ApiCall call)
    {
        Asked(call);
        string text = call.Text("email").Trim();
        if (
            text.Length > LongestAddress
            || !MailAddress.TryCreate(text, out MailAddress? address)
            || address.Address != text
            || !address.Host.Contains('.')
        )
        {
            throw new Declined(VantorConnectResponseCode.EInvalidEmailAddress, "Invalid email address");
        }

        return null;
    }

    /// <summary>It holds words and no address: the telephone that reads it could not reach a server on this machine.</summary>
    [Route("/prize_redemption/redemption_qr_code")]
    private static JsonObject? QrCode(ApiCall call)
    {
        Prize prize = Asked(call);
        if (!call.Body["generate_code"].AsBool())
            return null;
        string text = $"{prize.Campaign.Sponsor.Name}: {prize.Code} (make-believe)";
        byte[] png = PngByteQRCodeHelper.GetQRCode(text, QRCodeGenerator.ECCLevel.M, PixelsPerModule);
        return new JsonObject { ["png_code"] = PNGUtils.Base64PNGPrefix + Convert.ToBase64String(png) };
    }

    /// <summary>Each comes again until its bonus is reported as paid.</summary>
    [Route("/notifications/game_api")]
    private static JsonArray Notifications(ApiCall call)
    {
        List<Prize> prizes = call.WithPrizes(call.UserId, winnings => winnings.All);
        bool isWanted = call.Texts("notification_types").DefaultIfEmpty(RewardNotice).Contains(RewardNotice);
        return [.. prizes.Where(prize => isWanted && prize.OwesBonus).Select(prize => PrizeJson.Notice(prize, RewardNotice, call.Links))];
    }

    /// <summary>The shops report at once, so there is never any news; for somebody trying the SDK out, everything counts as redeemed.</summary>
    [Route("/notifications/redemption")]
    private static JsonNode? Refresh(ApiCall call) =>
        Change(call, prize => call.IsTest && prize.Redeemed is null, prize => prize with { Redeemed = call.Now });

    [Route("in_game_rewards")]
    private static JsonNode? NotePaid(ApiCall call) =>
        Change(
            call,
            prize => prize.OwesBonus && call.Texts("campaign_ids").Contains(prize.CampaignId),
            prize => prize with { BonusPaid = call.Now }
        );

    private static JsonNode? Change(ApiCall call, Predicate<Prize> which, Func<Prize, Prize> how)
    {
        call.WithPrizes(call.UserId, winnings => winnings.All.FindAll(which).ConvertAll(prize => winnings.Update(how(prize))));
        return null;
    }

    private static Prize Asked(ApiCall call) =>
        call.WithPrizes(call.UserId, winnings => winnings.Find(call.Text("campaign_id")))
        ?? throw new Declined(VantorConnectResponseCode.EInvalidCampaignId, "Invalid campaign ID");
}
