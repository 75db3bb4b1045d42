namespace Heist;

// What stands beside the list: the player's card, and the tiles of the best.
public abstract partial class LeaderboardScreen
{
    public LeaderboardEntry? player_button;
    public SceneObject? player_button_display;
    public SceneObject? rewards_content;

    private readonly RankingRequests cardRequests = new();
    private readonly RankingRequests leaderRequests = new();
    private SceneObject? leaders_content;
    private string? _currentLeaderTable;

    /// <summary>The note that says so stands in the card's place, and comes back with every list of this table.</summary>
    private bool hasNoCard;

    public void ShowLeaderTiles(string table, SceneObject container)
    {
        (leaders_content, _currentLeaderTable) = (container, table);
        foreach (SceneObject tile in container.Children)
            tile.Active = false;
        leaderRequests.Send(this, table, rankingView, container.Children.Count, OnResultsRetrievedLeaders);
    }

    public void SetPlayerCardDisplay(bool isRanked)
    {
        player_button_display.Live()?.Active = isRanked;
        youreNotHere.Active = hasNoCard = !isRanked;
    }

    protected virtual void UpdatePlayerCardData()
    {
        // The card of the table before must not stay: the player may not be in this one.
        player_button_display.Live()?.Active = false;
        hasNoCard = false;
        cardRequests.Send(this, currentSelectedTable, PlayerProfile.RankingView.FocusUser, 1, OnResultsRetrievedPlayer);
    }

    protected virtual void OnResultsRetrievedPlayer(string? error, string table, Dictionary<string, ParseNode> reply)
    {
        if (table != currentSelectedTable || PlayerProfile.LogIfFailed(error) || player_button == null)
            return;
        RankingPage page = Read(reply);
        if (page.Rows.Count == 0 && !page.IsMalformed)
            SetPlayerCardDisplay(false);
        foreach (RankingPage.Row row in page.Rows.Take(content.Children.Count))
        {
            if (!Fill(player_button, page, row))
                continue;
            myEntry = player_button.Object;
            SetPlayerCardDisplay(true);
        }
    }

    protected virtual void OnResultsRetrievedLeaders(string? error, string table, Dictionary<string, ParseNode> reply)
    {
        if (table != _currentLeaderTable || PlayerProfile.LogIfFailed(error))
            return;
        RankingPage page = Read(reply);
        foreach ((SceneObject tile, RankingPage.Row row) in leaders_content!.Children.Zip(page.Rows))
        {
            if (Fill(tile.Get<LeaderboardLeaderTile>()!, page, row))
                myEntry = tile;
        }
    }
}
