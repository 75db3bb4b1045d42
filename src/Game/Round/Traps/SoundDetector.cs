/*
 * Compares each thief's distance with the sphere's radius on every step while there is a local
 * sniper, and passes only changes to Track. The count in soundsDetected lives on the thief and is
 * shared by the detectors that notice it, so each detector must add one on entry and take one back
 * on exit or when disabled.
 */
namespace Heist;

/// <summary>Tells the local sniper which thieves are near it.</summary>
public sealed class SoundDetector : Component
{
    /// <summary>Only the radius of its sphere is used.</summary>
    public AreaTrigger areaTrigger = null!;
    public Particles? blinkEffect;

    /// <summary>Also points the thieves out in the scope.</summary>
    public bool clampedEffect;

    private readonly List<Thief> trackedThief = new(GameController.kNominalThiefCount);

    protected override void OnStep()
    {
        if (GameController.instance == null || GameController.instance.localSniper == null)
            return;

        float radius = areaTrigger.collider.Live()?.Radius ?? 0;
        foreach (Thief thief in Thief.thieves)
        {
            bool inside = thief.inGame && Vector3.Distance(thief.Object.Position, Object.Position) <= radius;
            // Acting on changes alone keeps this detector's share of the thief's count at one at
            // most.
            if (inside != trackedThief.Contains(thief))
                Track(thief, inside);
        }
        blinkEffect.Live()?.EmissionEnabled = trackedThief.Count > 0;
    }

    protected override void OnDisable()
    {
        // Track removes the thief from the list, which is what ends this loop.
        while (trackedThief.Count > 0)
            Track(trackedThief[^1], false);
    }

    private void Track(Thief thief, bool inside)
    {
        thief.soundsDetected += inside ? 1 : -1;
        SniperUI? scope = clampedEffect ? SniperUI.instance.Live() : null;
        if (inside)
        {
            trackedThief.Add(thief);
            scope.Live()?.AddClampedCallout(thief.headBone, SniperUI.CalloutType.Sonar);
        }
        else
        {
            trackedThief.Remove(thief);
            // With two detectors around a thief, leaving one takes the count from 2 to 1 and the
            // callout stays; leaving the other makes it 0.
            if (thief.soundsDetected == 0)
                scope.Live()?.RemoveClampedCallout(thief.headBone);
        }
    }
}
