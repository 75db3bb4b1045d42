namespace Stage;

/// <summary>Where a component type stands among the steps and late steps: lower first, equal ones in the order of creation.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>The places for <see cref="OrderAttribute"/>.</summary>
public static class StepOrder
{
    public const int Messenger = -300;
    public const int Datasets = -200;

    /// <summary>Before the director, so that what lies uppermost gets the back key.</summary>
    public const int Dialogs = -120;
    public const int Popups = -110;

    /// <summary>The default, and the place of everything that moves bodies.</summary>
    public const int Bodies = 0;

    public const int Cameras = 100;

    /// <summary>Markers, shadows, followers, displays: whatever would shake if it saw last frame's camera.</summary>
    public const int CameraReaders = 200;
}
