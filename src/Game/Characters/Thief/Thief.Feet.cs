/*
 * Finds the moment a foot lands and plays the footstep that suits the floor. FeelForFloor casts a
 * ray from one foot, keeps its state in feetOnFloor, and calls Footstep only when the foot goes
 * from lifted to down.
 */
namespace Heist;

public partial class Thief
{
    private const float MIN_FOOTSTEP_SPEED = 0.5f;
    private const float FOOTSTEP_FX_LIFE = 1;

    // Below the sole. These legs are short and barely lift a foot.
    private const float PLANTED_FOOT_REACH = 0.055f;
    private const float LIFTED_FOOT_REACH = 0.02f;

    // Bits of feetOnFloor. Two places above a foot's bit stands the mark that the foot has never landed.
    private const int RIGHT_FOOT_DOWN = 1;
    private const int LEFT_FOOT_DOWN = 2;
    private const int ALL_FOOT_BITS = 15;

    private int feetOnFloor;

    private void FeelForFloor(Foot foot)
    {
        int down = foot == Foot.Left ? LEFT_FOOT_DOWN : RIGHT_FOOT_DOWN;
        int neverLanded = down << 2;
        bool wasDown = (feetOnFloor & down) != 0;
        var towardsSole = Vector3.Transform(-Vector3.UnitY * MathF.Sign(animator.SoleHeight), animator.FootRotation(foot));
        // A planted foot reaches further than a lifted one, so small movements near the floor do
        // not count as new steps. With a sole height of 0.08 the reaches are 0.135 and 0.1.
        float reach = animator.SoleHeight + (wasDown ? PLANTED_FOOT_REACH : LIFTED_FOOT_REACH);
        if (!Physics.Raycast(animator.FootPosition(foot), towardsSole, out RayHit hit, reach, gameController.floorLayers))
        {
            feetOnFloor &= ~down;
            return;
        }

        if (wasDown)
            return;

        // From 15, lifting the right foot gives 14; landing gives 11 in silence, and later
        // landings are heard.
        bool silent = (feetOnFloor & neverLanded) != 0;
        feetOnFloor = (feetOnFloor | down) & ~neverLanded;
        if (!silent)
            Footstep(hit);
    }

    private void Footstep(in RayHit hit)
    {
        if (hit.Collider.Material == null || !gameController.physicMap.TryGetValue(hit.Collider.Material, out byte index))
            return;

        PhysicProperties surface = assets.physicProperties[index];
        if (surface.footstepTemplate != null && isVisible)
            gameController.InstantiatePooled(surface.footstepTemplate, hit.Point, Quaternion.Identity, FOOTSTEP_FX_LIFE);
        PlayAt(surface.footstepFoley, hit.Point);
    }
}
