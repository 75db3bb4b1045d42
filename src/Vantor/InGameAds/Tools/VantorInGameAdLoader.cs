namespace CorvaneVantorSDK;

/// <summary>Loads the ads of a scene and puts them on its groups, for a game that has no code of its own for that. There is one for the whole run.</summary>
public sealed class VantorInGameAdLoader : Component
{
    public bool RequestTestAds;

    private readonly List<string> textureIdsInActiveScene = [];
    private string[] activeTextureIdsInScene = [];
    private string? _userId;
    private bool _loading;
    private int _waitingTexturesCount;
    private OnLoadInGameAdsCompleted? _onCompleted;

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

    private void Load(string? userId, string[] textureIds, OnLoadInGameAdsCompleted? onCompleted, Action makeRoom)
    {
        if (_loading)
        {
            onCompleted?.Invoke(userId, false);
            return;
        }

        (_userId, _onCompleted, _loading) = (userId, onCompleted, true);
        makeRoom();
        var adType = RequestTestAds ? VantorInGameAdType.LocalTest : VantorInGameAdType.Server;
        VantorConnect.instance.RequestInGameAds(userId, adType, textureIds, OnRequestInGameAdsCompleted);
    }

    private void OnRequestInGameAdsCompleted(
        string? userId,
        List<VantorInGameAdTextureInfoData>? descriptions,
        VantorConnectResponseCode code,
        string? message
    )
    {
        if (!IsAlive)
            return;
        if (code != VantorConnectResponseCode.IOk)
        {
            Log.Error(string.IsNullOrEmpty(message) ? $"{code}" : message);
            FinishLoading(false);
            return;
        }

        // Groups show their set as soon as it is built, and their load impressions need the user by then.
        _userId = userId;
        VantorInGameAds.SetImpressionUserId(userId);
        if (descriptions is not { Count: > 0 })
        {
            FinishLoading(true);
            return;
        }

        Log.Info($"Creating textures for {descriptions.Count} entries.");
        _waitingTexturesCount = descriptions.Count;
        foreach (var description in descriptions)
            VantorInGameAds.CreateInGameAdTexturesAsync(description, OnInGameAdTexturesCreated);
    }

    private void OnInGameAdTexturesCreated(VantorInGameAdTextures set)
    {
        if (!IsAlive)
        {
            VantorInGameAds.DestroyInGameAdTextures(set);
            return;
        }

        SaveInGameAdTextures(set);
        if (--_waitingTexturesCount == 0)
        {
            Log.Info("Textures created.");
            FinishLoading(true);
        }

        foreach (var group in Scenes.FindAll<VantorInGameAdGroup>())
        {
            if (set.TextureInfo.textureId?.Contains(group.TextureId, StringComparison.Ordinal) == true)
                group.Configure();
        }
    }

    private void FinishLoading(bool success)
    {
        string? userId = _userId;
        (_userId, _loading) = (null, false);
        _onCompleted?.Invoke(userId, success);
    }

    private void OnAdLoadCompleted(string? userId, bool success)
    {
        VantorInGameAds.SetImpressionUserId(userId);
        VantorDataShunt.SetUserID(userId);
        AdLoadCompleted = true;
        Scenes.FindAll<VantorInGameAdGroup>().ForEach(group => group.Configure());
    }
}
