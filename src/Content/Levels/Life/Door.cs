namespace Content.Levels;

/// <summary>Glides between the pose in which it was built and an open one. Scripts reach it by the messages "Open" and "Close".</summary>
internal sealed class Door : Component
{
    private Vector3 shutPosition;
    private Quaternion shutRotation;
    private float openness;
    private float wanted;

    public Vector3 Travel { get; set; }

    /// <summary>Degrees about its own axes.</summary>
    public Vector3 Turn { get; set; }

    public float Seconds { get; set; } = 1;

    public void Open() => wanted = 1;

    public void Close() => wanted = 0;

    protected override void OnCreate() => (shutPosition, shutRotation) = (Object.LocalPosition, Object.LocalRotation);

    protected override void OnStep()
    {
        if (openness == wanted)
            return;
        openness = Maths.MoveTowards(openness, wanted, Clock.Delta / Seconds);
        float eased = Maths.Ease(openness);
        Object.SetLocalPose(shutPosition + Travel * eased, shutRotation * Rotations.Euler(Turn * eased));
    }
}
