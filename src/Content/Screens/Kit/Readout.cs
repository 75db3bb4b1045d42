namespace Content.Screens;

/// <summary>Brings a part of a scene up to date in every frame, after the game has moved.</summary>
[Order(StepOrder.CameraReaders + 1)]
public sealed class Readout : Component
{
    [field: Copied]
    public Action? Show { get; init; }

    protected override void OnLateStep() => Show?.Invoke();
}
