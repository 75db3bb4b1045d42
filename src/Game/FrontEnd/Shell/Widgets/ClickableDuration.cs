namespace FE;

/// <summary>Tells a click from a hold. Each press ends in at most one of them.</summary>
public class ClickableDuration : Component, IPointerDown, IPointerUp, IPointerClick
{
    public float maxHoldTime;
    public UISpotEffectOnCue? onClickSpot;

    private float _downTime;
    private bool _isDown;
    private bool _isReleased;
    private bool _consumed;

    public Action? OnDown { get; set; }

    public Action? OnUp { get; set; }

    public Action? OnHeld { get; set; }

    /// <summary>Gets the seconds for which it was held.</summary>
    public Action<float>? OnClick { get; set; }

    public float heldTime => _isDown ? Clock.LevelTime - _downTime : 0;

    public void ConsumeHold() => _consumed = true;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        _downTime = Clock.LevelTime;
        _isDown = true;
        _isReleased = false;
        _consumed = false;
        OnDown?.Invoke();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        _isReleased = true;
        OnUp?.Invoke();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (OnClick != null && !_consumed)
        {
            onClickSpot.Live()?.CueWithName("onClick");
            OnClick(heldTime);
        }
        _isDown = false;
    }

    protected override void OnStep()
    {
        // A release beside the control brings no click to end the press.
        _isDown &= !_isReleased;
        if (_isDown && !_consumed && OnHeld != null && heldTime >= maxHoldTime)
        {
            _consumed = true;
            OnHeld();
        }
    }
}
