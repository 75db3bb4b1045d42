/*
 * Shows and hides the bars, passes button clicks to installed handlers and drives the bars' other
 * concerns at each step. Show and Hide set the animator's flag; an instant call settles the state
 * at once, while an animated one stays inTransition until OnShown or OnHidden. A click gets
 * through only when the bars are shown and at rest, its flag is set and no tutorial runs. OnStep
 * subscribes to the profile once it is loaded, then looks after transitions, money, due levels and
 * the rename prompt, and OnDestroy undoes the subscriptions.
 */
namespace FE;

/// <summary>The frame around every screen: who the player is, what he owns, and the buttons that the director listens to.</summary>
public sealed partial class NavBars : Component, ITextBibleChangeAware
{
    public const string ShowParam = "show";

    /// <summary>
    /// One bit for each of the five roles in ButtonDir. A sixth role needs a wider mask here and a
    /// longer _onClick.
    /// </summary>
    private const int _allButtonFlags = 31;

    private static readonly AnimName _idShow = ShowParam;

    public Group? TopRight;
    public Group? TopLeft;
    public LevelPopup levelPopup = null!;

    internal DirectionButton[] _buttons = [];
    internal SceneObject _socialRoot = null!;
    internal SceneObject _promoCodeRoot = null!;

    private readonly Action?[] _onClick = new Action?[5];
    private int _enabledButtonFlags = _allButtonFlags;
    private Action? _onShown;
    private Action? _onHidden;
    private Animator _animator = null!;

    /// <summary>The names are those of the roles, not of places on the screen.</summary>
    public enum ButtonDir
    {
        /// <summary>
        /// The order matters: a role's value is its index in _onClick, its bit in the flags and the
        /// number that OnClick receives.
        /// </summary>
        NorthWest,

        /// <summary>The store.</summary>
        NorthEast,

        /// <summary>Back.</summary>
        SouthWest,

        /// <summary>The options.</summary>
        SouthEast,

        /// <summary>The ranked season.</summary>
        NorthWest2,
    }

    public bool showing { get; private set; }

    public bool inTransition { get; private set; }

    public bool AreSocialButtonsShowing => _socialRoot.Active;

    public static void OpenURL(string? url)
    {
        // Only an address that the shell reports as opened is counted.
        if (Shell.Open(url))
            MetaAnalytics.OnOpenURL(url);
    }

    /// <summary>
    /// With an animation, onShown is kept for OnShown, and showing turns true only there.
    /// </summary>
    public void Show(Action? onShown, bool instant)
    {
        Object.Active = true;
        _animator.SetBool(_idShow, true);
        if (instant)
        {
            _animator.Play("idle");
            showing = true;
        }
        else
        {
            _onShown = onShown;
        }
        inTransition = !instant;

        // If the profile is not there yet, the money is left to FollowRecord, which starts from
        // UNSET and so writes it without counting.
        if (PlayerProfile.initialized)
        {
            SetLabels(PlayerProfile.instance);
            SetFirstBalances(PlayerProfile.instance);
        }
        AcceptTouches(true);
        if (instant)
            onShown?.Invoke();
    }

    /// <summary>
    /// Touches and showing go off at once, so clicks are refused while the bars are still moving
    /// out.
    /// </summary>
    public void Hide(Action? onHidden, bool instant)
    {
        AcceptTouches(false);
        showing = false;
        _animator.SetBool(_idShow, false);
        inTransition = !instant;
        if (instant)
        {
            Object.Active = false;
            onHidden?.Invoke();
        }
        else
        {
            _onHidden = onHidden;
        }
    }

    public void OnShown()
    {
        // The callback runs before the flags settle, so buttons may still count as disabled inside
        // it. An instant Show settles them first.
        _onShown?.Invoke();
        (showing, inTransition) = (true, false);
    }

    public void OnHidden()
    {
        _onHidden?.Invoke();
        inTransition = false;
    }

    /// <summary>
    /// Each role has one handler: a new one replaces the old, and null removes it.
    /// </summary>
    public void InstallHandler(ButtonDir dir, Action? onClick) => _onClick[(int)dir] = onClick;

