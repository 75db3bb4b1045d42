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

    private readonly PlayerPresence player = new();
    private float leftTime;

    public void OnTriggerEnter(Collider other) => OnTriggerStay(other);

    public void OnTriggerStay(Collider other)
    {
        if (player.Notice(other) && leftTime == 0 && ThiefCamera.worldCamera == null)
            ThiefCamera.worldCamera = this;
    }

    public void OnTriggerExit(Collider other)
    {
        if (player.Leave(other) && ThiefCamera.worldCamera == this)
            (ThiefCamera.worldCamera, leftTime) = (null, LEFT_TIME);
    }

    protected override void OnStep() => leftTime = MathF.Max(0, leftTime - Clock.Delta);
}
