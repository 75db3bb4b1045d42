/*
 * Works on the engagement service's user: resets his id, clears or completes his goal, and clears
 * seen items and rewards. The id and goal requests go through Communicate, which hides the pressed
 * button behind a modal and returns the callback that undoes both. The id field is filled from the
 * profile when the panel opens and again after a reset.
 */
using CorvaneVantorSDK;

namespace FE;

// The player as the engagement service knows him.
public sealed partial class DevOptions
{
    internal TextInput _vantorUIDField = null!;
    internal Label vantorSkipDownloadingIngameAdsStatus = null!;
    internal SceneObject _vantorClearUserButton = null!;
    internal SceneObject _vantorCompleteGoalButton = null!;
    internal SceneObject _vantorClearGoalButton = null!;

    public void OnVantorSkipIngameAdDownloadButton() => UpdateVantorStatus();

    public void OnVantorResetUID()
    {
        Preferences.SetText(Core.PLAYERPREF_VANTOR_USERID_KEY, "");
        Action<string> endWait = Communicate(_vantorClearUserButton);
        Profile.DevVantorResetUID(error =>
        {
            // The wait ends first; then the field takes whatever id the profile holds by now,
            // after a failure too.
            endWait(error);
            _vantorUIDField.Text = Profile.vantorUserId ?? "";
        });
    }

    public void OnVantorClearGoal() => Profile.DevVantorClearGoal(Communicate(_vantorClearGoalButton));

    public void OnVantorCompleteGoal() => Profile.DevVantorCompleteGoal(Communicate(_vantorCompleteGoalButton));

    public void VantorClearSeenShowcaseItems() => VantorSeenItems.ClearAndSaveToDisk();

    public void VantorClearVantorRewards()
    {
        Core.instance.ShowCommunicatingModal();
        VantorConnect.instance.ClearRewards(Core.instance.GetStoredVantorUserId(), static (_, responseCode, message) =>
        {
            // The answer may come when Core is gone, hence Live. A failure is only logged.
            Core.instance.Live()?.DismissCommunicatingModal();
            if (responseCode != VantorConnectResponseCode.IOk)
                Debug.LogError($"Something went wrong while clearing the rewards. ErrorCode {responseCode} Message: {message}");
        });
    }

    /// <returns>What ends the wait and brings the button back.</returns>
    private static Action<string> Communicate(SceneObject button)
    {
        // Hidden until the answer, so that this button can't send the same request twice.
        button.Active = false;
        Core.instance.ShowCommunicatingModal();
        return error =>
        {
            Core.instance.DismissCommunicatingModal();
            Restore(button, error);
        };
    }

    private void UpdateVantorStatus()
    {
        _vantorUIDField.Text = Profile.vantorUserId ?? "";
        vantorSkipDownloadingIngameAdsStatus.Text = "skip ingame ad download: False";
    }
}
