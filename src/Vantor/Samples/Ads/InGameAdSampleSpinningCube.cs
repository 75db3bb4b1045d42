namespace CorvaneVantorSDK;

/// <summary>Tumbles its object, so that the sides of an ad come and go.</summary>
public sealed class InGameAdSampleSpinningCube : Component
{
    private static readonly Vector3 DegreesPerSecond = new(0, 90, 60);

    protected override void OnStep() =>
        Object.LocalRotation = Rotations.Euler(Object.LocalRotation.EulerAngles + DegreesPerSecond * Clock.Delta);
}
