namespace Content.Cameras;

/// <summary>The follow camera has no collisions. Where something tall is about to come between it and the thief, this lifts its boom.</summary>
internal sealed class CameraCrane : Component
{
    private const float SecondsAhead = 0.45f;
    private const float WaistHeight = 0.6f;

    /// <summary>Shares of the whole lift a second.</summary>
    private const float RiseRate = 5;
    private const float SinkRate = 0.8f;

    private static readonly Vector3 Lifted = new(0, 4.9f, -2.3f);
    private static readonly LayerMask Solids = LayerMask.Of(Layers.Floor, Layers.Scenery, Layers.Scripted);

    private ThiefCamera camera = null!;
    private Vector3 walking;
    private Vector3 sprinting;
    private Vector3 leaping;
    private Vector3 lastPlace;
    private float lift;

    protected override void OnCreate()
    {
        camera = Object.Get<ThiefCamera>()!;
        walking = camera.offset;
        sprinting = camera.sprintOffset;
        leaping = camera.offMeshLinkOffset;
    }

    protected override void OnStep()
    {
        if (camera.player == null || Clock.Delta <= 0)
            return;

        Thief thief = camera.player.thief;
        Vector3 place = thief.Object.Position;
        Vector3 soon = place + (place - lastPlace).Flat / Clock.Delta * SecondsAhead;
        lastPlace = place;

        bool isRoofed = IsRoofed(place) || IsRoofed(soon);
        bool isNeeded = !thief.inCover && (IsHidden(place) || IsHidden(soon));
        float rate =
            isRoofed ? -RiseRate
            : isNeeded ? RiseRate
            : -SinkRate;
        lift = Maths.Clamp01(lift + rate * Clock.Delta);
        camera.offset = Vector3.Lerp(walking, Lifted, lift);
        camera.sprintOffset = Vector3.Lerp(sprinting, Lifted, lift);
        camera.offMeshLinkOffset = Vector3.Lerp(leaping, Lifted, lift);
    }

    /// <summary>Under a roof, a lifted camera would see less than a low one.</summary>
    private static bool IsRoofed(Vector3 place) =>
        Physics.Linecast(place + Vector3.Up * WaistHeight, place + Vector3.Up * Lifted.Y, out _, Solids, triggers: false);

    /// <summary>From where the camera would trail a thief at this place with its boom down.</summary>
    private bool IsHidden(Vector3 place)
    {
        Vector3 eye = place + Rotations.Look((place - Object.Position).Flat) * walking;
        return Physics.Linecast(place + Vector3.Up * WaistHeight, eye, out _, Solids, triggers: false);
    }
}
