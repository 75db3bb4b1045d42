namespace Content.Samples;

/// <summary>Keeps a camera that many controls move inside its place, and makes the keys walk it on the level.</summary>
internal sealed class Stroller : Component
{
    public Bounds Room { get; init; }

    /// <summary>What the keys move. They push up and forward alike, so it leans forward until that is straight ahead.</summary>
    public SceneObject Helm { get; init; } = null!;

    protected override void OnLateStep()
    {
        Object.Position = Room.NearestPoint(Object.Position + Helm.Position);
        Helm.SetPose(Vector3.Zero, Rotations.Euler(45, Object.Rotation.EulerAngles.Y, 0));
    }
}
