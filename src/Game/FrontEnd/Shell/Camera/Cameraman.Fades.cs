/*
 * Holds the current fade and blur levels and writes them to the composition material. The Change
 * methods either set a level at once or start the Change routine, which eases it there through
 * SetFade or SetBlur. Both kinds share one counter of running changes, which adjustingFadeBlur
 * reads. The material copy must exist before a level is set.
 */
namespace FE;

// Fade and blur. Changes are neither cancelled nor merged: a second one runs beside the first.
public sealed partial class Cameraman
{
    public const float NoFade = 0;
    public const float FullyFaded = 1;
    public const float NoBlur = 0;
    public const float Blurry = 1;

    private const float LEAST_CHANGE = 0.01f;

    private static readonly PropertyId _idFadeLevel = "_FadeLevel";
    private static readonly PropertyId _idBlurConsts = "_BlurConsts";

    public Material _compositionMaterial = null!;

    private Easing.Method _fadeEasing = Easing.Linear;
    private Easing.Method _blurEasing = Easing.Linear;
    private float _fadeSpeed = 1;
    private float _blurSpeed = 1;
    private float _currentFade;
    private float _currentBlur;
    private int _fadeBlurOpCount;

    public delegate void BlurListener(float blur);

    public event BlurListener? OnBlurChanged;

    public Material compositionMaterial { get; private set; } = null!;
    /// <summary>
    /// A level that is a hair under 1 already counts as faded.
    /// </summary>
    public bool isFaded => _currentFade > 0.999f;
    public bool adjustingFadeBlur => _fadeBlurOpCount > 0;

    /// <summary>The fade is the composition's to draw: the services, which draw it over the screens as well, were not there yet.</summary>
    internal bool composesFade { get; private set; }

    public void SetFade(float fade)
    {
        _currentFade = fade;
        Core.instance.Live()?.SetFade(fade);
        // Worked out anew at each call, so a change of Core.instance shows here after the next
        // SetFade, which is what HandOverFade is for.
        composesFade = Core.instance == null && fade > 0;
        // The material takes the inverse of the fade: 0.25 becomes 0.75, and 1 leaves the picture
        // as it is.
        compositionMaterial.Set(_idFadeLevel, composesFade ? Maths.Clamp01(1 - fade) : 1);
    }

    /// <summary>Once the services are there, the fade is theirs to draw.</summary>
    public void HandOverFade() => SetFade(_currentFade);

    public void SetBlur(float blur)
    {
        _currentBlur = blur;
        // The first two numbers are the size of one pixel as a share of the screen, so they go
        // stale when the window is resized until this runs again.
        compositionMaterial.Set(_idBlurConsts, new Vector4(1f / Screen.Width, 1f / Screen.Height, Maths.Clamp01(blur), 0));
        OnBlurChanged?.Invoke(blur);
    }

    public void ChangeFadeLevel(float targetFade, bool snap, float delay, float speedScale)
    {
        if (snap || !ownedCamera.Enabled)
            SetFade(targetFade);
        else
            StartRoutine(Change(() => _currentFade, SetFade, targetFade, _fadeEasing, _fadeSpeed * speedScale, delay));
    }

    public void ChangeBlurLevel(float targetBlur, bool snap, float delay, float speedScale)
    {
        if (snap || !ownedCamera.Enabled)
            SetBlur(targetBlur);
        else
            StartRoutine(Change(() => _currentBlur, SetBlur, targetBlur, _blurEasing, _blurSpeed * speedScale, delay));
    }

    private IEnumerator Change(Func<float> level, Action<float> setLevel, float target, Easing.Method easing, float speed, float delay)
    {
        // Counted before the delay, so a change that is still waiting already shows as adjusting.
        _fadeBlurOpCount++;
        if (delay > 0)
            yield return Wait.Seconds(delay);

        // Read after the delay, so the easing starts from wherever the level is by then.
        float initial = level();
        // The distance serves as the duration, so speed is level per second: from 0 to 1 at speed
        // 2 takes half a second. The minimum keeps the easing from dividing by zero when the level
        // is already right.
        float period = Math.Max(Math.Abs(target - initial), LEAST_CHANGE);
        for (float t = 0; t < period; t += speed * Clock.Delta)
        {
            setLevel(easing(t, period, initial, target));
            yield return null;
        }
        // The loop stops short of the full period, so the exact target is set here.
        setLevel(target);
        _fadeBlurOpCount--;
    }
}
