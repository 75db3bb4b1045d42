/*
 * Chooses the map, the cloud region and the side for the next match. Picking a map stores its
 * index, and UseCustomMap then writes it to PlayerProfile.customMap or clears that. A region goes
 * into the network settings at once, or for "BEST" is resolved by a coroutine;
 * UpdateNetworkDisplay then shows the code and saves it. The play handlers set the role and pass
 * the choice to the event listener.
 */
using Qwx;

namespace FE;

// The map and the region of the next match.
public sealed partial class DevOptions
{
    /// <summary>By the number of their <see cref="RoomRegion"/>.</summary>
    private static readonly string[] RegionNames = ["eu", "us", "asia", "jp", "none", "au", "usw", "sa", "cae", "kr", "in", "ru", "rue"];

    /// <summary>Where the map list starts; below 0, at the loaded level.</summary>
    private static readonly int _lastMapIndex = -1;

    internal Label _cycleMapText = null!;
    internal Label _currentBestRegion = null!;
    internal SceneObject _debugRoot = null!;
    internal SceneObject _levelSelectionRoot = null!;
    internal SceneObject _specificLevelSelection = null!;
    internal SceneObject _specificSelectableLevelTemplate = null!;
    internal Toggle _useCustomMap = null!;

    /// <summary>
    /// An index into Constants.Maps. It is kept when the custom map is switched off, so switching
    /// it on again brings back the last pick.
    /// </summary>
    private int _mapIndex;

    public void ShowMapList(bool show) => (_levelSelectionRoot.Active, _debugRoot.Active) = (show, !show);

    public void OnSelectMap(int index)
    {
        _mapIndex = index;
        // Silent, so that the toggle's own event adds no second call to the one below.
        _useCustomMap.SetSilently(true);
        UseCustomMap(true);
        Debug.ILog($"OnSelectMap: {Constants.Maps[index].DisplayName}");
        ShowMapList(false);
    }

    public void UseCustomMap(bool use)
    {
        PlayerProfile.customMap = use ? Constants.Maps[_mapIndex] : null;
        SetMapButtonText();
    }

    public void OnClickPlaySniper() => Play(GameRole.Sniper, Noteable.SelectedSniperRole);

    public void OnClickPlayThief() => Play(GameRole.Thief, Noteable.SelectedThiefRole);

    /// <param name="region">"EU", "USW", "SA" or "BEST".</param>
    public void OnClickSelectCloudRegion(string region)
    {
        RoomSettings settings = RealtimeNetwork.Settings;
        switch (region)
        {
            case "EU":
                settings.BestRegion = RoomRegion.Europe;
                break;
            case "USW":
                settings.BestRegion = RoomRegion.AmericaWest;
                break;
            case "SA":
                settings.BestRegion = RoomRegion.SouthAmerica;
                break;
            case "BEST":
                // Returns instead of breaking, because the region is known only later; the
                // coroutine updates the display itself.
                RefreshBestRegion();
                return;
            default:
                Debug.LogError($"Unhandled region: {region}");
                break;
        }
        UpdateNetworkDisplay();
    }

    public void RefreshBestRegion() => StartRoutine(DoRefreshBestRegion());

    private IEnumerator DoRefreshBestRegion()
    {
        if (NetworkResolveBestRegion.Instance.Live() is not { } resolver)
        {
            Debug.LogError("No instance of NetworkResolveBestRegion found");
            yield break;
        }
        // Without the reset, an earlier result could end the loop below at once.
        resolver.ResetBestRegion();
        int handle = ShowPleaseWait("Refreshing...");
        // Looks once a frame, with the dialog up, until the resolver reports a result.
        while (!resolver.RegionResolved)
            yield return null;
        UpdateNetworkDisplay();
        Core.instance.DismissModal(ref handle);
    }

    private void UpdateNetworkDisplay()
    {
        RoomRegion region = NetworkController.GetRegionCode();
        // 0 reads "eu" and 6 "usw"; a number outside the table falls back to the enum's own text.
        _currentBestRegion.Text = RegionNames.ElementAtOrDefault((int)region) ?? $"{region}";
        NetworkController.SaveRegionCodeToPrefs();
    }

    private void Play(GameRole role, Noteable choice)
    {
        // Without a listener nothing happens, and the role keeps its value too.
        if (eventListener == null)
            return;
        // Set before the event, so that the listener already finds the role in place.
        Matchmaking.matchRole = role;
        eventListener.OnEvent(choice);
    }

    private void InitialiseAvailableMaps()
    {
        int loaded = Constants.Maps.FindIndex(map => map.SceneFile == NetworkController.loadedLevelName);
        // FindIndex gives -1 when the loaded level isn't in the list, and Max turns that into 0,
        // the first map.
        _mapIndex = _lastMapIndex >= 0 ? _lastMapIndex : Math.Max(loaded, 0);
        foreach ((int index, Constants.MapInfo map) in Constants.Maps.Index())
        {
            // The template itself becomes entry 0, so 4 maps need 3 copies.
            SceneObject button =
                index == 0 ? _specificSelectableLevelTemplate : _specificSelectableLevelTemplate.Clone(_specificLevelSelection);
            button.Get<SelectMapButton>()!.Initialise(index, map.DisplayName, OnSelectMap);
        }
        SetMapButtonText();
    }

    private void SetMapButtonText() =>
        _cycleMapText.Text = $"Selected Map:\n{(PlayerProfile.customMap != null ? Constants.Maps[_mapIndex].DisplayName : "None")}";
}
