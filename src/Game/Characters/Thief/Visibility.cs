/*
 * Stores the latest visibility report and passes it on to the shadow and emitters, each only if
 * its control switch is on.
 */
namespace Heist;

/// <summary>Knows whether a camera sees the body, and rests its shadow and emitters while none does.</summary>
public sealed class Visibility : Component, IVisibilityListener
{
    public BlobShadow? shadow;
    public bool controlShadow;
    public Particles?[] emitters = [];
    public bool controlEmission;
    public bool isVisible;

    public void OnLateEnable()
    {
        // No report may have come yet, so an unseen body is put to rest explicitly.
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

    protected override void OnEnable()
    {
        // Before the start this is left to OnStart, so the first enabling does not do it twice.
        if (HasStarted)
            OnLateEnable();
    }

    protected override void OnStart() => OnLateEnable();
}
