/*
 * Dresses a hub figure from the player's profile and plays its showpieces.
 * ConfigureFromPlayerProfile tints the suit and, when the worn mask differs from _currentMask,
 * calls Redress, which dresses the figure through MenuFigure and reveals it in OnDressed.
 * CueAdvertising only sets a flag; the next exit from an animation state calls TriggerAdvertising,
 * which picks an ordinary move or the new-mask one. A figure without a _maskAttachment has no
 * _figure, and is neither tinted nor dressed.
 */
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>A figure of the hub. It wears what the player wears, and now and then shows off, or holds up a mask that he has not looked at.</summary>
public sealed partial class MenuCharacter : Component
{
    /// <summary>None for a figure that has a face and a coat of its own.</summary>
    public SceneObject? _maskAttachment;
    public SceneObject? _advertisedMaskAttachment;
    public SkinnedRenderer _bodyRenderer = null!;
    public Animator _mainAnimator = null!;
    public string[] _adTriggers = [];
    public string[] _newMaskTriggers = [];

    private MenuFigure? _figure;
    /// <summary>
    /// The mask last asked for, which may still be loading.
    /// </summary>
    private ThiefMask? _currentMask;
    private MeshRenderer _advertisedMask = null!;
    private bool _cueAdvertising;

    public List<ThiefMask>? NewMasks { get; set; }

    private static ThiefMask? EquippedMask => PlayerProfile.instance.Live()?.WornMask;

    private static Colour SuitColour => PlayerProfile.instance.Live()?.SuitColour ?? Constants.Thief.suitColour;

    public void ConfigureFromPlayerProfile()
    {
        UpdateThiefRenderer();
        // A profile change that leaves the mask alone starts no new dressing. A figure that is not
        // running gets only its tint, and catches up when OnEnable calls this again.
        if (IsRunning && !Equals(EquippedMask, _currentMask))
            Redress();
    }

    /// <summary>The showpiece begins when the move that is playing has ended.</summary>
    public void CueAdvertising() => _cueAdvertising = true;

    protected override void OnCreate()
    {
        _figure = _maskAttachment != null ? new MenuFigure(_mainAnimator.Object) : null;
        UpdateThiefRenderer();
        InitialiseAdvertisedMask();
        Director.instance.Live()?.onNoteable += OnNoteableEvent;
    }

    protected override void OnEnable()
    {
        // A dressing that was still loading has ended with the object.
        _currentMask = null;
        ConfigureFromPlayerProfile();
        AnimStateEntry.Register(_mainAnimator, OnEnterAnimationState, OnExitAnimationState);
    }

    protected override void OnDisable()
    {
        // Otherwise a cue armed before the figure went off would go on counting at the next
        // enable.
        StopAllCues();
        AnimStateEntry.Unregister(_mainAnimator, OnEnterAnimationState, OnExitAnimationState);
    }

    protected override void OnDestroy()
    {
        Director.instance.Live()?.onNoteable -= OnNoteableEvent;
        _figure?.Undress();
    }

    private void OnNoteableEvent(Noteable what)
    {
        bool isHomecoming =
            what
            is Noteable.TitlesCompleted
                or Noteable.PlayedThiefRound
                or Noteable.PlayedSniperRound
                or Noteable.ExitEOR
                or Noteable.ExitPostEOR
                or Noteable.ExitPostEORToLeaderboards
                or Noteable.ServerMaintenanceEnded
                or Noteable.EjectedFromRound
                or Noteable.RoundNetworkError;
        // Dresses again even if the mask is the same, unlike ConfigureFromPlayerProfile. An
        // inactive figure is left to OnEnable.
        if (isHomecoming && Object.ActiveInWorld)
            Redress();
    }

    private void UpdateThiefRenderer()
    {
        if (_figure != null)
            Suit.Tint(_bodyRenderer, SuitColour);
    }

    private void Redress()
    {
        // Set before the dressing starts, so that a profile change during the load does not start
        // a second one for the same mask.
        _currentMask = EquippedMask;
        if (_figure == null || _currentMask is null)
            return;

        // A thief does not show his face, not even for the few frames that his first mask takes.
        ShowFigure(_figure.isMasked);
        StartRoutine(_figure.Dress(_currentMask, SuitColour, OnDressed));
    }

    private void OnDressed()
    {
        ShowFigure(true);
        // Reads the suit colour afresh, so a colour changed while the mask was loading still
        // reaches the body.
        UpdateThiefRenderer();
    }

    /// <summary>
    /// Needs a _figure; Redress returns early without one. Inactive children are included so that a
    /// part switched on later is already in the right state.
    /// </summary>
    private void ShowFigure(bool show)
    {
        foreach (Renderer part in _figure!.root.GetAllInChildren<Renderer>(includeInactive: true))
            part.Enabled = show;
    }

    /// <summary>
    /// Hangs on the figure's own object where no attachment is given, and stays inactive until
    /// ShowNewMask has a mesh for it.
    /// </summary>
    private void InitialiseAdvertisedMask() =>
        _advertisedMask = (_advertisedMaskAttachment.Live() ?? Object)
            .AddChild(new SceneObject("adMask") { Active = false })
            .Add(new MeshRenderer { CastsShadow = false });

    private void TriggerAdvertising()
    {
        // Cleared first, so one request gives one showpiece.
        _cueAdvertising = false;
        if (ChooseNewMaskAdvertising())
            StartRoutine(ShowNewMask());
        else if (_adTriggers.Length > 0)
            _mainAnimator.SetTrigger(Dice.Pick(_adTriggers));
    }

    /// <summary>
    /// Without new masks or triggers for them the ordinary move is played. Otherwise a roll
    /// decides: 0.2 passes a weight of 0.3, while 0.5 does not.
    /// </summary>
    private bool ChooseNewMaskAdvertising() =>
        NewMasks is { Count: > 0 } && _newMaskTriggers.Length > 0 && Dice.Value <= GameGlobals.NewMaskAdWeight;

    private ThiefMask? SelectRandomNewMask() => NewMasks is { Count: > 0 } ? Dice.Pick(NewMasks) : null;

    private IEnumerator ShowNewMask()
    {
        if (SelectRandomNewMask() is not { } mask)
            yield break;
        // The previous mask goes off before the load, and the move is triggered only once the new
        // asset is there, so the figure does not hold up an old mask or an empty hand.
        _advertisedMask.Object.Active = false;
        yield return MenuFigure.Load(mask, asset =>
        {
            _mainAnimator.SetTrigger(Dice.Pick(_newMaskTriggers));
            _advertisedMask.Mesh = asset.mesh;
            _advertisedMask.Material = asset.baseMaterial;
            _advertisedMask.Object.Active = true;
        });
    }
}
