namespace Heist;

// Where the armed trap would land, and how far it would reach.
public partial class SniperPlayer
{
    public SceneObject? trapPlacementRing;

    /// <summary>Set by the display, with the radius, while a trap is armed.</summary>
    public SceneObject? trapPlacementObject;

    public float trapPlacementRadius;

    private SceneObject? trapPlacementRingObject;

    private void UpdateTrapPreview()
    {
        if (trapPlacementObject == null || viewCamera == null)
        {
            trapPlacementRingObject.Live()?.Active = false;
            return;
        }

        if (ShootRaycast(LineOfFire(viewCamera), out RayHit aimed))
            trapPlacementObject.SetPose(aimed.Point, Quaternion.Identity);
        if (trapPlacementRingObject != null)
            SniperTrap.LayDisc(trapPlacementRingObject, trapPlacementObject.Position, trapPlacementRadius);
    }
}
