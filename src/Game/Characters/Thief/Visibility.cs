namespace Heist;

/// <summary>Knows whether a camera sees the body, and rests its shadow and emitters while none does.</summary>
public sealed class Visibility : Component, IVisibilityListener
{
    private const byte ENABLED = 1;
    private const byte STARTED = 2;

    public BlobShadow? shadow;
    public bool controlShadow;
    public Particles?[] emitters = [];
    public bool controlEmission;
    public bool isVisible;

    private byte startMask;

    public void OnLateEnable()
    {
        if (!isVisible)
            OnVisibilityChanged(false);
    }

    public void OnVisibilityChanged(bool seen)
    {
        isVisible = seen;
        if (controlShadow)
            shadow.Live()?.Enabled = seen;
        if (!controlEmission)
            return;

        foreach (Particles? emitter in emitters)
            emitter.Live()?.EmissionEnabled = seen;
    }

    protected override void OnEnable() => Reach(ENABLED);

    protected override void OnStart() => Reach(STARTED);

    private void Reach(byte stage)
    {
        startMask |= stage;
        if (startMask == (ENABLED | STARTED))
            OnLateEnable();
    }
}
