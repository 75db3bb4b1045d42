/*
 * Gives gold for two kinds of advert, and counts rejections of the offer wall. Both gifts first
 * pass IsFirstToday, which keeps the day of the last gift in a note of its own for each, so that
 * one does not use up the other.
 */
namespace Server;

/// <summary>The little gold that advertisers pay for, each kind once a day.</summary>
internal static class FreeGold
{
    private const int Tip = 5;
    private const int TaskReward = 10;

    /// <summary>The tag is the client's to choose, so it cannot be what limits the gift.</summary>
    [Command("request free gold")]
    private static void Request(Call call)
    {
        _ = call.Text("tag");
        if (!IsFirstToday(call, "free gold"))
            return;
        call.Player.Gain(Currency.Gold, Tip);
        call.Result["adBonusType"] = "gold";
        call.Result["fg"] = Tip;
    }

    [Command("complete offerwall task")]
    private static void CompleteTask(Call call)
    {
        // The test itself spends the day. A second call that day is refused, where Request merely
        // returns without a gift.
        if (!IsFirstToday(call, "offer wall"))
            throw new Refusal(Errors.Limit, "errCode");
        Mail.Send(
            call.Player,
            call.Records.Now,
            "ofwl",
            Mail.Words("OFFERWALL_REWARD", TaskReward),
            new JsonObject { ["gold"] = TaskReward }
        );
        call.Result["errCode"] = "OK";
        call.Result["credits"] = TaskReward;
    }

    [Command("reject main offer wall")]
    private static void RejectWall(Call call) => call.Player["profile"].Add("wallResistance", 1);

    private static bool IsFirstToday(Call call, string note)
    {
        // Whole days are compared, not 24 hours since the gift: 86399999 is day 0, 86400000 is day
        // 1.
        long today = call.Records.Now / TimeSpan.MillisecondsPerDay;
        if (call.Player.NotedNumber(note) == today)
            return false;
        call.Player.NoteNumber(note, today);
        return true;
    }
}
