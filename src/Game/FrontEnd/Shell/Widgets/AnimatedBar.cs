/*
 * Fills an image towards a target that may span several bars, such as 2.3 for two full bars and a
 * bit. SetValue stores the ends and callbacks; OnStep then waits out the delay, advances the value
 * and hands it to SetBar, which keeps only the fraction. Fill writes that fraction and detects the
 * wrap.
 */
namespace Heist;

/// <summary>A bar that runs to its value at a fixed speed and starts again from empty each time it passes full.</summary>
public class AnimatedBar : Component
{
    // A target of exactly one full bar is to look full, not wrapped to empty.
    private const float SHORT_OF_TARGET = 0.0001f;

    public Image fillArea = null!;
    public Image? bonusFillArea;
    public float delayAnimation;

    /// <summary>Bars a second.</summary>
    public float animationSpeed = 0.4f;

    private Callback? animationDoneBack;
    private Callback? barFilledCallback;
    private Callback? barUpdatedCallback;
    private float toValue;
    private float fromValue;
    private float value;
    private float delay;
    /// <summary>
    /// NaN equals nothing, not even itself, so the first SetBar is not skipped as a repeat.
    /// </summary>
    private float lastValue = float.NaN;
    private bool _animate;
    private bool isDestroying;

    public delegate void Callback();

    public bool IsPaused { get; private set; }

    public float currentValue => fillArea.FillAmount;

    /// <summary>An animated change reports that it is done in every frame from then on, until the next change.</summary>
    public void SetValue(float from, float to, bool animate, Callback? animationDone, Callback? barFilled)
    {
        animationDoneBack = animationDone;
        barFilledCallback = barFilled;
        _animate = animate;
        // A target of 1 becomes 0.9999, whose remainder by 1 is still 0.9999; 1 itself would leave
        // 0.
        toValue = to - SHORT_OF_TARGET;
        if (animate)
        {
            delay = delayAnimation;
            fillArea.FillAmount = fromValue = value = from;
            SetBar(from);
        }
        else
        {
            SetBar(toValue);
            fromValue = value = toValue;
            OnAnimationDone();
        }
    }

    public void SetValue(float to, bool animated, Callback? animationDone) => SetValue(currentValue, to, animated, animationDone, null);

    public void SetUpdateCallback(Callback? callback) => barUpdatedCallback = callback;

    public void SetPause(bool pause) => IsPaused = pause;

    public void SetActive(bool active)
    {
        if (!isDestroying)
            Object.Active = active;
    }

    /// <summary>
    /// Running from 0.2 to 1.2, a value of 0.7 gives about a half. Equal ends count as finished,
    /// which also avoids dividing by zero.
    /// </summary>
    public float GetDeltaFraction() =>
        value == 0 ? 0
        : toValue == fromValue ? 1
        : (value - fromValue) / (toValue - fromValue);

    public void OnAnimationDone() => animationDoneBack?.Invoke();

    public void OnBarFilled() => barFilledCallback?.Invoke();

    public virtual void SetBar(float v)
    {
        // A repeated value must not raise the update callback again.
        if (v == lastValue)
            return;
        lastValue = v;
        Fill(v % 1);
    }

    public virtual void SetBarNoWrap(float v) => Fill(lastValue = v);

    public virtual void SetBonusBar(float v) => bonusFillArea.Live()?.FillAmount = v;

    protected override void OnStep()
    {
        if (IsPaused || !_animate)
            return;
        if (delay > 0)
        {
            delay -= Clock.Delta;
            return;
        }
        // At the target the value still steps past and is pulled back below, which is what repeats
        // the done report. A target under the start is not run down to: the first step after the
        // delay jumps there.
        if (value <= toValue)
            value += animationSpeed * Clock.Delta;
        if (value > toValue)
        {
            value = toValue;
            OnAnimationDone();
        }
        SetBar(value);
    }

    /// <summary>
    /// Disabling drops what is left of the wait, so the bar runs on at once when it is enabled
    /// again.
    /// </summary>
    protected override void OnDisable() => delay = 0;

    protected override void OnDestroy()
    {
        // Set before the callback, so that a listener calling SetActive does not touch an object
        // on its way out.
        isDestroying = true;
        OnAnimationDone();
    }

    private void Fill(float amount)
    {
        float before = fillArea.FillAmount;
        fillArea.FillAmount = amount;
        barUpdatedCallback?.Invoke();
        // Any drop counts as passing full: going from 0.95 to 1.05 draws 0.05, which is less than
        // before.
        if (before > fillArea.FillAmount)
            OnBarFilled();
    }
}
