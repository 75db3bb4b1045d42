namespace Heist;

/// <summary>A reply with a part of a ranking table. Its rows name players and clans by id; their records come in lists beside them.</summary>
public sealed class RankingPage
{
    private readonly Dictionary<string, ParseNode> reply;
    private Dictionary<int, PlayerPublicProfile>? users;

    /// <summary>Logs it when the rankings are not a list; there are no rows then.</summary>
    public RankingPage(Dictionary<string, ParseNode> reply)
    {
        this.reply = reply;
        HasRankings = reply.TryGetValue("rankings", out ParseNode rankings);
        IsMalformed = HasRankings && rankings.token != ParseToken.Bracket;
        if (IsMalformed)
            Debug.LogError($"Unexpected token: {rankings.token}");

        int first = (int)reply.GetValueOrDefault("offset").Number + 1;
        Rows = IsMalformed
            ? []
            :
            [
                .. reply
                    .ObjectsIn("rankings")
                    .Select((row, n) => new Row(row.StringOf("id"), (int)(row.NumberOf("score") ?? 0), first + n)),
            ];
    }

    public bool HasRankings { get; }
    public bool IsMalformed { get; }
    public IReadOnlyList<Row> Rows { get; }

    /// <summary>The clans of the players.</summary>
    public IEnumerable<CachedClan> RelatedClans => reply.ObjectsIn("clanList").Select(ClanUtil.ParseClan);

    /// <summary>In a table of clans, the records of the rows by their ids.</summary>
    public Dictionary<string, ClanPublicProfile> RankedClans() =>
        LastOfEach(reply.ObjectsIn("users").Select(FriendUtil.ParseClan).Where(clan => clan.ClanID != ""), clan => clan.ClanID);

    /// <summary>Null when the reply has no record of him, or one without a name.</summary>
    public PlayerPublicProfile? UserOf(Row row)
    {
        users ??= LastOfEach(reply.ObjectsIn("users").Select(FriendUtil.ParseUser).Where(user => user.Nickname != ""), user =>
            user.PlayerID
        );
        return Cells.TryInt(row.Id, out int id) && users.TryGetValue(id, out PlayerPublicProfile found) ? found : null;
    }

    private static Dictionary<TKey, T> LastOfEach<TKey, T>(IEnumerable<T> records, Func<T, TKey> idOf)
        where TKey : notnull => records.GroupBy(idOf).ToDictionary(same => same.Key, same => same.Last());

    /// <param name="Position">From 1.</param>
    public readonly record struct Row(string Id, int Score, int Position)
    {
        /// <summary>Nobody stands behind it: the id is all there is.</summary>
        public bool IsFake => Id.Contains("fake", StringComparison.Ordinal);

        public bool IsOwn => Id == PlayerProfile.instance.publicID;
    }
}
