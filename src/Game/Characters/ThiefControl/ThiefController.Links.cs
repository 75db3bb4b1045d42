namespace Heist;

// Vaults, drops, jumps and zip lines: the agent rests while curves carry the thief across.
public partial class ThiefController
{
    private const float AT_LINK_START_SQR = 0.001f;
    private const float VAULT_LIFT_OFF = 0.07f;
    private const float LIFT_OFF = 0.17f;
    private const float SLOWEST_LINK_RATE = 0.001f;
    private const float FULL_RATE_ZIPLINE_SQR = 1500;
    private const float LINK_TURN_DEGREES_PER_SECOND = 720;
    private const float LANDING_DIST_SQR = 0.7f;
    private const float LANDED_DIST_SQR = 0.1f;

    private void UpdateOffMeshLink(float dt)
    {
        if (agent.CrossesLinks || thief.isFrozen)
            return;

        if (thief.linkState != 0)
            CrossLink(dt);
        else if (agent.IsOnLink)
            StartLink(agent.CurrentLink);
        else if (agent.NextLink is { IsValid: true } next && Vector3.DistanceSquared(next.Start, Object.Position) < AT_LINK_START_SQR)
            StartLink(next);
    }

    private void StartLink(NavLinkData link)
    {
        thief.linkData = link;
        thief.linkTweaks = link.Object.Live()?.Get<OffMeshLinkTweaks>();
        thief.linkState = 1;
        thief.linkTime = thief.linkFaceTime = thief.linkLiftTime = 0;
        thief.linkCanLift = false;
        thief.linkDist = Vector3.DistanceSquared(link.Start, link.End);
        thief.linkFaceRot = Rotations.Look((link.End - link.Start).Flat);

        OffMeshLinkCurvesType type =
            thief.linkTweaks != null && thief.linkTweaks.curves != OffMeshLinkCurvesType.Auto
                ? thief.linkTweaks.curves
                : OffMeshLinkCurvesAsset.GetTypeForArea(link.Area);
        thief.linkCurvesType = type;
        thief.linkTargPos =
            type != OffMeshLinkCurvesType.ExitLevelDive && Nav.Sample(link.End, MESH_REACH, out Vector3 onMesh) ? onMesh : link.End;
        thief.SetOffMeshLinkType(type);
        if (type is OffMeshLinkCurvesType.ExitLevelDive or OffMeshLinkCurvesType.Zipline)
            ExitDisguise();
        ExitGroundhog();
        SetAgentMode(AgentMode.Disabled);
    }

    private void CrossLink(float dt)
    {
        thief.linkFaceTime += dt;
        Object.Rotation = Rotations.RotateTowards(Object.Rotation, thief.linkFaceRot, LINK_TURN_DEGREES_PER_SECOND * dt);
        if (!thief.linkCanLift)
        {
            if ((thief.linkLiftTime += dt) <= (isVault ? VAULT_LIFT_OFF : LIFT_OFF))
                return;

            thief.linkCanLift = true;
            thief.linkJumpPos = Object.Position;
        }

        (float rate, float height) = AdvanceAlongLink(dt);
        Object.Position = Vector3.Lerp(thief.linkJumpPos, thief.linkTargPos, thief.linkTime) + Vector3.Up * height;
        float left = Vector3.DistanceSquared(Object.Position, thief.linkTargPos);
        if (thief.inOffMeshLink && left <= (isZipline ? 2 * rate : LANDING_DIST_SQR))
            thief.SetOffMeshLinkType(OffMeshLinkCurvesType.Auto);
        if (left <= LANDED_DIST_SQR || thief.linkTime >= 1)
            Land();
    }

    private (float Rate, float Height) AdvanceAlongLink(float dt)
    {
        bool curved = GameController.assets.offmeshLinkCurves.GetData(thief.linkCurvesType, out OffMeshLinkCurvesData curves);
        float rate = curved ? MathF.Max(curves.speed.Evaluate(thief.linkTime), SLOWEST_LINK_RATE) : 1;
        if (curved && isZipline)
            rate *= Maths.Clamp01(FULL_RATE_ZIPLINE_SQR / thief.linkDist);
        thief.linkTime = Maths.Clamp01(thief.linkTime + rate * dt);
        return (rate, curved ? curves.height.Evaluate(thief.linkTime) : 0);
    }

    private void Land()
    {
        LeaveLink();
        if (!thief.inGame)
        {
            Object.Position = thief.linkTargPos;
            return;
        }

        // Still gliding into an exit, the thief has no use for its agent.
        if (thief.finalApproach)
            return;

        SetAgentMode(AgentMode.None);
        agent.Warp(thief.linkTargPos);
        if (thief.coverPoint != null)
            agent.SetDestination(MyDestinationOnNavMesh(out _));
        else
            TravelToClosestCover();
    }

    private void LeaveLink()
    {
        thief.linkTweaks = null;
        thief.linkState = 0;
        thief.SetOffMeshLinkType(OffMeshLinkCurvesType.Auto);
    }
}
