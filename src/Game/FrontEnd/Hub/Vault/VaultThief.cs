/*
 * Dresses, poses and places the thief and sniper bodies for the mask book and the safes. OnStart
 * hides the thief; Initialise waits for Core, builds bodies, subscribes to the Director's events
 * and dresses them. The public calls change _currentMask, pose or isAtSafe, and Dress and
 * TakePlace bring the scene in line with these. Dress is a routine that switches a body on when
 * its callback comes, while TakePlace decides at once whether the stage that carries the bodies is
 * shown.
 */
namespace FE;

/// <summary>
/// The player's thief in the vault, whom the mask book dresses and poses and who stands by when a safe is opened. The hub has figures
/// of its own, so he is on stage only for those.
/// </summary>
public sealed class VaultThief : Component, IVaultThief
{
    public const string ConcealmentMaskParam = Suit.ConcealmentMaskParam;
    public const string TintColourParam = Suit.TintColourParam;
    public const string InterpolationParam = "_Interp";
    public const string MaskAttachBoneName = MenuFigure.MaskAttachBoneName;

    public SceneObject? _thief;
    public SceneObject? _sniper;

    /// <summary>Carries the bodies.</summary>
    public SceneObject _stage = null!;

    /// <summary>Where he stands when a safe is opened.</summary>
    public SceneObject _gachaMark = null!;
    public string _maskCollectionPose = "Mask";
    public string _profilePose = "Profile";
    public string _gachaBegin = "GachaBegin";
    public string _gachaReaction = "GachaReaction";
    public string _gachaEnd = "GachaEnd";

    private MenuFigure[] bodies = [];
    /// <summary>
    /// The mask on show, which may be one merely tried on. Null makes Dress fall back on the
    /// profile's WornMask.
    /// </summary>
    private Constants.ThiefMask? _currentMask;
    private Animator? _thiefAnimator;
    private string? pose;
    private bool isAtSafe;

    public void PoseForMaskCollection()
    {
        // The player may have changed his mask in the hub.
        ResetMask();
        UpdateSuit();
        Pose(_maskCollectionPose);
    }

    public void PoseForProfile() => Pose(_profilePose);

    public void ReturnToIdle() => Pose(null);

    public void TryOnMask(Constants.ThiefMask? mask)
    {
        // Before Initialise has filled bodies there is nobody to dress, and the request is not
        // remembered; the first Dress then takes WornMask.
        if (bodies.Length == 0 || mask == _currentMask)
            return;
        _currentMask = mask;
        StartRoutine(Dress());
    }

    public void ResetMask() => TryOnMask(PlayerProfile.instance.WornMask);

    public void BeginGacha()
    {
        isAtSafe = true;
        // While a pose is held, a mask being tried on stays on; only from idle does he go back to
        // the worn one.
        if (pose == null)
            ResetMask();
        // Comes before the trigger, so that the stage is active and at the safe when the animation
        // is asked for.
        TakePlace();
        UpdateSuit();
        _thiefAnimator.Live()?.SetTrigger(_gachaBegin);
    }

    public void ReactToGacha() => _thiefAnimator.Live()?.SetTrigger(_gachaReaction);

    public void EndGacha()
    {
        _thiefAnimator.Live()?.SetTrigger(_gachaEnd);
        isAtSafe = false;
        TakePlace();
    }

    public void OnNoteableEvent(Noteable what)
    {
        switch (what)
        {
            case Noteable.TitlesCompleted or Noteable.PlayedThiefRound or Noteable.PlayedSniperRound or Noteable.ExitEOR:
            case Noteable.ExitPostEOR or Noteable.ExitPostEORToLeaderboards or Noteable.EjectedFromRound or Noteable.RoundNetworkError:
                StartRoutine(Dress());
                break;
            case Noteable.ThiefReady or Noteable.SniperReady:
                UpdateSuit();
                break;
            case Noteable.ServerMaintenanceEnded when bodies.Any(body => !body.root.Active):
                _currentMask = PlayerProfile.instance.WornMask;
                StartRoutine(Dress());
                break;
        }
    }

    protected override void OnStart()
    {
        _thiefAnimator = _thief.Live()?.Get<Animator>();
        _thief.Live()?.Active = false;
        TakePlace();
        StartRoutine(Initialise());
    }

    protected override void OnDestroy() => Director.instance.Live()?.onNoteable -= OnNoteableEvent;

    private IEnumerator Initialise()
    {
        while (Core.instance == null || !Core.instance.ready)
            yield return null;
        // Filled before subscribing, since the event handler goes through bodies. OfType leaves
        // out a figure that is null.
        bodies = [.. new[] { _thief, _sniper }.OfType<SceneObject>().Select(body => new MenuFigure(body))];
        Director.instance.Live()?.onNoteable += OnNoteableEvent;

        // After a round the event that asks for a dressing may have been raised already.
        yield return Dress();
    }

    private IEnumerator Dress()
    {
        while (!PlayerProfile.initialized)
            yield return null;
        // Without a mask to wear nobody is dressed, and so nobody enters.
        if ((_currentMask ??= PlayerProfile.instance.WornMask) is null)
            yield break;
        // One body after another. _currentMask is read at each turn, so a mask changed meanwhile
        // reaches the bodies still to come.
        foreach (MenuFigure body in bodies)
            yield return body.Dress(_currentMask, PlayerProfile.instance.SuitColour, () => Enter(body));
    }

    private void Enter(MenuFigure body)
    {
        body.root.Active = true;
        TakePlace();
    }

    private void UpdateSuit()
    {
        foreach (MenuFigure body in bodies)
            body.Tint(PlayerProfile.instance.SuitColour);
    }

    private void Pose(string? parameter)
    {
        pose = parameter;
        TakePlace();
    }

    private void TakePlace()
    {
        // At a safe he is shown at its mark in whatever pose. Elsewhere only the mask pose shows
        // the stage: with "Profile" the animator's flag is set but the stage is off.
        SceneObject mark = isAtSafe ? _gachaMark : Object;
        _stage.SetPose(mark.Position, mark.Rotation);

        // The role screen stands figures of its own on his spot.
        _stage.Active = isAtSafe || pose == _maskCollectionPose;
        _thiefAnimator.Live()?.SetBool(_maskCollectionPose, pose == _maskCollectionPose);
        _thiefAnimator.Live()?.SetBool(_profilePose, pose == _profilePose);
    }
}