    public void EnableButton(ButtonDir dir, bool enable)
    {
        // Disabling SouthWest, whose bit is 4, turns 31 into 27; enabling it again gives 31.
        _enabledButtonFlags = enable ? _enabledButtonFlags | Bit(dir) : _enabledButtonFlags & ~Bit(dir) & _allButtonFlags;
        // The flags decide whether a click counts; this makes the buttons look the part. Several
        // entries may share a role.
        foreach (DirectionButton entry in _buttons)
        {
            if (entry._direction == dir)
                entry._button.Live()?.Interactable = enable;
        }
    }

    public bool IsButtonEnabled(ButtonDir dir) =>
        showing && !inTransition && (_enabledButtonFlags & Bit(dir)) != 0 && !TutorialManager.inTutorial;

    public void OnClick(int dirValue)
    {
        if (IsButtonEnabled((ButtonDir)dirValue))
            _onClick[dirValue]?.Invoke();
    }

    public void OnLevelButton() => levelPopup.Show();

    public void OnMaskButton()
    {
        CancelRename();
        // With fewer than two masks there is no choice to make, so an explanation comes up instead
        // of the store.
        if (PlayerProfile.instance.ownedMasks.Count < 2)
            Core.instance.masksUnlockInstruction.Show();
        else
            Director.instance.Live()?.OnEvent(Noteable.EnterMaskStore);
    }

    public void OnFacebook() => OpenURL(Constants.GameGlobals.facebookUrl);

    public void OnTwitter() => OpenURL(Constants.GameGlobals.twitterUrl);

    public void OnDiscord() => OpenURL(Constants.GameGlobals.discordUrl);

    public void OnTwitch() => OpenURL(Constants.GameGlobals.twitchUrl);

    public void ShowSocialButtons(bool show)
    {
        _socialRoot.Active = show;
        // Follows the global setting alone, whatever show says.
        _promoCodeRoot.Active = Constants.GameGlobals.PromoCodesAccessible;
    }

    // The bars look the same whatever the screen or the event, and codes are redeemed elsewhere.
    public void OnClickPromoCodes() { }

    public void SetEventMode(Constants.EventDef gameEvent) { }

    public void OnScreenChange() { }

    protected override void OnCreate()
    {
        _animator = Object.Get<Animator>()!;
        // Both stay hidden until UpdateMask and UpdateRank have a profile to go by.
        _maskIcon.Enabled = false;
        rankRoot.Active = false;
    }

    // An instant hide ends the routines of the bars, so they ask at every step whether the profile has come.
    protected override void OnStep()
    {
        ListenOnceLoaded();
        // Comes before the money and the level because both wait for showing, which this may turn
        // true in the same step.
        EndIdleTransition();
        FollowRecord();
        TakeUpDueLevel();
        PollKeyboard();
    }

    protected override void OnDestroy()
    {
        // Removing a handler that was never added does no harm in C#. Left in place, it would go
        // on being called for destroyed bars.
        PlayerProfile.profileChangeCallback -= UpdateLabels;
        CancelRename();
        TextBible.instance.Live()?.UnregisterLookup(this);
    }

    private static int Bit(ButtonDir dir) => 1 << (int)dir;

    /// <summary>Bars that are asked to go where they stand play no animation that could report its end.</summary>
    private void EndIdleTransition()
    {
        // While the animator is blending, its current state does not yet tell where the bars will
        // rest.
        if (!inTransition || _animator.IsInTransition())
            return;
        // The resting state must match the wanted one: bars asked to show but still in "hidden"
        // have not arrived.
        bool isWanted = _animator.GetBool(_idShow);
        if (isWanted && _animator.CurrentState().IsNamed("idle"))
            OnShown();
        else if (!isWanted && _animator.CurrentState().IsNamed("hidden"))
            OnHidden();
    }

    private void AcceptTouches(bool accept)
    {
        // The two groups are switched together, and if either is missing neither is touched.
        if (TopRight != null && TopLeft != null)
            TopRight.AcceptsInput = TopLeft.AcceptsInput = accept;
    }

    public sealed record DirectionButton(ButtonDir _direction, Button? _button);
}
