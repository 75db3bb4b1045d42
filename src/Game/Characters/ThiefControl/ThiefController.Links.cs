/*
 * Carries the thief over off-mesh links. UpdateOffMeshLink starts a crossing when the agent is on
 * a link or almost at the next one, and StartLink disables the agent so that link.Step can move
 * the body. Later calls step the curve until it has landed, when Land wakes the agent at the far
 * end and gives it somewhere to go. LeaveLink also breaks a crossing off, for a knock-out or an
 * escape.
 */
namespace Heist;

// Vaults, drops, jumps and zip lines: the agent rests while curves carry the thief across.
public partial class ThiefController
{
    /// <summary>
    /// Squared: the thief must be within about 0.03 of the start.
    /// </summary>
    private const float AT_LINK_START_SQR = 0.001f;

    private readonly LinkCrossing link = new();

    public bool isCrossingLink => link.isUnderWay;
    public bool isZipline => thief.linkType == OffMeshLinkCurvesType.Zipline;
    public bool isVault => thief.linkType == OffMeshLinkCurvesType.Vault1m;

    private void UpdateOffMeshLink(float dt)
    {
        if (agent.CrossesLinks || thief.isFrozen)
            return;

        if (isCrossingLink)
            CrossLink(dt);
        else if (agent.IsOnLink)
            StartLink(agent.CurrentLink);
        else if (agent.NextLink is { IsValid: true } next && Vector3.DistanceSquared(next.Start, Object.Position) < AT_LINK_START_SQR)
            StartLink(next);
    }

    private void StartLink(NavLinkData way)
    {
        link.Start(way);
        thief.SetOffMeshLinkType(link.linkCurvesType);
        if (link.linkCurvesType is OffMeshLinkCurvesType.ExitLevelDive or OffMeshLinkCurvesType.Zipline)
            ExitDisguise();
        ExitGroundhog();
        SetAgentMode(AgentMode.Disabled);
    }

    private void CrossLink(float dt)
    {
        link.Step(Object, isVault, isZipline, dt);
        if (link.isLanding && thief.inOffMeshLink)
            thief.SetOffMeshLinkType(OffMeshLinkCurvesType.Auto);
        if (link.hasLanded)
            Land();
    }

    private void Land()
    {
        LeaveLink();
        if (!thief.inGame)
        {
            // Read after LeaveLink has stopped the crossing, so Stop must leave linkTargPos as it
            // is.
            Object.Position = link.linkTargPos;
            return;
        }

        // Still gliding into an exit, the thief has no use for its agent.
        if (finalApproach)
            return;

        SetAgentMode(AgentMode.None);
        // The warp precedes the new destination, so that the path starts where he landed.
        agent.Warp(link.linkTargPos);
        if (thief.coverPoint != null)
            agent.SetDestination(MyDestinationOnNavMesh(out _));
        else
            TravelToClosestCover();
    }

    private void LeaveLink()
    {
        link.Stop();
        thief.SetOffMeshLinkType(OffMeshLinkCurvesType.Auto);
    }
}
