using Tutorial;

namespace Heist;

/// <summary>
/// The client's live mirror of the player's records on the server, and the only way to change them. Each subject has a file, with
/// its state, its loaders and its commands. It stays disabled until the catalogue has loaded.
/// </summary>
public sealed partial class PlayerProfile : Component
{
    public const string NoMoreAdsTag = "no_more_ads";
    public const int VIPSuitFlag = -1000;
    public const int NUM_BADGE_LAYERS = 3;
    public const int MAX_PLAYERS_PER_PARTY = 4;

    public static PlayerProfile instance = null!;

    /// <summary>The level picked for a custom match.</summary>
    public static Constants.MapInfo? customMap;

    private Dataset _userData = null!;
    private Dataset _clanData = null!;
    private bool gameDataUpdatePending;

    static PlayerProfile() => World.ShuttingDown += () => (profileChangeCallback, customMap) = (null, null);

    public delegate void ProfileChangeCallback(PlayerProfile profile);

    /// <summary>Raised after every batch of changes, before the callback of the command that brought them, and after new tuning.</summary>
    public static event ProfileChangeCallback? profileChangeCallback;

    /// <summary>The player and his clan are loaded.</summary>
    public static bool initialized { get; private set; }

    /// <summary>The inventory has been linked at least once. Comes before <see cref="initialized"/>.</summary>
    public bool ready { get; private set; }

    public Dataset? userData => _userData.Live() is { ready: true } ? _userData : null;
    public Dataset? clanData => _clanData.Live() is { ready: true } ? _clanData : null;

    public void OnPlayerProfileChanged()
    {
        // One screen that fails must not keep the news from the others.
        foreach (ProfileChangeCallback listener in Delegate.EnumerateInvocationList(profileChangeCallback))
            World.Guard(() => listener(this));
    }

    /// <summary>Mirrors a record that no server stands behind. Commands are queued there and never answered.</summary>
    internal void StartOffline(Dataset record)
    {
        (_userData, _clanData) = (record, new Dataset());
        masterVolume = record.GetSection(DeviceSectionPrefix)?.Float("masterVolume") ?? 0;
        record.Subscribe(OnSectionChange);
        initialized = true;
    }

    protected override void OnCreate()
    {
        if (instance == null)
        {
            instance = this;
            return;
        }

        Debug.LogError("Too many PlayerProfile instances");
        Object.Active = false;
    }

    protected override void OnStart()
    {
        if (Object.Get<GameData>() is { } gameData)
            StartRoutine(Start(gameData));
    }

    protected override void OnDestroy()
    {
        if (!ReferenceEquals(instance, this))
            return;
        Party.OnDestroy();
        _clanData.Live()?.Unsubscribe(OnClanSectionChange);
        _userData.Live()?.Unsubscribe(OnSectionChange);
        (instance, initialized) = (null!, false);
    }

    private IEnumerator Start(GameData gameData)
    {
        initialized = false;
        gameData.OnInitialised += OnGameDataLoaded;
        NotificationHelper.CancelAllLocalNotifications();
        while (Meta.Instance == null || !Meta.Instance.Started)
            yield return null;

        Party = new Party();
        _userData = Meta.Instance.FindDataSet(Meta.USER_DATA);
        _clanData = Meta.Instance.FindDataSet(Meta.CLAN_DATA);
        while (userData.Live()?.GetSection(ProfileSection) == null)
            yield return null;

        _userData.Subscribe(OnSectionChange);
        _clanData.Subscribe(OnClanSectionChange);
        TutorialManager.userDataset = _userData;
        while (!ready)
            yield return null;
        if (!nickChosen)
            SetDefaultNickname();

        while (_userData.GetSection(ClanSection) == null)
            yield return null;
        if (ClanLostUnawares is { Length: > 0 } lost)
            GetClan(lost, ClanDatasetSynced);
        while (NamesAClan() && !clanLoadSettled)
            yield return null;

        initialized = true;
        if (gameDataUpdatePending)
            OnGameDataLoaded();
        while (!MetaAnalytics.Ready)
            yield return null;
        MetaAnalytics.ReportMetagameInitialised();
    }

    private bool NamesAClan() =>
        _userData.GetSection(ClanSection) is { } clan && clan.Get("id", out string? id) && !string.IsNullOrEmpty(id);

    private void OnGameDataLoaded()
    {
        gameDataUpdatePending = !initialized;
        if (!initialized)
            return;

        // A reload makes new seasons and gadget definitions, and he would go on with the untuned ones.
        currentSeason = Constants.GetSeason(currentSeason?.id);
        _userData.EnumSections(GadgetSectionPrefix, LoadInventoryItem);
        ownedRifles.ForEach(rifle => rifle.CleanRifle());
        UpdateBag();
        OnPlayerProfileChanged();
    }
}
