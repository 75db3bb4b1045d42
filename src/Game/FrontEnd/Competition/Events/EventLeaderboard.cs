/*
 * Requests the ranking of bet wins and lists it, either from the top or around the player. Show
 * empties the list, sets Loading and asks through OnProfileChange, which also runs by itself
 * whenever the profile changes. The reply fills the rows and settles the standing that tells why a
 * list may be empty. Replies carry a request number, so that a late one cannot overwrite a newer
 * view.
 */
namespace Heist;

/// <summary>Who has won most bets: from the top, or around the player.</summary>
public sealed class EventLeaderboard : Component
{
    private const string Table = "bookieBetWins";
    private const int MostRows = 50;

    public GameObjectsContainer entryContainer = null!;
    public LeaderboardEntry entryTemplate = null!;
    public ScrollView scroller = null!;

    /// <summary>
    /// Kept from one reply to the next, so a row can still be matched with a player whom an earlier
    /// reply described.
    /// </summary>
    private readonly Dictionary<int, PlayerPublicProfile> _users = [];
    private readonly List<LeaderboardEntry> _entries = new(64);
    private int latestRequest;

    public enum Standing
    {
        Loading,
        Listed,
        Empty,

        /// <summary>There is nothing around a player who is not in the table.</summary>
        Unplaced,
        Failed,
    }

    public Standing standing { get; private set; }

    public PlayerProfile.RankingView _view { get; private set; }

    public void Show() => Show(_view);

    public void OnTop10Clicked() => Show(PlayerProfile.RankingView.Top);

    public void OnRefreshClicked() => Show(PlayerProfile.RankingView.FocusUser);

    /// <summary>Only the latest request is answered. Until then the list stays as it is, under the eyes of whoever reads it.</summary>
    public void OnProfileChange(PlayerProfile pp)
    {
        // If request 5 goes out while 4 is pending, the reply to 4 finds latestRequest at 5 and is
        // dropped.
        int request = ++latestRequest;
        pp.RetrieveRankingTable(Table, _view, MostRows, getRelatedClans: false, (error, table, reply) =>
        {
            if (request == latestRequest && this != null)
                OnRankingTableRetrieved(error, table, reply);
        });
    }

    /// <summary>A row without a player's record is left out, and keeps its position.</summary>
    public void OnRankingTableRetrieved(string? error, string tableName, Dictionary<string, ParseNode> reply)
    {
        if (!string.IsNullOrEmpty(error))
        {
            Debug.LogErrorf("OnResultsRetrieved: {0}", error);
            // A failed refresh leaves a list that is already shown as it was; only a view still
            // waiting for its first rows turns to Failed.
            if (standing == Standing.Loading)
                standing = Standing.Failed;
            return;
        }

        // Read before standing is overwritten, as it decides about scrolling below.
        bool wasListed = standing == Standing.Listed;
        foreach (PlayerPublicProfile user in reply.ObjectsIn("users").Select(FriendUtil.ParseUser).Where(user => user.Nickname != ""))
            _users[user.PlayerID] = user;
        // Must come after the users are stored, since UserOf looks them up. The filter is also
        // what lets CreateEntry take the user's value without a check.
        RankingPage.Row[] rows = [.. new RankingPage(reply).Rows.Where(row => UserOf(row) != null)];
        _entries.Clear();
        entryContainer.Object.Fill(entryTemplate, rows, CreateEntry);
        standing =
            _entries.Count > 0 ? Standing.Listed
            : _view == PlayerProfile.RankingView.Top ? Standing.Empty
            : Standing.Unplaced;
        // Somebody reading the list keeps his place when it is refreshed. Show has set Loading for
        // a new view, which therefore scrolls to the player's own row or to the top.
        if (!wasListed)
            ScrollTo(_view == PlayerProfile.RankingView.FocusUser ? Array.FindIndex(rows, row => row.IsOwn) : 0);
    }

    protected override void OnEnable()
    {
        PlayerProfile.profileChangeCallback += OnProfileChange;
        // Each enabling starts around the player again, but asks for nothing; that is left to Show
        // or to a profile change.
        _view = PlayerProfile.RankingView.FocusUser;
    }

    protected override void OnDisable() => PlayerProfile.profileChangeCallback -= OnProfileChange;

    private void Show(PlayerProfile.RankingView view)
    {
        _view = view;
        entryContainer.Object.Active = true;
        entryContainer.Object.KeepFirst(0);
        standing = Standing.Loading;
        OnProfileChange(PlayerProfile.instance);
    }

    private PlayerPublicProfile? UserOf(RankingPage.Row ranking) =>
        Cells.TryInt(ranking.Id, out int id) && _users.TryGetValue(id, out PlayerPublicProfile user) ? user : null;

    private void CreateEntry(LeaderboardEntry entry, RankingPage.Row ranking)
    {
        entry.Init(ranking.Position, ranking.Score, (int)LeaderboardScreen.EffortIndex.Cash, UserOf(ranking)!.Value, ranking.IsOwn);
        _entries.Add(entry);
    }

    private void ScrollTo(int row)
    {
        scroller.Content.LayOutNow();
        scroller.Stop();
        // 1 is the top and 0 the bottom. Row 7 of 50 gives 1 - 7/49, about 0.86. Row 0 and the -1
        // of a row not found go to the top, which also keeps a single entry from dividing by zero.
        scroller.VerticalPosition = row > 0 ? 1 - row / (_entries.Count - 1f) : 1;
    }
}
