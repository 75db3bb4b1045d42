using static Heist.Constants;
using static Server.ClanErrors;

namespace Server;

/// <summary>The safe that welcomes a player to his first clan, and the safes that a member buys for all.</summary>
internal static class ClanGifts
{
    private const string WelcomeNote = "welcomeClaimed";
    private const string FirstGiftNote = "firstGiftOfDay";

    /// <summary>The gift is claimed on the way in, before the player is a member, and waits until he is one.</summary>
    public static void DeliverWelcome(Record player, long now)
    {
        if (player.GetNote(WelcomeNote) == "" || Clan.IdOf(player) == "")
            return;
        player.SetNote(WelcomeNote, "");
        if (SafeFor(player, GameGlobals.clanJoinGiftScalingID) is { } safe)
            Mail.Send(player, now, "cljg", Clan.IdOf(player), new JsonObject { [safe.productID] = 1 });
    }

    /// <summary>Each gets the safe that suits his own rank.</summary>
    public static void Deliver(Record giver, Record member, long now)
    {
        if (SafeFor(member, GameGlobals.clanGiftScalingID) is { } safe)
            Mail.Send(member, now, "clg", $"{giver.Signature}:{Clan.IdOf(giver)}", new JsonObject { [safe.productID] = 1 });
    }

    [Command("claim clan join gift")]
    private static void ClaimWelcome(Call call)
    {
        if (call.Player["clan"]["needGift"].AsLong() != 1)
            return;
        call.Player["clan"]["needGift"] = 0;
        call.Player.SetNote(WelcomeNote, "1");
        DeliverWelcome(call.Player, call.Records.Now);
    }

    [Command("purchase clan gift")]
    private static void Purchase(Call call)
    {
        Record giver = call.Player;
        var clan = Clan.Peek(call.Records, Clan.IdOf(giver));
        Require(clan is not null && clan.Id == call.Text("clanID"), NoMember);
        ProductBundle bundle = (
            SafeFor(giver, GameGlobals.clanGiftScalingID) is { } safe
                ? FindExclusiveBundles(BundleType.LootSafe, safe).FirstOrDefault()
                : null
        ) ?? throw new Refusal(Errors.NotOwned);
        CountGift(giver, call.Records.Now);
        call.Charge(bundle);
        call.Result["giftID"] = bundle.productID;
        foreach (string uid in clan!.Members.Where(uid => !Ids.IsGenerated(uid)))
            Deliver(giver, call.Records.Find(RecordKey.User(uid))!, call.Records.Now);
    }

    private static SafeProduct? SafeFor(Record player, int scalingId) =>
        FindSafeProductByRankIndex(SafeScalingCategory.Gift, scalingId, player.RankIndex);

    /// <summary>The client locks its button for the pause after "maxGiftsTs", which is when the day's last gift was sent.</summary>
    private static void CountGift(Record giver, long now)
    {
        Section counts = giver["clan"];
        long pause = GameGlobals.clanDailyGiftResetTimeHrs * TimeSpan.MillisecondsPerHour;
        if (IsPausing(counts["maxGiftsTs"].AsLong()))
            throw new Refusal(Errors.Limit);
        if (!IsPausing(giver.NotedNumber(FirstGiftNote)))
        {
            giver.NoteNumber(FirstGiftNote, now);
            counts["numGiftsSent"] = 0;
        }
        counts.Add("numGiftsSent", 1);
        if (counts["numGiftsSent"].AsLong() >= GameGlobals.clanMaxDailyGifts)
            counts["maxGiftsTs"] = now;

        bool IsPausing(long since) => Vq8.Countdown.Left(since + pause - now, pause) > 0;
    }
}
