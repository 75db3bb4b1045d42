namespace Heist;

/// <summary>Tables of players behind tabs, with the best of the chosen one in a column at the side.</summary>
public abstract class TabbedLeaderboards : LeaderboardScreen
{
    private const float SIDEBAR_FADE = 0.3f;

    public Label sideTitle = null!;
    public Group sideFader = null!;

    /// <summary>What the side column is called once it has faded back in.</summary>
    public string sidebar_title = "";
    public SceneObject leaders = null!;

    /// <summary>One for each table, with the side column's name beside it.</summary>
    public (Toggle Control, string SideTitle)[] tabs = [];

    private bool first_pass = true;
    private Sequence? anim_seq;

    public int active_tab { get; private set; }

    protected abstract FE.UITab[] Tabs { get; }

    public void SetActiveTab(int t)
    {
        if (t == active_tab && !first_pass)
            return;
        foreach ((int number, FE.UITab tab) in Tabs.Index())
            tab.Toggle(number == t);
        rankingView = PlayerProfile.RankingView.Top;
        (active_tab, first_pass) = (t, false);
        if (t < 0 || t >= Tabs.Length)
            return;
        ShowTab(t);
        if (t < tabs.Length)
            ShowChoice(tabs[t].Control, tabs[t].SideTitle);
    }

    public void UpdateSidebar() => FadeSidebar(0).Insert(SIDEBAR_FADE, ShowSidebar);

    public void ShowSidebar()
    {
        sideTitle.Text = sidebar_title;
        FadeSidebar(1);
    }

    public void UpdateSidebarLeaders(string table)
    {
        foreach (SceneObject tile in leaders.Children)
            tile.Get<LeaderboardLeaderTile>()!.Hide();
        ShowLeaderTiles(table, leaders);
    }

    protected abstract void ShowTab(int t);

    protected override void PerformInvoke()
    {
        base.PerformInvoke();
        player_button.Live()?.HideDisplay();
        (first_pass, active_tab) = (true, 0);
    }

    /// <summary>The screen may have been left while the column faded.</summary>
    protected override void OnEnable() => ShowSidebar();

    protected override void OnDisable()
    {
        base.OnDisable();
        anim_seq?.Kill();
    }

    /// <summary>A screen that opens chooses its tab without a press.</summary>
    private void ShowChoice(Toggle tab, string sideTitle)
    {
        tab.IsOn = true;
        if (sidebar_title == sideTitle)
            return;
        sidebar_title = sideTitle;
        UpdateSidebar();
    }

    private Sequence FadeSidebar(float alpha)
    {
        anim_seq?.Kill();
        return anim_seq = new Sequence(this).Append(sideFader.FadeTo(alpha, SIDEBAR_FADE));
    }
}
