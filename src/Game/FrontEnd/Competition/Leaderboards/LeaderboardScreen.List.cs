namespace Heist;

// The list. It asks for as many rows as it has, and fills the same ones again with every reply.
public abstract partial class LeaderboardScreen
{
    private const float SCROLL_RATE = 10;
    private const float CLOSE_ENOUGH = 0.001f;

    public SceneObject content = null!;
    public ScrollView contentScroll = null!;
    public SceneObject noResultsFound = null!;
    public SceneObject youreNotHere = null!;
    public SceneObject fetchingData = null!;

    protected Dictionary<string, CachedClan> cachedClans = [];

    private readonly RankingRequests listRequests = new();

    /// <summary>The row to bring into view.</summary>
    private SceneObject? myEntry;
    private bool resetScroll;

    /// <summary>The last request was answered with an error.</summary>
    public bool hasFailed => !content.Active && !fetchingData.Active && ready;

    /// <summary>The rows around the player were asked for, and there are none.</summary>
    public bool lacksPlayer { get; private set; }

    public void ShowLeaderboard(bool isVisible, string table)
    {
        if (!isVisible)
            return;
        myEntry = null;
        resetScroll = true;
        currentSelectedTable = table;
        UpdateLeaderboardData();
    }

    public void OnShowMe()
    {
        myEntry = null;
        resetScroll = true;
        rankingView = PlayerProfile.RankingView.FocusUser;
        UpdateLeaderboardData();
    }

    public void OnShowTop50()
    {
        rankingView = PlayerProfile.RankingView.Top;
        UpdateLeaderboardData();
    }

    protected virtual void UpdateLeaderboardData()
    {
        content.Active = noResultsFound.Active = youreNotHere.Active = lacksPlayer = false;
        fetchingData.Active = true;
        SetButtonsActive(false);
        listRequests.Send(this, currentSelectedTable, rankingView, content.Children.Count, OnResultsRetrieved);
        SetupBlacklistDisplay();
    }

    protected virtual void OnResultsRetrieved(string? error, string table, Dictionary<string, ParseNode> reply)
    {
        if (table != currentSelectedTable || !Arrived(error))
            return;
        RankingPage page = Read(reply);
        ShowRows(page, (widget, row) => Fill(widget.Get<LeaderboardEntry>()!, page, row));
    }

    /// <summary>Ends the wait for the list. False after an error, which leaves the list hidden.</summary>
    protected bool Arrived(string? error)
    {
        fetchingData.Active = false;
        if (!PlayerProfile.LogIfFailed(error))
            return true;
        SetButtonsActive(true);
        return false;
    }

    protected RankingPage Read(Dictionary<string, ParseNode> reply)
    {
        var page = new RankingPage(reply);
        foreach (CachedClan clan in page.RelatedClans)
            cachedClans[clan.clanID] = clan;
        return page;
    }

    /// <param name="fill">Shows a row in a widget, or deactivates that; it answers whether the row is the player's.</param>
    protected void ShowRows(RankingPage page, Func<SceneObject, RankingPage.Row, bool> fill)
    {
        content.Active = true;
        for (int n = 0; n < content.Children.Count; n++)
        {
            SceneObject widget = content.Children[n];
            widget.Active = n < page.Rows.Count;
            if (widget.Active && fill(widget, page.Rows[n]))
                myEntry = widget;
        }
        if (page.HasRankings)
            resetScroll = myEntry == null;
        contentScroll.Content.LayOutNow();

        noResultsFound.Active = page.Rows.Count == 0 && rankingView == PlayerProfile.RankingView.Top;
        lacksPlayer = page.Rows.Count == 0 && rankingView == PlayerProfile.RankingView.FocusUser;
        youreNotHere.Active = lacksPlayer || hasNoCard;
        SetButtonsActive(true);
    }

    protected override void OnStep()
    {
        if (myEntry == null)
        {
            resetScroll = resetScroll && !ScrollTowards(1);
            return;
        }
        float view = contentScroll.Viewport.Rect.Size.Y;
        float room = contentScroll.Content.Rect.Size.Y - view;
        float middle = -view / 2 - myEntry.Get<Element>()!.AnchoredPosition.Y;
        if (room <= 0 || ScrollTowards(1 - Maths.Clamp01(middle / room)))
            myEntry = null;
    }

    /// <summary>True when it is there, or the player has taken the list into his own hands.</summary>
    private bool ScrollTowards(float target)
    {
        if (contentScroll.IsDragging || contentScroll.IsGliding)
            return true;
        contentScroll.VerticalPosition = float.Lerp(contentScroll.VerticalPosition, target, Maths.Clamp01(SCROLL_RATE * Clock.Delta));
        return MathF.Abs(target - contentScroll.VerticalPosition) <= CLOSE_ENOUGH;
    }

    private bool Fill(IRankingWidget widget, RankingPage page, RankingPage.Row row)
    {
        PlayerPublicProfile? found = page.UserOf(row);
        widget.Object.Active = row.IsFake || found != null;
        if (row.IsFake)
            widget.InitFake(row.Id, row.Position, row.Score, (int)nType);
        else if (found is { } user)
            widget.Show(row.Position, row.Score, (int)nType, user, row.IsOwn, cachedClans.GetValueOrDefault(user.ClanID));
        return row.IsOwn;
    }
}
