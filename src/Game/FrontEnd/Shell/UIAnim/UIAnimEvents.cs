namespace Tarvik.UIAnim;

/// <summary>The events of one direction of a panel.</summary>
[Copied]
public sealed class UIAnimEvents
{
    public EventList OnAnimStart = new();
    public EventList OnAnimComplete = new();
    public EventList OnAnimSpecifiedMidPoint = new();

    /// <summary>A share of delay and duration together.</summary>
    public float eventMidPoint;
}
