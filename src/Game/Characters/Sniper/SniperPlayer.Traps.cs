namespace Heist;

// Where the armed trap would land, and how far it would reach.
public partial class SniperPlayer
{
    private const float PREVIEW_LIFT = 0.3f;
    private const float PREVIEW_DROP = 1000;
    private const float STEEPEST_RING = 0.5f;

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
            PlaceRing(trapPlacementRingObject, trapPlacementObject.Position);
    }

    /// <summary>The ring is the circle in which the trap's sphere cuts the floor.</summary>
    private void PlaceRing(SceneObject ring, Vector3 trap)
    {
        ring.Active = Physics.Raycast(
            trap + Vector3.Up * PREVIEW_LIFT,
            Vector3.Down,
            out RayHit floor,
            PREVIEW_DROP,
            gameController.floorLayers
        );
        if (!ring.Active)
            return;

        float radius = MathF.Sqrt(MathF.Max(trapPlacementRadius * trapPlacementRadius - Vector3.DistanceSquared(trap, floor.Point), 0));
        ring.LocalScale = new Vector3(radius, 1, radius);
        ring.SetPose(floor.Point, floor.Normal.Y >= STEEPEST_RING ? Rotations.FromTo(Vector3.Up, floor.Normal) : Quaternion.Identity);
    }
}
