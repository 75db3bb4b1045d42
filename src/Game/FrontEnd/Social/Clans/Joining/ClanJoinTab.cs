using FE;

namespace Heist;

/// <summary>The list of clans, page by page. Region and search text take effect when the player has it searched.</summary>
public sealed partial class ClanJoinTab : ClanTab, IScrollDataSource
{
    /// <summary>The share of the list that is still to be scrolled when the next page is asked for.</summary>
    private const float NEAR_END = 0.1f;

    public ClanRegionEntry regionTemplate = null!;
    public SceneObject regionContent = null!;
    public SceneObject clansContent = null!;
    public SceneObject noClans = null!;

    /// <summary>Stands in place of a list that could not be fetched.</summary>
    public SceneObject unreachable = null!;
    public Button joinButton = null!;
    public Button privateJoinButton = null!;
    public SceneObject joinButtonObj = null!;
    public SceneObject privateJoinButtonObj = null!;
    public TextInput manualFind = null!;
    public ScrollView clansScroll = null!;

    private ClanRegionEntry? selectedRegion;
    private string currentRegion = ClanTexts.AllRegions;
    private IUnlimitedList scrollList = null!;
    private int latestRequest;
    private bool hasMorePages;

    public ClanJoinEntry? selectedClan { get; private set; }

    public bool isFetching { get; private set; }

    public void Configure()
    {
        currentRegion = ClanTexts.AllRegions;
        selectedRegion = regionTemplate.Fill(regionContent, currentRegion);
        RefreshClans();
    }

    public void RefreshClans()
    {
        Select(null);
        scrollList.ClearList();
        clansScroll.ScrollToStart();
        GetMoreData();
    }

    public void SetScrollList(IUnlimitedList list) => scrollList = list;

    /// <summary>Only the answer to the latest request is taken.</summary>
    public void GetMoreData()
    {
        int request = ++latestRequest;
        (isFetching, hasMorePages) = (true, false);
        noClans.Active = unreachable.Active = false;
        Profile.GetClans(
            manualFind.Text,
            currentRegion == ClanTexts.AllRegions ? "" : currentRegion,
            scrollList.CurrentItemCount,
            Constants.GameGlobals.clanMaxDownload,
            reverse: true,
            (error, total, clans) =>
            {
                if (IsAlive && request == latestRequest)
                    OnGetClans(error, total, clans);
            }
        );
    }

    public void OnGetClans(string? error, int totalClans, List<CachedClan>? clans)
    {
        bool failed = PlayerProfile.LogIfFailed(error);
        isFetching = false;
        scrollList.AddData(clans ?? []);
        noClans.Active = !failed && totalClans == 0 && scrollList.CurrentItemCount == 0;
        unreachable.Active = failed && scrollList.CurrentItemCount == 0;
        hasMorePages = clans is { Count: > 0 } && scrollList.CurrentItemCount < totalClans;
    }

    /// <summary>A wheel does not pull a list past its end, so the next page comes before that.</summary>
    public void OnScrolled(Vector2 position)
    {
        if (hasMorePages && position.Y < NEAR_END)
            GetMoreData();
    }

    public void OnRegionClicked(ClanRegionEntry row) => selectedRegion = row.TakeSelectionFrom(selectedRegion);

    public void OnFindClicked()
    {
        currentRegion = selectedRegion.Live()?.region ?? currentRegion;
        RefreshClans();
    }

    public void OnClanClicked(ClanJoinEntry cell) => Select(cell == selectedClan ? null : cell);

    private void Select(ClanJoinEntry? cell)
    {
        selectedClan.Live()?.OnSelect(false);
        selectedClan = cell;
        selectedClan.Live()?.OnSelect(true);

        CachedClan? clan = cell.Live()?.cachedClan;
        privateJoinButtonObj.Active = clan is { isPrivate: true };
        joinButtonObj.Active = !privateJoinButtonObj.Active;
        joinButton.Interactable = privateJoinButton.Interactable = clan != null && Profile.Level >= clan.minLevel;
    }
}
