using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>
/// Short goals. The reward of one waits in a message of its own kind, which the inbox does not list; what has not been collected by the
/// next day lapses, or it would crowd out his letters.
/// </summary>
internal static class Challenges
{
    private const string GadgetUses = "consumed";

    /// <summary>Adds to the challenges that watch this count.</summary>
    public static void Count(Record player, string stat, long amount)
    {
        foreach (ChallengeTrack track in ChallengeTrack.All)
        {
            if (track.Current(State(player)) is not { } challenge || Watched(player, challenge) != stat)
                continue;
            // The client holds these in 32 bits.
            Counts(player)[track.Counts] = new JsonObject { [stat] = int.CreateSaturating(Progress(player, track, challenge) + amount) };
        }
    }

    /// <summary>A gadget is counted once for each round in which it was used: no more is reported.</summary>
    public static void CountUse(Record player, OwnedItem gadget) => Count(player, OwnedItem.Prefix + gadget.Number, 1);

    /// <summary>After every command of a player: rewards what he has completed, and sets what is due.</summary>
    public static void Review(Call call)
    {
        (Record player, long now) = (call.Player, call.Records.Now);
        if (ChallengeTrack.IsDayOver(State(player), now))
            DropUncollected(player);

        foreach (ChallengeTrack track in ChallengeTrack.All)
        {
            while (track.Current(State(player)) is { } challenge && IsMet(player, track, challenge))
                Complete(call, track, challenge);
            if (track.Renew(State(player), player.Level, now))
                Counts(player)[track.Counts] = new JsonObject();
        }
    }

    private static Section State(Record player) => player[PlayerProfile.ChallengesSection];

    private static Section Counts(Record player) => player[PlayerProfile.TemporaryStatsSection];

    private static string Watched(Record player, ChallengeBase challenge) =>
        challenge.stat == GadgetUses ? OwnedItem.Prefix + player.FindItem(challenge.itemID ?? "")?.Number : challenge.stat ?? "";

    private static long Progress(Record player, ChallengeTrack track, ChallengeBase challenge) =>
        challenge.stat == GadgetUses || string.IsNullOrEmpty(challenge.profile_stat)
            ? Counts(player)[track.Counts].Member(Watched(player, challenge)).AsLong()
            : player["profile"][challenge.profile_stat].AsLong();

    private static bool IsMet(Record player, ChallengeTrack track, ChallengeBase challenge) =>
        long.TryParse(challenge.value, CultureInfo.InvariantCulture, out long target)
        && Achievements.Reaches(Progress(player, track, challenge), challenge.comparator, target);

    private static void Complete(Call call, ChallengeTrack track, ChallengeBase challenge)
    {
        Record player = call.Player;
        Mail.Send(player, call.Records.Now, track.Category, track.Finish(State(player)), Mail.Items(challenge.rewards));
        Counts(player)[track.Counts] = new JsonObject();
        (call.Result[track.ReplyList] ??= new JsonArray()).AsArray().Add((JsonNode)challenge.id);
    }

    private static void DropUncollected(Record player)
    {
        foreach (ChallengeTrack track in ChallengeTrack.All)
        {
            foreach (Section message in player.MessagesOf(track.Category).ToArray())
                player.Delete(message.Name);
        }
    }
}
