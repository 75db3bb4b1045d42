namespace CorvaneVantorSDK;

/// <summary>Opens the page of the ad on its object when that is clicked, unless the click was meant for something else.</summary>
public sealed class VantorInGameAdClickHandler : Component, IColliderClick
{
    /// <summary>Off unless the scene switches it on: where clicks play the game, none may open a page.</summary>
    public bool ClicksEnabled;

    public bool PreventClicksThroughUI = true;

    /// <summary>What catches the pointer without being in the way, such as a pad that turns the view.</summary>
    public IgnoreUIElementData[] IgnoreUIElements = [];

    static VantorInGameAdClickHandler() => World.ShuttingDown += () => GlobalLogFlags = VantorInGameAdClickHandlerLogFlags.None;

    public static VantorInGameAdClickHandlerLogFlags GlobalLogFlags { get; set; }

    public VantorInGameAdAssetData? ActiveAdAsset { get; set; }

    /// <summary>Takes the place of opening the page.</summary>
    public Action? CustomClickAction { get; set; }

    public void Configure(VantorInGameAdAssetData? activeAdAsset) => ActiveAdAsset = activeAdAsset;

    public void Release() => ActiveAdAsset = null;

    void IColliderClick.OnColliderClick()
    {
        if (!ClicksEnabled)
            return;
        if (Scenes.Find<Canvas>() == null)
        {
            Log.Warning("Missing EventSystem.", this);
            return;
        }
        if (VantorInGameAdMisclickPreventer.Instance.Live() is { PreventAdClick: true })
            return;
        if (PreventClicksThroughUI && Pointers.IsOverInterface() && IsBlockedByUI())
            return;

        (CustomClickAction ?? OpenClickUrl)();
    }

    protected override void OnCreate() => VantorInGameAdMisclickPreventer.EnsureInstance();

    private bool IsBlockedByUI()
    {
        SceneObject? blocker = Pointers.AllHits(Input.PointerPosition).Find(hit => !IgnoreUIElements.Any(ignored => ignored.Object == hit));
        if (blocker == null)
            return false;

        Log.Info($"Ad click blocked by {blocker.Name}.");
        return true;
    }

    private void OpenClickUrl()
    {
        string? url = (ActiveAdAsset as VantorInGameAdAssetDataInternal)?.GetClickURL();
        if (!string.IsNullOrEmpty(url))
            Shell.Open(url);
        if (GlobalLogFlags.HasFlag(VantorInGameAdClickHandlerLogFlags.Click))
        {
            LogUtils.Log(
                "#66CC66",
                nameof(VantorInGameAdClickHandler),
                $"Clicked {Name} - URL: {(string.IsNullOrEmpty(url) ? "(No URL)" : url)}"
            );
        }
    }

    [Copied]
    public sealed class IgnoreUIElementData
    {
        public SceneObject? Object;
    }
}
