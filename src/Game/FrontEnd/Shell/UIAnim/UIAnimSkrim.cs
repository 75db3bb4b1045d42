/*
 * Fades a backdrop in or out, or sets it at once, and raises SkrimClicked when it is pressed. Fade
 * and Set both record the settings and state in use; Fade then starts a tween, while Set writes
 * the final alpha. UIAnimPanel drives it and listens for the click to hide itself.
 */
namespace Tarvik.UIAnim;

/// <summary>The backdrop of a panel: it fades with it and tells of clicks.</summary>
public class UIAnimSkrim : UIAnimBase, IPointerClick
{
    public SkrimSettings showSkrim = new();
    public SkrimSettings hideSkrim = new();
    public Group faderRoot = null!;

    private SkrimSettings? _activeSkrim;

    public delegate void SkrimEventHandler();

    public event SkrimEventHandler? SkrimClicked;

    public enum SkrimState
    {
        On,
        Off,
        Showing,
        Hiding,
    }

    /// <summary>A fade leaves it at showing or hiding until <see cref="SeqComplete"/> or an instant change.</summary>
    public SkrimState skrimState { get; private set; } = SkrimState.Off;

    /// <summary>
    /// Gives the easing something to read before the first show or hide.
    /// </summary>
    private SkrimSettings active => _activeSkrim ?? showSkrim;

    public void Show() => Fade(showSkrim, SkrimState.Showing, "show");

    public void Hide() => Fade(hideSkrim, SkrimState.Hiding, "hide");

    public void ShowInstant() => Set(showSkrim, SkrimState.On, "showinstant");

    public void HideInstant() => Set(hideSkrim, SkrimState.Off, "hideinstatn");

    public void skrimClicked() => SkrimClicked?.Invoke();

    public void SeqComplete()
    {
        // Showing settles to On and Hiding to Off; a state already settled stays as it is.
        skrimState = skrimState is SkrimState.Showing or SkrimState.On ? SkrimState.On : SkrimState.Off;
        killTweens();
    }

    public override Tween ApplyEase(Tween tween) => Eased(tween, active.useCurve, active.curve, active.ease);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        Debug.Log("CLIXK");
        skrimClicked();
    }

    // Its panel may have been created first, and have hidden it already.
    protected override void OnCreate()
    {
        // No settings yet means that nothing has shown or hidden it, so it counts as on.
        if (_activeSkrim == null)
            skrimState = SkrimState.On;
    }

    private void Fade(SkrimSettings settings, SkrimState state, string note)
    {
        (_activeSkrim, skrimState) = (settings, state);
        // ApplyEase reads the active settings, so they must be assigned first. The alpha callback
        // holds on to its own settings instead, and a later change of the active ones does not
        // alter it.
        NewSequence().Insert(settings.delay, ApplyEase(Progress(settings.duration, p => faderRoot.Alpha = settings.AlphaAt(p))));
        Debug.Log(note);
    }

    private void Set(SkrimSettings settings, SkrimState state, string note)
    {
        // Stops a running fade from overwriting the alpha set below.
        killTweens();
        (_activeSkrim, skrimState) = (settings, state);
        faderRoot.Alpha = settings.AlphaAt(1);
        Debug.Log(note);
    }
}
