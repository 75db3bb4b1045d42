/*
 * Turns Show and Hide into one bool on an Animator, and passes the end of each movement to the
 * view through its proxy. The state machine and the bool's name both come from the style set in
 * _styleConfig. Without a state machine, Show and Hide report the end at once, so that the view
 * isn't left waiting for a clip.
 */
namespace CorvaneVantorSDK;

/// <summary>Plays a view's entry and exit on the animator of its object, whose clips end in the two <c>Anim_</c> calls.</summary>
public class VantorPopupViewAnimator : Component
{
    private Animator? _animator;
    private IVantorPopupViewAnimatorProxy? _popupViewAnimatorProxy;

    public StyleConfig _styleConfig
    {
        get;
        set
        {
            field = value;
            // If the style is set before OnCreate, _animator is still null and nothing happens;
            // OnCreate then applies it.
            OnSettingsChanged();
        }
    }

    /// <summary>
    /// Must come before Show or Hide, or the report of their end reaches nobody.
    /// </summary>
    public virtual void Configure(IVantorPopupViewAnimatorProxy viewAnimatorProxy) => _popupViewAnimatorProxy = viewAnimatorProxy;

    public virtual void Show()
    {
        if (IsAnimatorReady())
            _animator!.SetBool(GetAnimationParameterName()!, true);
        else
            Anim_OnShown();
    }

    public virtual void Hide()
    {
        if (IsAnimatorReady())
            _animator!.SetBool(GetAnimationParameterName()!, false);
        else
            Anim_OnHidden();
    }

    public virtual void Anim_OnShown() => _popupViewAnimatorProxy?.OnShown();

    public virtual void Anim_OnHidden() => _popupViewAnimatorProxy?.OnHidden();

    protected override void OnCreate()
    {
        _animator = Object.Get<Animator>();
        UpdateRuntimeAnimatorController();
    }

    protected virtual void OnSettingsChanged() => UpdateRuntimeAnimatorController();

    /// <summary>
    /// An Animator alone is not enough: with no state machine, no clip would run to call back.
    /// </summary>
    protected virtual bool IsAnimatorReady() => _animator != null && _animator.Machine != null;

    /// <summary>
    /// A missing style set or style puts null here, which makes IsAnimatorReady false.
    /// </summary>
    protected virtual void UpdateRuntimeAnimatorController() =>
        _animator.Live()?.Machine = _styleConfig.StyleSet.Live()?.GetAnimatorController(_styleConfig.Style);

    protected virtual string? GetAnimationParameterName() => _styleConfig.StyleSet.Live()?.GetAnimationParameter(_styleConfig.Style);

    public readonly record struct StyleConfig(VantorPopupViewAnimationStyleSet? StyleSet, VantorPopupViewAnimationStyle Style);
}
