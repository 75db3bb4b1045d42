/*
 * Writes one amplitude and tag into the static SharedShake and counts the time down in OnStep,
 * which needs the component enabled. There is one shared shake, so a later start replaces an
 * earlier one.
 */
namespace Heist;

/// <summary>Raises the shared shake for the shakers of one tag, and lowers it again after a while.</summary>
public sealed class TriggerShake : Component
{
    public float amplitude = 5;
    public float duration;
    public string shakeTag = "";

    private float _duration;

    public void StartShake() => Start(duration, shakeTag);

    public void StartShakeTag(string tag) => Start(duration, tag);

    public void StartShakeDuration(float duration) => Start(duration, shakeTag);

    public void StopShake()
    {
        (SharedShake.amplitude, SharedShake.filterTag) = (0, "");
        // Zeroed before disabling, or OnDisable would call StopShake again.
        _duration = 0;
        Enabled = false;
    }

    protected override void OnStep()
    {
        if ((_duration -= Clock.Delta) <= 0)
            StopShake();
    }

    protected override void OnDisable()
    {
        // Switched off from outside, the countdown would stop and the shake would stay.
        if (_duration > 0)
            StopShake();
    }

    private void Start(float seconds, string tag)
    {
        SharedShake.amplitude = amplitude;
        SharedShake.filterTag = tag;
        _duration = seconds;
        if (seconds > 0)
            Enabled = true;
        else
            StopShake();
    }
}
