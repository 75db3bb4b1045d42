namespace Heist;

// Setting out for a cover, and the navigation agent that finds the way.
public partial class ThiefController
{
    private const float MESH_REACH = 10;

    /// <summary>Until then walking costs no stamina: nobody starts a round out of breath.</summary>
    protected bool madeItToFirstCover;

    private Vector3 myDestination;
    private bool finalApproach;
    private bool fleeToCover;

    // The agent is to be sent to the cover, and has been.
    private bool takeCover;
    private bool coverTaken;
    private CoverPoint? postponedCover;

    public AgentMode agentMode { get; private set; }

    public Vector3 DestVec() => (myDestination - Object.Position).Flat;

    public float DestDistSqr() => DestVec().LengthSquared();

    public bool CloseToCover() =>
        thief.coverPoint != null
        && Vector3.Distance(Object.Position, thief.coverPoint.Object.Position) < Constants.GameGlobals.CoverpointsShownMinDistance;

    public virtual void TravelTo(CoverPoint c)
    {
        if (!canSetOut)
            return;

        postponedCover = null;

        thief.SetCrouch(SharesTagWith(c) && (thief.travelSlow || (thief.inDisguise && !disguiseWalkUpright && !tryToSprint)));
        thief.SetPanic(false);
        thief.SetSlide(false);
        if (thief.coverPoint != null)
            Vacate(thief.coverPoint, c);
        if (thief.isTaunting && !tauntToSprint)
            CancelTaunt(true);

        fleeToCover = thief.AnyAffliction;
        thief.inCover = coverTaken = tryLeaseAgain = false;
        thief.oldCoverPoint = thief.coverPoint;
        thief.coverPoint = c;
        thief.leaseStatus = LeaseStatus.None;

        // A thief turned away from an exit must not glide on through the walls, nor measure its way against the last destination.
        finalApproach = false;
        MyDestinationOnNavMesh(out _);
        SetAgentMode(AgentMode.None);
        takeCover = true;
        if (!seat.isAI)
            TutorialRules.Raise(TutorialEvent.LEAVE_COVER);
    }

    public void TravelToClosestCover() => TravelToAny(CoverPoint.FindClosest(Object.Position));

    public void TakeCover(bool force)
    {
        takeCover = true;
        if (force)
            coverTaken = false;
    }

    public virtual void Arrived()
    {
        thief.backtracking = false;
        madeItToFirstCover = true;
        ExitGroundhog();
    }

    /// <summary>The cover has been switched off under the thief.</summary>
    public void Evicted(int coverID)
    {
        if (thief.coverPoint == null || thief.coverPoint.coverID != coverID)
            return;

        Release(thief.coverPoint);
        thief.SetPanic(true);
        thief.inCover = false;
    }

    public void StartTeleport(SceneObject? thiefHolder)
    {
        thief.inTeleport = thief.isDamageImmune = true;

        // A thief who is picked up at a cover would stay glued to it, and so would his camera.
        if (thief.coverPoint != null)
            Release(thief.coverPoint);
        (thief.inCover, thief.leaseStatus) = (false, LeaseStatus.None);
        ExitDisguise();
        SetAgentMode(AgentMode.Disabled);
        HideBody(true);
        if (thiefHolder != null)
            Object.SetParent(thiefHolder, keepWorldPose: true);
    }

    public void EndTeleport(SceneObject? newCover)
    {
        thief.inTeleport = thief.isDamageImmune = false;
        Object.SetParent(null, keepWorldPose: true);
        HideBody(false);
        LeaveLink();
        SetAgentMode(AgentMode.None);
        TravelToAny(newCover != null ? newCover.Get<CoverPoint>() : thief.coverPoint);
    }

    public void SetAgentMode(AgentMode newMode)
    {
        // An agent that woke now would pull the thief to itself: down from a link, back from where it was blown, out of its taunt.
        if (isCrossingLink || thief.ragdoll.awake || thief.inCover)
            newMode |= AgentMode.Disabled;
        if (newMode == agentMode)
            return;

        bool wasDisabled = agentIsDisabled;
        agentMode = newMode;
        coverTaken = false;
        agent.IsStopped = agentIsStopped;
        agent.Enabled = !agentIsDisabled;
        if (wasDisabled && !agentIsDisabled && thief.AnyAffliction)
            agent.Warp(Object.Position);
    }

    /// <summary>The place by the cover where the agent can stand clear of the mesh's edge.</summary>
    public Vector3 MyDestinationOnNavMesh(out bool status)
    {
        Vector3 place = thief.coverPoint!.Object.Position;
        status = IsNumber(place.LengthSquared(), "➲ MyDestinationOnNavMesh: {0} @badp");
        if (status && Nav.Sample(place, MESH_REACH, out Vector3 onMesh))
        {
            place = onMesh;
            status = IsNumber(place.LengthSquared(), "➲ MyDestinationOnNavMesh: {0} @badhitp {1}");
        }

        if (status && Nav.ClosestEdge(place, out NavEdge edge, agent.AreaMask))
        {
            status = IsNumber(edge.Distance, "➲ MyDestinationOnNavMesh: {0} @badhitd {1}") && !float.IsNaN(edge.Normal.LengthSquared());
            if (status && edge.Distance < agent.Radius)
                place += (place - edge.Position).Flat.Normalized * (agent.Radius - edge.Distance);
        }

        return myDestination = place;
    }

    private bool IsNumber(float value, string complaint)
    {
        if (float.IsNaN(value))
            Debug.LogErrorf(LogMode.Red, complaint, seat, thief.coverPoint);
        return !float.IsNaN(value);
    }

    /// <summary>Takes up a run again. Nobody would ask a second time, so one who is being carried or half under the ground goes when he is through.</summary>
    private void TravelToAny(CoverPoint? cover)
    {
        if (cover == null)
            return;

        postponedCover = cover;
        TravelTo(cover);
    }

    private bool SharesTagWith(CoverPoint next)
    {
        CoverPoint? last = thief.inCover ? thief.coverPoint : thief.oldCoverPoint;
        return last != null && !string.IsNullOrEmpty(last.coverTag) && last.coverTag == next.coverTag;
    }

    private void Vacate(CoverPoint cover, CoverPoint next)
    {
        thief.backtracking = cover.previous != null && Array.IndexOf(cover.previous, next) >= 0;
        Release(cover);
        TellScript(cover, "CoverVacated");
    }

    private void TellScript(CoverPoint cover, string happened)
    {
        if (cover.scriptedObject.Live() is not { Enabled: true } script)
            return;

        script.PushOther(Object);
        script.ScriptEventInt(happened, gameController.inGameThiefCount);
        script.PopOther();
    }

    private void HideBody(bool hide)
    {
        thief.HideUpperBody(hide, keepColliders: false);
        thief.HideLowerBody(hide, keepColliders: false);
    }

    private void IssueDestination()
    {
        if (!takeCover || coverTaken || thief.coverPoint == null || agentIsDisabled || thief.isFrozen)
            return;

        Vector3 destination = MyDestinationOnNavMesh(out bool valid);
        if (!valid)
            return;

        agent.SetDestination(destination);
        SetAgentMode(AgentMode.None);
        takeCover = false;
        coverTaken = true;
    }

    private void UpdateNavigationRadius()
    {
        if (thief.transformedCollider == null)
        {
            agent.Radius = defaultAgentRadius;
            return;
        }

        Vector3 extents = thief.transformedCollider.Bounds.Extents;
        agent.Radius = MathF.Round(MathF.Max(defaultAgentRadius, MathF.Max(extents.X, extents.Z) + DISGUISE_NAVIGATION_BUFFER), 1);
    }
}
