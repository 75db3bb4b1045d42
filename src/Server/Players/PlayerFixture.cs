using System.Text.Json.Serialization;
using Heist;

namespace Server;

/// <summary>What a new player is made into, so that a script need not play its way there. Whatever is left out stays as for anybody.</summary>
public sealed partial record PlayerFixture
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public string? Name { get; init; }

    public int? Level { get; init; }

    public int? Customers { get; init; }

    public int? Gold { get; init; }

    public int? Cash { get; init; }

    /// <summary>Amounts by product id, as if they had come out of a safe.</summary>
    public Dictionary<string, int> Goods { get; init; } = [];

    /// <summary>Product ids that are unlocked and put into the first empty slot of their kind.</summary>
    public string[] Ready { get; init; } = [];

    /// <summary>Gadgets of his that have just begun to cool down.</summary>
    public string[] Cooling { get; init; } = [];

    /// <summary>The cleared gates as a mask: 1 skips the tutorial, and the practice rounds with it.</summary>
    public int? Tutorial { get; init; }

    /// <summary>With none, the next one that he wins is his first, and opens at once.</summary>
    public int SafesWon { get; init; }

    /// <summary>He is a member of a clan of generated players.</summary>
    public bool Clan { get; init; }

    /// <summary>He has joined the running season already, so the hub does not announce it.</summary>
    public bool InSeason { get; init; }

    /// <summary>Any other values of the record, by section and key.</summary>
    public Dictionary<string, JsonObject> Sections { get; init; } = [];

    /// <exception cref="JsonException">The text is no fixture.</exception>
    public static PlayerFixture Parse(string json) => JsonSerializer.Deserialize<PlayerFixture>(json, Format) ?? new();

    internal void Apply(Transaction records, Record player)
    {
        Section profile = player["profile"];
        if (Name is not null)
            (profile["nick"], profile["nickChosen"]) = (Name, 1);
        if (Level is { } level)
            player.GainXp(Constants.GetExperienceForPlayerLevel(level) - player.Xp);
        if (Customers is { } customers)
            player.SetCustomers(customers);
        if (Tutorial is { } gates)
            player.ClearGates(gates);
        player.NoteNumber(LootSafes.WonNote, SafesWon);

        var grant = new Grant(player, records.Now);
        foreach ((string product, int amount) in Goods)
            grant.Add(product, amount);
        foreach (string product in Ready)
            StarterKit.Issue(player, product);
        foreach (string product in Cooling)
            player.FindItem(product)!.CooldownBegan = records.Now;
        profile["gold"] = Gold ?? player.Gold;
        profile["cash"] = Cash ?? player.Cash;
        if (InSeason && Constants.GetSeasonAt(records.UtcNow) is { } season)
            JoinSeason(records, player, season);
        if (Clan)
            JoinGeneratedClan(records, player);
        AddCompany(records, player);

        foreach ((string section, JsonObject values) in Sections)
        {
            foreach ((string key, JsonNode? value) in values)
                player[section][key] = value;
        }
    }

    /// <summary>As if he had climbed to where he stands, and been paid for it.</summary>
    private static void JoinSeason(Transaction records, Record player, Constants.RankSeason season)
    {
        player["profile"]["currentSeason"] = season.id;
        player["stats"]["seasonBest"] = player.RankIndex;
        if (!Constants.IsMaxRank(player.RankIndex))
            return;
        player["profile"]["seasonElite"] = 1;
        SeasonTables.EliteOf(records, SeasonTables.Of(season)).Set(player.Key.Uid, player.Customers);
    }

    /// <summary>The one with most members, so that its screens have something to show.</summary>
    private static void JoinGeneratedClan(Transaction records, Record player)
    {
        string id = Person
            .All.Select(person => Server.Clan.IdOf(person.Peek(records)))
            .Where(id => id != "")
            .CountBy(id => id)
            .MaxBy(clan => clan.Value)
            .Key;
        Server.Clan.Find(records, id)!.Admit(player, PlayerProfile.ClanMemberLevel.MEMBER_LVL);
        player["clan"]["needGift"] = 0;
    }
}
