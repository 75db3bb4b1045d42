namespace CorvaneVantorSDK;

/// <summary>Loads ads for the user in the field and puts them on every group of the scene.</summary>
public sealed class InGameAdSampleDirector : Component
{
    private static readonly string[] TextureIds = ["TestLandscape", "TestSquare", "TestProgrammatic"];

    public TextInput _userIdInputField = null!;
    public Label _statusText = null!;
    public VantorInGameAdLoader _adLoader = null!;
    public Camera _impressionCamera = null!;

    public void OnUserIDDone(string? userID) => OnUserIDUpdated(userID);

    public void OnUserIDUpdated(string? userID)
    {
        VantorInGameAds.SetImpressionUserId(userID);
        VantorDataShunt.SetUserID(userID);
    }

    public void OnLoadInGameAdsSimple() => VantorInGameAdLoader.Instance.Live()?.LoadInGameAdsSimple();

    public void OnLoadInGameAds()
    {
        _statusText.Text = "Loading in-game ads...";

        // At a second visit the scene's own loader has given way to the one of the first.
        VantorInGameAdLoader? loader = _adLoader.Live() ?? VantorInGameAdLoader.Instance;
        loader.Live()?.LoadInGameAds(_userIdInputField.Text, TextureIds, OnInGameAdsLoaded);
    }

    public void OnInGameAdsLoaded(string? userId, bool success)
    {
        _userIdInputField.Text = userId;
        OnUserIDUpdated(userId);
        _statusText.Text = success ? "Loaded in-game ads successfully." : "Loading in-game ads failed.";
        Scenes.FindAll<VantorInGameAdGroup>().ForEach(group => group.Configure());
    }

    protected override void OnCreate()
    {
        _statusText.Text = "No in-game ads loaded.";
        VantorInGameAds.SetImpressionCamera(_impressionCamera);
        _userIdInputField.Text = VantorDataShunt.GetUserID();
    }

    protected override void OnDestroy() => VantorInGameAds.SetImpressionCamera(null);
}
