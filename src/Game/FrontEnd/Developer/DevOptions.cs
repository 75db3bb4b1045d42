/*
 * Keeps the developers' screen in order: fills the main page, swaps it with the panels, answers
 * the back button and supplies the dialogs and the error log for the grants and settings. OnStart
 * fills the page and builds the map and mask lists once; later enables and profile updates only
 * run UpdateUI. Panels open and close through Open and Close, which switch the menu the other way.
 */
namespace FE;

/// <summary>The developers' tools: a main page, and at most one panel in its place. Only an action with its state's name leads here.</summary>
public sealed partial class DevOptions : PlainScreen
{
    internal Element _menuTransform = null!;
    internal Element _maskCheatTransform = null!;
    internal Element _matchSettingsTransform = null!;
    internal Element _keychainTransform = null!;
    internal Element _languageTransform = null!;
    internal Element _networkTransform = null!;
    internal Element _vantorTransform = null!;
    internal SceneObject _grantLootSafeContainer = null!;
    internal Label _playerId = null!;
    internal Label _mmMode = null!;
    internal Label _userLang = null!;

    private static PlayerProfile Profile => PlayerProfile.instance;

    public void OnClickMatchSettings() => Open(_matchSettingsTransform.Object);

    public void OnReturnFromMatchSettings() => Close(_matchSettingsTransform.Object);

    public void OnClickKeychainSettings()
    {
        // Read anew at each opening, before the panel becomes visible.
        FillKeychainDisplay();
        Open(_keychainTransform.Object);
    }

    public void OnReturnFromKeychainSettings() => Close(_keychainTransform.Object);

    public void OnClickNetwork()
    {
        Open(_networkTransform.Object);
        // Also saves the region code to the preferences, so opening this panel writes as well as
        // reads.
        UpdateNetworkDisplay();
    }

    public void OnReturnFromNetwork() => Close(_networkTransform.Object);

    public void OnClickLanguage()
    {
        Open(_languageTransform.Object);
        UpdateLanguageTitle();
        UpdateLanguageToggles();
    }

    public void OnReturnFromLanguage() => Close(_languageTransform.Object);

    public void OnClickVantor()
    {
        Open(_vantorTransform.Object);
        UpdateVantorStatus();
    }

    public void OnReturnFromVantor() => Close(_vantorTransform.Object);

    public void OnOpenGrantSafes() => Open(_grantLootSafeContainer);

    public void OnReturnFromSafes() => Close(_grantLootSafeContainer);

    public void OnReturnFromMasks()
    {
        Debug.ILog("OnReturnFromMasks");
        Close(_maskCheatTransform.Object);
    }

    /// <summary>From the match settings the press also leaves the screen. The keychain panel stays open.</summary>
    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        if (_matchSettingsTransform.Object.ActiveInWorld)
        {
            OnReturnFromMatchSettings();
            return false;
        }

        // One press closes one panel at most, the first in this order that is active, and true is
        // returned for it. The base class decides only when none of them is open.
        if (_maskCheatTransform.Object.ActiveInWorld)
            OnReturnFromMasks();
        else if (_grantLootSafeContainer.ActiveInWorld)
            OnReturnFromSafes();
        else if (_languageTransform.Object.ActiveInWorld)
            OnReturnFromLanguage();
        else if (_networkTransform.Object.ActiveInWorld)
            OnReturnFromNetwork();
        else if (_vantorTransform.Object.ActiveInWorld)
            OnReturnFromVantor();
        else
            return base.OnBackButtonPressed(applicationBackButton);
        return true;
    }

    public override void OnPlayerProfileUpdated(PlayerProfile profile) => UpdateUI(profile);

    public void UpdateUI(PlayerProfile profile)
    {
        // Until the profile is ready the page stays as it is; OnPlayerProfileUpdated comes back
        // here later.
        if (!PlayerProfile.initialized)
            return;
        // Has to enclose ShowSwitches. Left raised, it would make Write ignore the developer's own
        // presses as well.
        _updating = true;
        _playerId.Text = $"ID: {profile.publicID}";
        _mmMode.Text = BuildVersion.gameVersion;
        _userLang.Text = DeviceHelper.GetUserLanguage();
        ShowSwitches(profile);
        // The first dollar sign within the quotes is plain text, so a dCash of 500000 reads
        // "+$500000".
        _grantCashLabel.Text = $"+${dCash}";
        _grantGoldLabel.Text = $"+G{dGold}";
        UpdateCustomersButton();
        _updating = false;
    }

    protected override void OnStart()
    {
        UpdateUI(Profile);
        ShowMapList(false);
        InitialiseAvailableMaps();
        InitialiseMaskCollections();
    }

    protected override void OnEnable()
    {
        // The first enable is left to OnStart, which refreshes the page itself; this serves the
        // later ones.
        if (HasStarted)
            UpdateUI(Profile);
    }

    protected override void PerformInvoke()
    {
        // Close also switches the menu on, so the screen begins at its main page even if the mask
        // panel was left open.
        Close(_maskCheatTransform.Object);
        base.PerformInvoke();
    }

    protected override void PerformDismiss()
    {
        // Closing a panel that isn't open does no harm: it stays off and the menu on.
        Close(_maskCheatTransform.Object);
        Close(_languageTransform.Object);
        Close(_matchSettingsTransform.Object);
        base.PerformDismiss();
    }

    /// <summary>
    /// Null and empty both mean success, so callbacks can pass their error on unchecked.
    /// </summary>
    private static void LogFailure(string? error)
    {
        if (!string.IsNullOrEmpty(error))
            Stage.Log.Error(error);
    }

    private static void ShowError(string message) =>
        Core.instance.ShowModal(new ModalParams(ModalType.Error, ModalFeature.TitleError | ModalFeature.Ok, Message: message));

    private static void ShowStatus(string title, string message) =>
        Core.instance.ShowModal(new ModalParams(ModalType.Status, ModalFeature.Ok, title, message));

    /// <returns>The handle by which to dismiss it.</returns>
    private static int ShowPleaseWait(string message)
    {
        // ShowModal fills this in by reference. The caller has to keep the result, as DismissModal
        // needs it to take the dialog down.
        int handle = 0;
        Core.instance.ShowModal(
            ref handle,
            new ModalParams(ModalType.Message, ModalFeature.Spinner | ModalFeature.TitlePleaseWait, Message: message)
        );
        return handle;
    }

    /// <summary>
    /// Doesn't close another panel, so it relies on being called from the menu, where none is open.
    /// </summary>
    private void Open(SceneObject panel) => (panel.Active, _menuTransform.Object.Active) = (true, false);

    private void Close(SceneObject panel) => (panel.Active, _menuTransform.Object.Active) = (false, true);
}
