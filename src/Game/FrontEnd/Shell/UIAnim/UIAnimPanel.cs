/*
 * Runs a panel in and out, either animated or at once. Each public call first passes on to the
 * skrim, then picks the show or hide set of settings, events and locator, and then either builds a
 * tween sequence from that set or jumps to its end values. Easing, positions and fading all read
 * the chosen set, so setShowState or setHideState has to run before any of them. Creation does
 * this by hiding at once.
 */
namespace Tarvik.UIAnim;

/// <summary>Shows and hides a panel by fading, scaling and moving it. It starts hidden, and a click on its skrim hides it.</summary>
public sealed class UIAnimPanel : UIAnimBase
{
    public StackSettings showStack = new();
    public StackSettings hideStack = new();
    public UIAnimEvents showEvents = new();
    public UIAnimEvents hideEvents = new();
    public SceneObject animRoot = null!;
    public Group faderRoot = null!;
    public SceneObject? locatorStart;
    public SceneObject? locatorEnd;
    public UIAnimSkrim? skrim;

    private StackSettings _activeStack = null!;
    private UIAnimEvents _activeEvents = null!;
    private SceneObject? _activeLocator;

    public enum PanelState
    {
        On,
        Off,
        Showing,
        Hiding,
    }

    public PanelState panelState { get; private set; } = PanelState.Off;

    /// <summary>
    /// Both ends of a move share one locator: locatorStart while showing, locatorEnd while hiding.
    /// A show that moves from its locator therefore starts at locatorStart, and a hide that moves
    /// to it ends at locatorEnd.
    /// </summary>
    private Vector3 fromPosition => PositionOf(_activeStack.moveFromType, _activeStack.moveFromX, _activeStack.moveFromY);

    private Vector3 toPosition => PositionOf(_activeStack.moveToType, _activeStack.moveToX, _activeStack.moveToY);

    public void Show()
    {
        skrim.Live()?.Show();
        setShowState(PanelState.Showing);
        BuildSequence();
    }

    public void Hide()
    {
        skrim.Live()?.Hide();
        setHideState(PanelState.Hiding);
        BuildSequence();
    }

    public void ShowInstant()
    {
        skrim.Live()?.ShowInstant();
        setShowState(PanelState.On);
        SetDisplay();
    }

    public void HideInstant()
    {
        skrim.Live()?.HideInstant();
        setHideState(PanelState.Off);
        SetDisplay();
    }

    public override Tween ApplyEase(Tween tween) => Eased(tween, _activeStack.useCurve, _activeStack.curve, _activeStack.ease);

    protected override void OnCreate() => HideInstant();

    private void setShowState(PanelState state)
    {
        // A click calls Hide, and setHideState takes the handler off again.
        skrim.Live()?.SkrimClicked += Hide;
        panelState = state;
        _activeStack = showStack;
        _activeEvents = showEvents;
        _activeLocator = locatorStart;
    }

    private void setHideState(PanelState state)
    {
        // Removing a handler that was not added does nothing, so the hide on creation can pass
        // through here too.
        skrim.Live()?.SkrimClicked -= Hide;
        panelState = state;
        _activeStack = hideStack;
        _activeEvents = hideEvents;
        _activeLocator = locatorEnd;
    }

    /// <summary>
    /// The fade, scale and move run side by side, each starting after the delay and lasting the
    /// same duration. The start event comes at 0, before the delay.
    /// </summary>
    private void BuildSequence()
    {
        StackSettings stack = _activeStack;
        Sequence sequence = NewSequence();
        InsertEvent(sequence, 0, _activeEvents.OnAnimStart);
        if (stack.useFader)
            sequence.Insert(stack.delay, ApplyEase(Progress(stack.duration, UpdateFader)));
        if (stack.useScale)
            sequence.Insert(stack.delay, ApplyEase(stack.Scale.Play(animRoot, stack.duration)));
        if (stack.useMove)
        {
            // Placed now and not when the tween begins, so the panel waits out the delay at its
            // starting point.
            animRoot.LocalPosition = fromPosition;
            sequence.Insert(stack.delay, ApplyMoveEase(animRoot.MoveLocallyTo(toPosition, stack.duration)));
        }
        // The fraction covers the delay as well: with a delay of 0.5, a duration of 1.5 and a mid
        // point of 0.5 it falls at 1.0, a third of the way into the motion.
        InsertEvent(sequence, (stack.delay + stack.duration) * _activeEvents.eventMidPoint, _activeEvents.OnAnimSpecifiedMidPoint);
        sequence.OnComplete(SeqComplete);
    }

    private void SetDisplay()
    {
        // A tween still running would write over the end values set below.
        killTweens();
        if (_activeStack.useFader)
            UpdateFader(1);
        if (_activeStack.useScale)
            UpdateScale(1);
        if (_activeStack.useMove)
            animRoot.LocalPosition = toPosition;
    }

    // The listeners come last: one of them may turn the panel round again.
    private void SeqComplete()
    {
        panelState = panelState == PanelState.Showing ? PanelState.On : PanelState.Off;
        _activeEvents.OnAnimComplete.Raise();
    }

    private void UpdateScale(float p) => animRoot.LocalScale = _activeStack.Scale.At(p);

    private void UpdateFader(float p) => faderRoot.Alpha = _activeStack.AlphaAt(p);

    private Tween ApplyMoveEase(Tween tween) => Eased(tween, _activeStack.useMoveCurve, _activeStack.moveCurve, _activeStack.moveEase);

    /// <summary>
    /// A locator's depth is dropped, and the locator must be set if the type asks for it. Types
    /// other than Locator and Value give the origin.
    /// </summary>
    private Vector3 PositionOf(MoveType type, float x, float y) =>
        type switch
        {
            MoveType.Locator => _activeLocator!.LocalPosition with { Z = 0 },
            MoveType.Value => new Vector3(x, y, 0),
            _ => Vector3.Zero,
        };
}
