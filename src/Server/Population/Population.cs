using Heist;
using static Heist.PlayerProfile.ClanMemberLevel;

namespace Server;

/// <summary>
/// The generated players and their clans, with whom one person alone meets everything that the game has for many. They have records like
/// anybody else, made once and always the same; no token opens one.
/// </summary>
internal static class Population
{
    private const int Seed = 0x51C0_FFEE;
    private const string EraNote = "populated";

    /// <summary>Every so manieth is in no clan, and free to apply to a person's.</summary>
    private const int LonerInterval = 6;

    /// <summary>So many are about as near to a level as the nearest: enough for other company in each round.</summary>
    private const int Neighbours = 24;

    /// <summary>The time since they were made.</summary>
    public static Period Era(Transaction records) => new(records.House.NotedNumber(EraNote), long.MaxValue);

    /// <summary>The same subject always gets the same throws.</summary>
    public static Random DiceFor(string subject) => new(NameHash.Of(subject) ^ Seed);

    /// <summary>Does nothing when they are there.</summary>
    public static void Settle(Transaction records)
    {
        if (records.House.GetNote(EraNote) != "")
            return;
        records.House.NoteNumber(EraNote, records.Now);
        Random dice = DiceFor(EraNote);
        string[] nicks = Aliases.Nicks(Person.All.Count, dice);
        string[] masks = [.. Constants.ThiefMaskList.Where(mask => mask.botWearable).Select(mask => mask.productID)];
        foreach ((int index, Person person) in Person.All.Index())
            Enrol(person, records.FindOrCreate(RecordKey.User(person.Uid)), nicks[index], masks[index % masks.Length], dice);
        FoundClans(records, dice);
    }

    /// <summary>One of the clans that were there before anybody came.</summary>
    public static bool HasFounded(Clan clan) => long.Parse(clan.Id, CultureInfo.InvariantCulture) < Ids.FirstClan + Aliases.Crews.Count;

    /// <summary>All of them, those nearest to the level first, and in a new order each time among those who are about as near.</summary>
    public static IEnumerable<Record> Near(Transaction records, int level, Random dice) =>
        Person
            .All.OrderBy(person => Math.Abs(person.Level - level) + dice.NextDouble())
            .Chunk(Neighbours)
            .SelectMany(group => group.OrderBy(_ => dice.Next()))
            .Select(person => person.Peek(records));

    private static void Enrol(Person person, Record record, string nick, string mask, Random dice)
    {
        int level = person.Level;
        int rank = Math.Clamp(
            Constants.PlayerRanks.FindLastIndex(row => row.minExpectedLevel <= level),
            1,
            Constants.PlayerRanks.Count - 2
        );
        Section profile = record["profile"];
        profile["nick"] = nick;
        profile["mask"] = int.Parse(mask[PlayerProfile.MaskPrefix.Length..], CultureInfo.InvariantCulture);
        profile["xp"] = Between(Constants.GetExperienceForPlayerLevel(level), Constants.GetExperienceForPlayerLevel(level + 1), dice);
        profile["customers"] = person.IsElite
            ? person.EliteScore(days: 0)
            : Between(Constants.GetCustomersForRank(rank), Constants.GetCustomersForRank(rank + 1), dice);
        profile["seasonElite"] = person.IsElite;
        profile["cash"] = dice.Next(500, 4000) * level;
        profile["vipLevel"] = dice.NextDouble() < person.Seniority / 6;
        profile["title"] = 0;
        (record["clan"]["id"], record["clan"]["name"]) = ("", "");
    }

    private static long Between(long least, long next, Random dice) => dice.NextInt64(least, Math.Max(least + 1, next));

    /// <summary>Like joins like, and the clans of beginners are the youngest, so that a new player's search begins with them.</summary>
    private static void FoundClans(Transaction records, Random dice)
    {
        var joiners = new Queue<Person>(
            Person
                .All.Where((person, index) => index % LonerInterval != 0 && person.Level >= Constants.GameGlobals.clanDefaultMinLevel)
                .OrderByDescending(person => person.Seniority + dice.NextDouble() / 5)
        );
        foreach ((int index, Aliases.Crew crew) in Aliases.Crews.Index())
        {
            int clansLeft = Aliases.Crews.Count - index;
            int fairShare = joiners.Count / clansLeft;
            int size = clansLeft == 1 ? joiners.Count : Math.Max(2, fairShare + dice.Next(-2, 3));
            Person[] members = [.. Enumerable.Range(0, Math.Min(size, joiners.Count - 2 * (clansLeft - 1))).Select(_ => joiners.Dequeue())];
            int minLevel = Math.Max(Constants.GameGlobals.clanDefaultMinLevel, members.Min(person => person.Level) * 2 / 3);
            var clan = Clan.Found(records, members[0].Find(records), profile => Describe(profile, crew, index, minLevel, dice));
            foreach ((int place, Person member) in members.Index().Skip(1))
            {
                clan.Admit(
                    member.Find(records),
                    place == 1 ? COLEADER_MEMBER_LVL
                        : place < members.Length - 1 ? MEMBER_LVL
                        : NEW_MEMBER_LVL
                );
            }
        }
    }

    private static void Describe(Section profile, Aliases.Crew crew, int index, int minLevel, Random dice)
    {
        profile["name"] = crew.Name;
        profile["tag"] = crew.Tag;
        profile["description"] = crew.Description;
        profile["MOTD"] = Aliases.Notices[index % Aliases.Notices.Count];
        profile["min_level"] = minLevel;
        profile["private"] = index % 4 == 1;
        profile["region"] = ClanCharter.Regions[index % ClanCharter.Regions.Count];
        profile["badge0"] = dice.Next(ClanCharter.Motifs);
        profile["badge1"] = dice.Next(ClanCharter.Patterns);
        profile["badge2"] = dice.Next(Constants.ClanColours.Count);
    }
}
