namespace Tarvik.UIAnim;

/// <summary>The effects with which a panel comes, or goes. They all start after the delay and last the duration.</summary>
[Copied]
public sealed class StackSettings : FadeSettings
{
    /// <summary>For whoever sets up the scene to tell stacks apart.</summary>
    public string stackName = "";
    public int stackID;

    public bool useFader = true;

    public bool useScale = true;
    public ScaleType scaleType;
    public Curve xCurve = Curves.Rising;
    public Curve yCurve = Curves.Rising;
    public Curve xyCurve = Curves.Rising;
    public ShakeSettings scaleShakeSettings = new();
    public PunchSettings scalePunchSettings = new();

    public bool useMove = true;
    public MoveType moveFromType;
    public MoveType moveToType;
    public float moveFromX;
    public float moveFromY;
    public float moveToX;
    public float moveToY;
    public Ease moveEase = Ease.Linear;
    public bool useMoveCurve;
    public Curve moveCurve = Curves.Rising;

    internal ScaleEffect Scale => new(scaleType, xCurve, yCurve, xyCurve, scalePunchSettings, scaleShakeSettings);
}
