/*
 * Links the main page's toggles to settings in the profile, TextBible, Core and the preferences,
 * and runs single commands such as resetting the user. ShowSwitches carries the settings to the
 * toggles, and the OnChange handlers carry a press back. UpdateUI raises _updating while it calls
 * ShowSwitches, and Write then drops what the toggles report.
 */
using Vq8;

namespace FE;

// The main page's switches and one-shot commands.
public sealed partial class DevOptions
{
    private const string SHOW_BUCKETS_KEY = "show_level_buckets";
    private const int TEST_NOTIFICATION_SECONDS = 15;

    internal Toggle _useSniperBotToggle = null!;
    internal Toggle _showBotDefsToggle = null!;
    internal Toggle _testBible = null!;
    internal Toggle _noTimeLimit = null!;
    internal Toggle _newSpeedCalc = null!;
    internal Toggle _hideFPS = null!;
    internal Toggle _forceDailyRewardUI = null!;
    internal Toggle _showBuckets = null!;
    internal SceneObject _resetUserButton = null!;

    /// <summary>The switches are being set from the profile, and are not to write back to it.</summary>
    private bool _updating;

    public void OnChangeShowBotDefs(bool on) => Write(Profile.SetBotDefsAsTitles, on);

    public void OnChangeTestBible(bool on) => Write(TextBible.instance.TestMode, on);

    /// <summary>
    /// The profile keeps the opposite sense: switching auto sign-in on passes false.
    /// </summary>
    public void OnChangeUseAutoSignIn(bool on) => Write(Profile.SetDisableAutoSignIn, !on);

    public void OnChangeNoTimeLimit(bool on) => Write(Profile.SetNoTimeLimit, on);

    public void OnChangeNewSpeedCalc(bool on) => Write(Profile.SetNewSpeedCalc, on);

    /// <summary>
    /// Inverted, as the setting says whether the display is visible; ShowSwitches inverts it back.
    /// </summary>
    public void OnChangeHideFPS(bool on) => Write(static visible => Core.instance.debugUiVisible = visible, !on);

    /// <summary>
    /// Doesn't go through Write, so _updating has no effect on it. The switch is stored as 1 or 0,
    /// and ShowSwitches reads anything but 0 as on.
    /// </summary>
    public void OnChangeShowBuckets(bool on) => Preferences.SetInt(SHOW_BUCKETS_KEY, on ? 1 : 0);

    public void OnChangeForceDailyRewardsUI(bool on) => Write(Profile.SetForceDailyRewardUI, on);

    public void OnClickForceUpgrade() => Core.instance.Live()?.OnForceUpgradeClient();

    /// <summary>
    /// Passes the opposite of what is showing, so a second press ends the maintenance notice.
    /// </summary>
    public void OnClickServerMaintenance() => Core.instance.Live()?.OnServerMaintenance(!Core.instance._showingMaintenance);

    public void OnTestLocalNotification()
    {
        // Serves only the two texts, while the helper is given the delay itself: at 12:00:00 they
        // name 12:00:15.
        DateTime due = Clock.LocalNow.AddSeconds(TEST_NOTIFICATION_SECONDS);
        NotificationHelper.SetLocalNotification(new(TEST_NOTIFICATION_SECONDS, "Test", $"Triggered @{due}"));
        ShowStatus("Local Notification", $"Will trigger  @{due}");
    }

    public void OnSkipTutor() => Profile.DevSkipTutorials(static _ => { });

    public void OnClearReview() => Profile.DevClearUserReview(null);

    public void OnResetUser()
    {
        _resetUserButton.Active = false;
        Profile.DevResetUser(OnResetUserResponse);
    }

    public void OnLoadMap() { }

    /// <summary>A hook for checking the advert mediation; the desktop's has nothing to check.</summary>
    public void ValidateAdMediation() { }

    /// <summary>
    /// Brings the button back and resets the mask after a failure too.
    /// </summary>
    private void OnResetUserResponse(string error)
    {
        LogFailure(error);
        _resetUserButton.Active = true;
        vaultThief.Live()?.ResetMask();
    }

    private void ShowSwitches(PlayerProfile profile)
    {
        _useSniperBotToggle.IsOn = profile.useSniperBot;
        _showBotDefsToggle.IsOn = profile.botDefsAsTitles;
        _testBible.IsOn = TextBible.instance.testMode;
        _noTimeLimit.IsOn = profile.noTimeLimit;
        _newSpeedCalc.IsOn = profile.newSpeedCalc;
        _useCustomMap.IsOn = PlayerProfile.customMap != null;
        _hideFPS.IsOn = !Core.instance.debugUiVisible;
        _showBuckets.IsOn = Preferences.GetInt(SHOW_BUCKETS_KEY) != 0;
        _forceDailyRewardUI.IsOn = profile.forceDailyRewardUI;
    }

    private void Write(Action<bool> setting, bool value)
    {
        if (!_updating)
            setting(value);
    }
}
