/*
 * Carries a body over a navigation link in steps. Start resets the progress and fixes the landing
 * point, Step turns the body, waits for lift-off and then moves it, and Advance reads speed and
 * height from the curves of the link's type. Progress runs from 0 to 1 in linkTime. The caller
 * watches hasLanded and calls Stop itself, since Step does not end the crossing.
 */
namespace Heist;

/// <summary>
/// One thief's way over one navigation link: it turns to the far side, lifts off after a moment, and follows the curves of its kind of
/// link to the landing point.
/// </summary>
public sealed class LinkCrossing
{
    private const float MESH_REACH = 10;
    private const float VAULT_LIFT_OFF = 0.07f;
    private const float LIFT_OFF = 0.17f;
    private const float SLOWEST_RATE = 0.001f;
    private const float FULL_RATE_ZIPLINE_SQR = 1500;
    private const float TURN_DEGREES_PER_SECOND = 720;
    private const float LANDING_DIST_SQR = 0.7f;
    private const float LANDED_DIST_SQR = 0.1f;

    private float linkDist;
    private float linkTime;
    private float linkLiftTime;
    private bool linkCanLift;
    /// <summary>
    /// Taken at lift-off and not in Start, so the path begins where the body stands after the wait.
    /// </summary>
    private Vector3 linkJumpPos;
    private Quaternion linkFaceRot;

    public bool isUnderWay { get; private set; }
    public OffMeshLinkCurvesType linkCurvesType { get; private set; }
    public Vector3 linkTargPos { get; private set; }

    /// <summary>So near the far side that the legs reach for the ground.</summary>
    public bool isLanding { get; private set; }

    public bool hasLanded { get; private set; }

    public void Start(NavLinkData link)
    {
        isUnderWay = true;
        isLanding = hasLanded = linkCanLift = false;
        linkTime = linkLiftTime = 0;
        // Squared, to be set against FULL_RATE_ZIPLINE_SQR.
        linkDist = Vector3.DistanceSquared(link.Start, link.End);
        linkFaceRot = Rotations.Look((link.End - link.Start).Flat);
        linkCurvesType = TypeOf(link);
        linkTargPos =
            linkCurvesType != OffMeshLinkCurvesType.ExitLevelDive && Nav.Sample(link.End, MESH_REACH, out Vector3 onMesh)
                ? onMesh
                : link.End;
    }

    public void Stop() => isUnderWay = false;

    /// <summary>Moves the thief's body along.</summary>
    public void Step(SceneObject body, bool isVault, bool isZipline, float dt)
    {
        body.Rotation = Rotations.RotateTowards(body.Rotation, linkFaceRot, TURN_DEGREES_PER_SECOND * dt);
        if (!linkCanLift)
        {
            // The body goes on turning during this wait. With steps of 0.02 s a vault lifts off on
            // the fourth, at 0.08.
            if ((linkLiftTime += dt) <= (isVault ? VAULT_LIFT_OFF : LIFT_OFF))
                return;

            linkCanLift = true;
            linkJumpPos = body.Position;
        }

        (float rate, float height) = Advance(isZipline, dt);
        body.Position = Vector3.Lerp(linkJumpPos, linkTargPos, linkTime) + Vector3.Up * height;
        float left = Vector3.DistanceSquared(body.Position, linkTargPos);
        // Both limits are squared distances: 0.7 is about 0.84 units. A zipline's limit grows with
        // its speed.
        isLanding = left <= (isZipline ? 2 * rate : LANDING_DIST_SQR);
        // Full progress counts as landed even if the height curve still holds the body off the
        // target.
        hasLanded = left <= LANDED_DIST_SQR || linkTime >= 1;
    }

    /// <summary>
    /// Tweaks on the link's object win unless they are set to Auto; otherwise the area decides.
    /// </summary>
    private static OffMeshLinkCurvesType TypeOf(NavLinkData link) =>
        link.Object.Live()?.Get<OffMeshLinkTweaks>() is { curves: not OffMeshLinkCurvesType.Auto } tweaks
            ? tweaks.curves
            : OffMeshLinkCurvesAsset.GetTypeForArea(link.Area);

    private (float Rate, float Height) Advance(bool isZipline, float dt)
    {
        bool curved = GameController.assets.offmeshLinkCurves.GetData(linkCurvesType, out OffMeshLinkCurvesData curves);
        // The floor keeps progress moving where the speed curve touches zero. Without curves the
        // rate of 1 makes a crossing last one second.
        float rate = curved ? MathF.Max(curves.speed.Evaluate(linkTime), SLOWEST_RATE) : 1;
        // Slows long ziplines: 100 units gives 1500 / 10000 = 0.15 of the rate, while 30 units
        // gives 1.67, held at 1.
        if (curved && isZipline)
            rate *= Maths.Clamp01(FULL_RATE_ZIPLINE_SQR / linkDist);
        linkTime = Maths.Clamp01(linkTime + rate * dt);
        return (rate, curved ? curves.height.Evaluate(linkTime) : 0);
    }
}
