namespace CorvaneVantorSDK;

/// <summary>Moves its target by the keys: sideways, and up and forward at once.</summary>
public sealed class InGameAdSampleInputAxisMovement : Component
{
    public SceneObject? Target;
    public float Speed = 1;

    protected override void OnStep()
    {
        if (Target != null)
            Target.Position += (Input.Horizontal * Target.Right + Input.Vertical * (Target.Up + Target.Forward)) * Speed * Clock.Delta;
    }
}
