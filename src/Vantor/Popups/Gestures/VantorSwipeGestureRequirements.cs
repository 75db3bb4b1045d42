namespace CorvaneVantorSDK;

/// <summary>Seconds and screen widths. Left at zero, they let no swipe through.</summary>
public readonly record struct VantorSwipeGestureRequirements(
    float MaxDuration,
    float MinLength,
    VantorGestureDirectionRequirement MinX = default,
    VantorGestureDirectionRequirement MaxX = default,
    VantorGestureDirectionRequirement MinY = default,
    VantorGestureDirectionRequirement MaxY = default
);
