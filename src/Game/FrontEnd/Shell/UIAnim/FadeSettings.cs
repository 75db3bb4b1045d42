namespace Tarvik.UIAnim;

/// <summary>The timing and the fade of one direction, for a panel as for its backdrop.</summary>
[Copied]
public abstract class FadeSettings
{
    public float duration = 1;
    public float delay = 1;
    public Ease ease = Ease.Linear;
    public bool useCurve;
    public Curve curve = Curves.Rising;
    public FadeType fadeType;
    public Curve faderCurve = Curves.Rising;

    internal float AlphaAt(float p) =>
        fadeType switch
        {
            FadeType.Show => p,
            FadeType.Curve => faderCurve.Evaluate(p),
            _ => 1 - p,
        };
}
