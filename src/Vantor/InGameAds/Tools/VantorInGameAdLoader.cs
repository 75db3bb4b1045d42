namespace CorvaneVantorSDK;

/// <summary>Loads the ads of a scene and puts them on its groups, for a game that has no code of its own for that. There is one for the whole run.</summary>
public sealed class VantorInGameAdLoader : Component
{
    public bool RequestTestAds;

    private readonly List<string> textureIdsInActiveScene = [];
    private string[] activeTextureIdsInScene = [];
    private bool _loading;

    static VantorInGameAdLoader() =>
        World.ShuttingDown += () =>
        {
            Instance = null;
            InGameAdTextures.Clear();
        };

    public delegate void OnLoadInGameAdsCompleted(string? userId, bool success);

    public static VantorInGameAdLoader? Instance
    {
        get => field.Live();
        private set;
    }

    /// <summary>The sets that were built through a loader and not yet destroyed, oldest first.</summary>
    public static List<VantorInGameAdTextures> InGameAdTextures { get; } = [];

    /// <summary>A <see cref="LoadInGameAdsSimple"/> has ended, well or not.</summary>
    public bool AdLoadCompleted { get; private set; }

    public static void SaveInGameAdTextures(VantorInGameAdTextures set) => InGameAdTextures.Add(set);

    public static void DestroyInGameAdTextures() => DestroyWhere(_ => true);

    /// <summary>Replaces all ads. While another load is under way it fails at once.</summary>
    public void LoadInGameAds(string? userId, string[] textureIds, OnLoadInGameAdsCompleted? onCompleted) =>
        Load(userId, textureIds, onCompleted, DestroyInGameAdTextures);

    /// <summary>Loads for the stored user and for the groups that were there when the loader came.</summary>
    public void LoadInGameAdsSimple() => LoadInGameAds(VantorDataShunt.GetUserID(), activeTextureIdsInScene, OnAdLoadCompleted);

    /// <summary>Replaces the ads of these textures and keeps the others.</summary>
    public void ReLoadProgramaticInGameAds(string? userId, string[] textureIds, OnLoadInGameAdsCompleted? onCompleted) =>
        Load(userId, textureIds, onCompleted, () => DestroyWhere(set => textureIds.Contains(set.TextureInfo.textureId)));

    public List<string> FindActiveTextureIdsAtScene()
    {
        textureIdsInActiveScene.AddRange(Scenes.FindAll<VantorInGameAdGroup>().Select(group => group.TextureId));
        return textureIdsInActiveScene;
    }

    protected override void OnCreate()
    {
        if (Instance != null)
        {
            Object.Destroy();
            return;
        }

        Instance = this;
        Object.KeepAcrossScenes();
        activeTextureIdsInScene = [.. FindActiveTextureIdsAtScene()];
        VantorInGameAdImpressionTracker.OnReRequestProgramaticAds += ReLoadProgramaticInGameAds;
    }

    protected override void OnDestroy() => VantorInGameAdImpressionTracker.OnReRequestProgramaticAds -= ReLoadProgramaticInGameAds;

    private static void DestroyWhere(Predicate<VantorInGameAdTextures> isOutdated)
    {
        InGameAdTextures.FindAll(isOutdated).ForEach(VantorInGameAds.DestroyInGameAdTextures);
        InGameAdTextures.RemoveAll(isOutdated);
    }

    private static void ConfigureGroups(VantorInGameAdTextures set)
    {
        foreach (VantorInGameAdGroup group in Scenes.FindAll<VantorInGameAdGroup>())
        {
            if (set.TextureInfo.textureId?.Contains(group.TextureId, StringComparison.Ordinal) == true)
                group.Configure();
        }
    }

    private void Load(string? userId, string[] textureIds, OnLoadInGameAdsCompleted? onCompleted, Action makeRoom)
    {
        if (_loading)
        {
            onCompleted?.Invoke(userId, false);
            return;
        }

        _loading = true;
        makeRoom();
        VantorInGameAdType adType = RequestTestAds ? VantorInGameAdType.LocalTest : VantorInGameAdType.Server;
        VantorInGameAds.LoadInGameAds(this, userId, adType, textureIds, SaveInGameAdTextures, OnLoaded, ConfigureGroups);

        void OnLoaded(string? knownUserId, string? error)
        {
            if (error != null)
                Log.Error(error);
            _loading = false;
            onCompleted?.Invoke(knownUserId, error == null);
        }
    }

    private void OnAdLoadCompleted(string? userId, bool success)
    {
        VantorInGameAds.SetImpressionUserId(userId);
        VantorDataShunt.SetUserID(userId);
        AdLoadCompleted = true;
        Scenes.FindAll<VantorInGameAdGroup>().ForEach(group => group.Configure());
    }
}
