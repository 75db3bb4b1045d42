/*
 * Turns a press on a play button into a role, a solo flag and the event that leads to the next
 * screen. PressPlay either opens the pair of lower buttons or chooses at once, depending on the
 * tutorial and PlayButtonMode. Each choice passes through Choose, which stores it in Matchmaking;
 * RaiseChosenRole and SetOut then read it from there, so Choose has to run before them.
 */
namespace FE;

// The two play buttons, and the pair of ways to play that each of them opens.
public sealed partial class EnterVault
{
    public const string _animIdNormal = "Normal";
    public const string _animIdClicked = "Clicked";

    /// <summary>Of <see cref="Constants.GameGlobals.playButtonMode"/>: ranked or solo; go or gadgets; ranked at once.</summary>
    private const int MODE_SOLO_PAIR = 0;
    private const int MODE_GADGETS_PAIR = 1;
    private const int MODE_ONE_PRESS = 2;

    public Animator thiefButtonAnimator = null!;
    public Animator sniperButtonAnimator = null!;
    public SceneObject thiefModeButtons = null!;
    public SceneObject sniperModeButtons = null!;
    public Label thiefBottomButtonText = null!;
    public Label sniperBottomButtonText = null!;
    public SceneObject cancelButton = null!;

    /// <summary>The lower button of a pair leads to a solo round, not to the gadgets.</summary>
    public static bool OffersSolo => PlayButtonMode == MODE_SOLO_PAIR;

    private static int PlayButtonMode => Constants.GameGlobals.playButtonMode;

    /// <summary>
    /// Must follow the same mode test as SelectBottom, or the label would promise another screen
    /// than the press opens.
    /// </summary>
    public void UpdateText() =>
        thiefBottomButtonText.Text = sniperBottomButtonText.Text = TextHelper.GetGeneralText(OffersSolo ? "VAULT_SOLO" : "GADGETS");

    public void OnPressedThief() => PressPlay(thiefButtonAnimator, sniperButtonAnimator, OnSelectThiefMode);

    public void OnPressedSniper() => PressPlay(sniperButtonAnimator, thiefButtonAnimator, OnSelectSniperMode);

    public void OnSelectThiefMode(bool solo)
    {
        Choose(GameRole.Thief, solo);
        // Before the first thief match is done, a player with a gadget in his first slot goes
        // straight out, and one without is sent to choose. The pattern also fails on a null or
        // empty list, which leads to choosing.
        if (IsPast(TutorialGate.FirstThiefMatchComplete))
            RaiseChosenRole();
        else if (Profile.equippedThiefGadgets is [not null, ..])
            SetOut();
        else
            Raise(Noteable.SelectedThiefRoleSOLO);
    }

    public void OnSelectSniperMode(bool solo)
    {
        Choose(GameRole.Sniper, solo);
        if (IsPast(TutorialGate.FirstSniperMatchComplete))
            RaiseChosenRole();
        else
            Raise(Noteable.SniperReady);
    }

    public void OnSelectTopThiefButton() => SelectTop(GameRole.Thief);

    public void OnSelectTopSniperButton() => SelectTop(GameRole.Sniper);

    public void OnSelectBottomThiefButton() => SelectBottom(GameRole.Thief);

    public void OnSelectBottomSniperButton() => SelectBottom(GameRole.Sniper);

    public void OnClearMainButtons()
    {
        thiefButtonAnimator.SetTrigger(_animIdNormal);
        sniperButtonAnimator.SetTrigger(_animIdNormal);
        cancelButton.Active = false;
    }

    private void PressPlay(Animator pressed, Animator other, Action<bool> selectMode)
    {
        // Closes the other pair first, so that the two are not open together.
        other.SetTrigger(_animIdNormal);
        if (InTutorialOrSoloProgress() || PlayButtonMode == MODE_ONE_PRESS)
        {
            // The solo flag is true in the tutorial or solo progress. In MODE_ONE_PRESS outside of
            // those it is false, so the press leads to a ranked game.
            selectMode(InTutorialOrSoloProgress());
            return;
        }
        cancelButton.Active = true;
        pressed.SetTrigger(_animIdClicked);
    }

    private void SelectTop(GameRole role)
    {
        Choose(role, solo: false);
        // In MODE_GADGETS_PAIR the top button skips the role screen, as the lower one leads there
        // for the gadgets. Otherwise the top button raises SelectedThiefRole or
        // SelectedSniperRole.
        if (PlayButtonMode == MODE_GADGETS_PAIR)
            SetOut();
        else
            RaiseChosenRole();
    }

    private void SelectBottom(GameRole role)
    {
        // For a thief, MODE_SOLO_PAIR gives solo true and raises SelectedThiefRoleSOLO, while
        // MODE_GADGETS_PAIR gives false and raises SelectedThiefRole.
        Choose(role, solo: PlayButtonMode != MODE_GADGETS_PAIR);
        RaiseChosenRole();
    }

    private void Choose(GameRole role, bool solo)
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, solo);
        cancelButton.Active = false;
    }

    /// <summary>
    /// A role other than Thief falls to the sniper's events, so a new role would need arms of its
    /// own.
    /// </summary>
    private void RaiseChosenRole() =>
        Raise(
            (Matchmaking.matchRole, Matchmaking.soloMode) switch
            {
                (GameRole.Thief, true) => Noteable.SelectedThiefRoleSOLO,
                (GameRole.Thief, false) => Noteable.SelectedThiefRole,
                (_, true) => Noteable.SelectedSniperRoleSOLO,
                (_, false) => Noteable.SelectedSniperRole,
            }
        );

    /// <summary>Straight to the van or the sniper's room, past the role screen.</summary>
    private void SetOut()
    {
        // Cleared before the event is raised, so that its handlers do not find the flag of an
        // earlier round.
        MMVan.isStarted = false;
        Raise(Matchmaking.matchRole == GameRole.Thief ? Noteable.ThiefReady : Noteable.SniperReady);
    }
}
