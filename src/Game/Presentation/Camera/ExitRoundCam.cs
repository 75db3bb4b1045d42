namespace Heist;

/// <summary>Where the camera stands when a thief's round is over. Its own camera only lends the field of view.</summary>
public sealed class ExitRoundCam : Component
{
    public static ExitRoundCam? Instance { get; private set; }

    public Camera ExitCam { get; private set; } = null!;

    protected override void OnCreate()
    {
        ExitCam = Object.Get<Camera>()!;
        ExitCam.Enabled = false;
    }

    protected override void OnStart()
    {
        if (Instance == null)
            Instance = this;
        else
            Debug.LogWarning("Multiple ExitRoundCams are not supported");
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }
}
