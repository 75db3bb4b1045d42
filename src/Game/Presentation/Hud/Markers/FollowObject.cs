namespace Heist;

/// <summary>Keeps its element over an object of the level, on the plain screen or on the scope's picture.</summary>
[Order(StepOrder.CameraReaders)]
public class FollowObject : Component
{
    public bool sniperUI;

    /// <summary>It stays on the screen, or on the scope's rim.</summary>
    public bool clamp;

    /// <summary>On the screen it is mirrored while left of the middle.</summary>
    public bool flipXSide;
    public SceneObject? toFollow;
    public bool isClamped;

    private GameController? gameController;
    private Camera cam = null!;

    protected override void OnLateStep()
    {
        if (gameController == null)
        {
            gameController = GameController.instance;
            if (gameController != null)
                cam = gameController.gameCamera.mainCamera;
        }
        else if (toFollow != null && !sniperUI)
        {
            PlaceOnScreen(cam.WorldToScreen(toFollow.Position));
        }
        else if (toFollow != null && SniperUI.instance != null)
        {
            PlaceOnScope(SniperUI.instance, toFollow.Position);
        }
    }

    private void PlaceOnScope(SniperUI scope, Vector3 point)
    {
        isClamped = scope.ComputeWorldToScreenClamped(ref point, clamp ? scope.clampedCalloutRadius : float.PositiveInfinity);
        Object.SetLocalPose(isClamped ? SniperUI.InsideRim(point) : point, isClamped ? SniperUI.RimRotation(point) : Quaternion.Identity);
    }

    private void PlaceOnScreen(Vector3 seen)
    {
        Vector2 half = Screen.Size / 2;
        Vector2 free = seen.XY - half;
        Vector2 place = clamp ? Vector2.Clamp(free, -half, half) : free;
        isClamped = place != free;
        Object.SetLocalPose(place.WithZ(seen.Z), place.X < 0 && flipXSide ? Rotations.Yaw(180) : Quaternion.Identity);
    }
}
