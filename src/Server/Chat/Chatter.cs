using static FE.ChatHelper;

namespace Server;

/// <summary>
/// What the generated players say. Small talk is a function of the channel and the time: each turn has the next line of a list that
/// takes more than an hour to get through, so that not even a restart makes them repeat themselves.
/// </summary>
internal sealed class Chatter
{
    private const long GeneralTurn = 75 * TimeSpan.MillisecondsPerSecond;
    private const long ClanTurn = 4 * TimeSpan.MillisecondsPerMinute;

    /// <summary>One who comes in finds at most so many turns filled.</summary>
    private const int TurnsLookedBack = 5;

    private readonly Dictionary<string, long> greetingUsed = [];

    public IEnumerable<ChatLine> Since(Transaction records, Channel channel) =>
        channel switch
        {
            { ClanId: { } id } => Clan.Peek(records, id) is { } clan ? InClan(records, channel, clan) : [],
            { PartyId: { } id } => ClanParty.Find(records, id) is { } party ? InVan(records, channel, party) : [],
            _ => Turns(records, channel, Person.All, SmallTalk.General, GeneralTurn),
        };

    private static IEnumerable<ChatLine> InClan(Transaction records, Channel channel, Clan clan)
    {
        Dictionary<string, int> roll = clan.Members.ToDictionary(uid => uid, uid => (int)clan.LevelOf(uid));
        Dictionary<string, int> before = channel.Roll ?? roll;
        channel.Roll = roll;

        // One who has only just come was not there to talk.
        Person[] mates = [.. roll.Keys.Where(uid => Ids.IsGenerated(uid) && before.ContainsKey(uid)).Select(Person.Of)];
        foreach (ChatLine line in Turns(records, channel, mates, SmallTalk.Clan, ClanTurn))
            yield return line;

        foreach ((string uid, int level) in roll)
        {
            Record member = records.Peek(RecordKey.User(uid))!;
            if (!before.TryGetValue(uid, out int was) && Ids.IsGenerated(uid))
                yield return ChatLine.About(records, member, member, CategoryJoinClan, records.Now);
            else if (before.ContainsKey(uid) && level > was && uid != clan.Leader && Ids.IsGenerated(clan.Leader))
                yield return ChatLine.About(records, Person.Of(clan.Leader).Peek(records), member, CategoryPromoted, records.Now);
        }
    }

    private static IEnumerable<ChatLine> Turns(
        Transaction records,
        Channel channel,
        IReadOnlyList<Person> company,
        string[] lines,
        long length
    )
    {
        long present = records.Now / length;
        for (long turn = Math.Max(channel.HeardUntil / length, present - TurnsLookedBack); turn <= present; turn++)
        {
            Random dice = Population.DiceFor($"{channel.Name} {turn}");
            long time = turn * length + dice.NextInt64(length / 2);
            if (time <= channel.HeardUntil || time > records.Now)
                continue;

            if (company.Where(person => person.IsOnline(time)).ToArray() is { Length: > 0 } around)
            {
                yield return Say(
                    records,
                    around[dice.Next(around.Length)],
                    lines[(turn + Population.DiceFor(channel.Name).Next()) % lines.Length],
                    time
                );
            }
        }
    }

    private static ChatLine Say(Transaction records, Person person, string words, long time) =>
        ChatLine.About(records, person.Peek(records), person.Peek(records), CategoryUserChat, time).With(KeyMessage, words);

    /// <summary>Each greets as he gets in, while there is a greeting that has not been heard in the last hour.</summary>
    private IEnumerable<ChatLine> InVan(Transaction records, Channel channel, ClanParty party)
    {
        channel.Roll ??= [];
        foreach (string uid in party.Members.Where(uid => Ids.IsGenerated(uid) && channel.Roll.TryAdd(uid, 0)))
        {
            string[] fresh = Array.FindAll(SmallTalk.Van, line =>
                records.Now > greetingUsed.GetValueOrDefault(line) + TimeSpan.MillisecondsPerHour
            );
            if (fresh.Length == 0)
                continue;

            string greeting = fresh[Population.DiceFor($"{uid} {records.Now}").Next(fresh.Length)];
            greetingUsed[greeting] = records.Now;
            yield return Say(records, Person.Of(uid), greeting, records.Now);
        }
    }
}
