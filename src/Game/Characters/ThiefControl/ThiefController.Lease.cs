namespace Heist;

// A cover holds one thief. Whoever comes near first asks the master client for it.
public partial class ThiefController
{
    public const float arrivedAloneDistSqr = 4;
    public const float arrivedOccupiedDistSqr = 12;

    private const float STANDSTILL_SPEED_SQR = 0.1f;

    /// <summary>Seconds. A master client that hangs is back by then, or has an heir.</summary>
    private const float ANSWER_PATIENCE = 12;

    /// <summary>The master client answers nobody, which must not keep the thief in the open: his own peer decides.</summary>
    private bool isMasterMute;

    private float askedAt;

    /// <summary>He stands at an exit, and has not been told whether it has room.</summary>
    private bool awaitsEscape;

    /// <summary>Turned away from a taken cover, the thief has stopped short of it.</summary>
    private bool tryLeaseAgain;

    /// <summary>The last master client has gone, perhaps with an answer that the thief still waits for.</summary>
    public void AskNewMaster()
    {
        isMasterMute = false;
        if (thief.coverPoint == null || !thief.inGame)
            return;
        if (thief.leaseStatus == LeaseStatus.Pending)
            Request(thief.coverPoint);
        else if (thief.inCover && thief.coverPoint.type == CoverType.FinalDestination)
            AskForEscape(thief.coverPoint);
    }

    public void HearAnswer(int coverID)
    {
        if (thief.leaseStatus == LeaseStatus.Pending && thief.coverPoint.Live() is { } cover && cover.coverID == coverID)
            TakeAnswer(cover);
    }

    public void OnEscapeRefused()
    {
        awaitsEscape = false;
        Arrived();
    }

    private void UpdateLease()
    {
        if (thief.coverPoint == null)
            return;

        CoverPoint cover = thief.coverPoint;
        switch (thief.leaseStatus)
        {
            case LeaseStatus.None:
                Approach(cover);
                break;
            case LeaseStatus.Pending:
                if (!TakeAnswer(cover) && HasWaitedInVain())
                    gameController.rpcLeaseResponse((byte)cover.coverID, thief.pawnID);
                break;
            case LeaseStatus.Granted when thief.inGame && thief.ragdoll.sleeping && !thief.AnyAffliction:
                KeepHeadingForCover();
                break;
            case LeaseStatus.Granted:
                thief.leaseStatus = LeaseStatus.None;
                Release(cover);
                break;
            case LeaseStatus.Denied when !gameController.GetLease(cover.coverID, out _):
                Request(cover);
                break;
        }
    }

    private void Approach(CoverPoint cover)
    {
        if (!thief.inGame || (thief.AnyAffliction && !thief.isStandingUp))
        {
            thief.oldCoverPoint = cover;
            thief.coverPoint = null;
            return;
        }

        bool isExit = cover.type == CoverType.FinalDestination;
        if (thief.inCover && awaitsEscape && HasWaitedInVain())
            thief.rpcDoEscape(cover.coverID);
        if (thief.inCover || DestDistSqr() > (isExit ? arrivedAloneDistSqr : arrivedOccupiedDistSqr) * (float)thief.bodyScale)
            return;

        if (isExit)
        {
            // Whoever sets out right beside the exit has no pace yet, and would never get there.
            thief.walkRunCurrent = MathF.Max(thief.walkRunCurrent, parameters.walkSpeed);
            finalApproach = true;
            SetAgentMode(AgentMode.Disabled);
        }
        else if (!TakeAnswer(cover))
        {
            Request(cover);
        }
    }

    private void Release(CoverPoint cover)
    {
        if (cover.leaser == this)
            cover.leaser = null;
        gameController.Live()?.ReleaseLease(cover.coverID, thief.pawnID);
    }

    private void AskForEscape(CoverPoint exit)
    {
        awaitsEscape = true;
        askedAt = Clock.LevelTime;
        thief.roomView.Call(nameof(Thief.rpcTryToEscape), RoomTargets.Master, exit.coverID);
    }

    private bool HasWaitedInVain() => isMasterMute |= Clock.LevelTime - askedAt > ANSWER_PATIENCE;

    /// <summary>Another thief has it, and a cover holds only one.</summary>
    public bool IsTaken(CoverPoint cover) => gameController.GetLease(cover.coverID, out int holder) && holder != thief.pawnID;

    private void Request(CoverPoint cover)
    {
        thief.leaseStatus = LeaseStatus.Pending;
        askedAt = Clock.LevelTime;
        gameController.AcquireLease(cover.coverID, thief.pawnID);
    }

    /// <summary>False while nobody holds the cover.</summary>
    private bool TakeAnswer(CoverPoint cover)
    {
        if (!gameController.GetLease(cover.coverID, out int holder))
            return false;

        thief.leaseStatus = holder == thief.pawnID ? LeaseStatus.Granted : LeaseStatus.Denied;
        if (holder == thief.pawnID)
        {
            cover.leaser = this;
            thief.SetCrouch(true);
        }

        return true;
    }

    private void KeepHeadingForCover()
    {
        bool underWay = agentMode != AgentMode.Stopped && agent.Velocity.LengthSquared() >= STANDSTILL_SPEED_SQR;
        if (!tryLeaseAgain && (thief.inCover || underWay))
            return;
        if (thief.isSliding || thief.isFrozen || !agent.Enabled || agent.PathPending)
            return;

        tryLeaseAgain = false;
        thief.SetCrouch(true);
        thief.SetPanic(false);
        if (thief.isTaunting)
            return;

        agent.SetDestination(MyDestinationOnNavMesh(out bool valid));
        if (valid)
            TakeCover(true);
    }

    private void EnterCover(CoverPoint cover)
    {
        if (thief.leaseStatus == LeaseStatus.Denied && !tryLeaseAgain)
        {
            tryLeaseAgain = true;
            SetAgentMode(AgentMode.Stopped);
            thief.SetPanic(true);
            Arrived();
        }

        if (thief.leaseStatus is LeaseStatus.Pending or LeaseStatus.Denied)
            return;

        SetAgentMode(AgentMode.Disabled);
        thief.inCover = true;
        if (cover.Object.ActiveInWorld && cover.type == CoverType.FinalDestination)
        {
            AskForEscape(cover);
        }
        else
        {
            thief.SetCrouch(false);
            Arrived();
        }

        TellScript(cover, "CoverReached");
    }
}
