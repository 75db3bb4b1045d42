namespace Content.Screens;

/// <summary>Brings a part of a scene up to date in every frame, after the game has moved.</summary>
[Order(AfterTheGame)]
public sealed class Readout : Component
{
    /// <summary>The order of whatever shows the frame's outcome.</summary>
    public const int AfterTheGame = StepOrder.CameraReaders + 1;

    [field: Copied]
    public Action? Show { get; init; }

    protected override void OnLateStep() => Show?.Invoke();
}
