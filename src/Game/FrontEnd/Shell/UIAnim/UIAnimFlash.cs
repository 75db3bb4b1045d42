/*
 * Drives a group's alpha or an image's colour from the progress of each pass, with a change of
 * size beside it if wanted. DoAnimation and OnCreate both call FindTarget first, because Flash
 * uses the found component without a check. Without a target no pass starts, so no events are
 * raised either.
 */
namespace Tarvik.UIAnim;

/// <summary>Flashes the colour of its image, or the opacity of its group.</summary>
public sealed class UIAnimFlash : UIAnimBase
{
    public bool useScale = true;
    public ScaleType scaleType;
    public Curve xCurve = Curves.Rising;
    public Curve yCurve = Curves.Rising;
    public Curve xyCurve = Curves.Rising;
    public float scaleMultiplier = 1;
    public ShakeSettings scaleShakeSettings = new();
    public PunchSettings scalePunchSettings = new();

    public bool isCanvasGroup;
    public Gradient colorGradient = new();
    public Curve faderCurve = Curves.Rising;

    private Group? _fader;
    private Image? _image;

    public override void DoAnimation()
    {
        if (FindTarget())
            PlayPass(Effects);
    }

    protected override void OnCreate()
    {
        // Shows the first value already now, before a pass or its initial delay has begun.
        if (FindTarget())
            Flash(0);
    }

    /// <summary>
    /// Fills only the field that isCanvasGroup selects, so that flag must not change during a pass.
    /// A component that is no longer live is looked up again.
    /// </summary>
    private bool FindTarget() =>
        isCanvasGroup ? (_fader = _fader.Live() ?? Object.Get<Group>()) != null : (_image = _image.Live() ?? Object.Get<Image>()) != null;

    private IEnumerable<Tween> Effects(float duration)
    {
        yield return Progress(duration, Flash);
        if (useScale)
        {
            yield return new ScaleEffect(scaleType, xCurve, yCurve, xyCurve, scalePunchSettings, scaleShakeSettings, scaleMultiplier).Play(
                Object,
                duration
            );
        }
    }

    private void Flash(float p)
    {
        if (isCanvasGroup)
            _fader!.Alpha = faderCurve.Evaluate(p);
        else
            _image!.Colour = colorGradient.Evaluate(p);
    }
}
