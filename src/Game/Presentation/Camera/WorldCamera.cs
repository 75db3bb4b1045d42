namespace Heist;

/// <summary>A trigger volume with a fixed view, which the thief camera shows while the local thief is inside.</summary>
public sealed class WorldCamera : Component, ITriggerListener
{
    public bool editCamera;
    public bool snapCamera;
    public Vector3 cameraPosition;
    public Quaternion cameraRotation = Quaternion.Identity;
    public float cameraFOV;

    /// <summary>How long the volume ignores the thief after it has left.</summary>
    public float LEFT_TIME;

    private float leftTime;
    private Collider? player;
    private int lastFrame = -1;

    private bool MayClaim => leftTime == 0 && ThiefCamera.worldCamera == null;

    public void OnTriggerEnter(Collider other)
    {
        if (player == null && other.Body != null && MayClaim && other.Object.GetInParents<Thief>() is { } thief && thief.IsLocalHuman())
            (ThiefCamera.worldCamera, player) = (this, other);
    }

    public void OnTriggerStay(Collider other)
    {
        // Other thieves in the volume must not use up the frame's one turn.
        if (lastFrame == Clock.Frame || (player != null && other != player))
            return;

        if (player == null)
            OnTriggerEnter(other);
        else if (MayClaim)
            ThiefCamera.worldCamera = this;
        if (player != null)
            lastFrame = Clock.Frame;
    }

    public void OnTriggerExit(Collider other)
    {
        if (other == player && ThiefCamera.worldCamera == this)
            (ThiefCamera.worldCamera, leftTime) = (null, LEFT_TIME);
    }

    protected override void OnStep() => leftTime = MathF.Max(0, leftTime - Clock.Delta);
}
