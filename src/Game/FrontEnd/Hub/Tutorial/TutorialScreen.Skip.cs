/*
 * Lets the player leave the tutorial through a dialog, raised by the back key, the skip button or
 * a direct call. ShowSkipTutorialDialog stores the two answers; OnSkipTutorial and
 * OnContinueTutorial close the dialog and call one of them. OnSkip does the work: it asks for the
 * skip gate to be cleared, empties the flags, puts objects back and hides the overlay, whose
 * OnDisable withdraws the steps.
 */
using FE;

namespace Tutorial;

// The way out for somebody who knows it all.
public sealed partial class TutorialScreen
{
    private static Action? acceptSkip;
    private static Action? denySkip;

    public SceneObject skipButton = null!;
    public SceneObject skipTutorialDialog = null!;

    /// <summary>True when the overlay has dealt with the press.</summary>
    public static bool OnBack()
    {
        if (!TutorialBlockingBackButton())
            return false;
        // The press is used up even when the step forbids skipping; only the dialog stays away.
        if (instance!.runningSequence.Live() is not { cannotSkipTutorial: true })
            ShowSkipTutorialDialog(null, null);
        return true;
    }

    /// <summary>
    /// Each opening replaces both answers, so none is left over from an earlier one.
    /// </summary>
    public static void ShowSkipTutorialDialog(Action? accept, Action? deny)
    {
        (acceptSkip, denySkip) = (accept, deny);
        instance.Live()?.skipTutorialDialog.Active = true;
    }

    public void OnSkipButtonPressed() => ShowSkipTutorialDialog(null, null);

    public void OnSkipTutorial()
    {
        skipTutorialDialog.Active = false;
        OnSkip();
        acceptSkip?.Invoke();
    }

    public void OnContinueTutorial()
    {
        skipTutorialDialog.Active = false;
        denySkip?.Invoke();
    }

    public void OnSkip()
    {
        // The lines after this call run whatever the outcome; only the refresh of the menus needs
        // a cleared gate.
        TutorialManager.ClearGate(TutorialGate.Skip, cleared =>
        {
            if (cleared)
                ShowMenusAnew();
            else
                Debug.LogError($"/({this}): OnSkip clear skip gate failed");
        });
        ClearAllFlags();
        RestoreEnabledDisabledObjects();
        Hide();
    }

    /// <summary>Hub and bars decide what a learner may see when they are shown, not while.</summary>
    private static void ShowMenusAnew()
    {
        if (Director.instance.Live() is not { } director)
            return;
        director.UpdateBackButton();
        (director.currentScreen.Live() as EnterVault).Live()?.UpdateButtons();
        NavBars bars = Core.instance.navBars;
        bars.UpdateRank(PlayerProfile.instance.customers);
        bars.ShowSocialButtons(bars.AreSocialButtonsShowing);
    }
}
