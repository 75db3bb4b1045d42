/*
 * Takes the thief out of his run on a knock-out, a death, an escape or the end of the game. Died
 * and OnGameOver both start with ClearAll, which ends dodge, taunt, disguise and groundhog and
 * then halts him, while OnArrivedFinalDestination ends only the link and the acts. KnockedOut
 * leaves a disguise on, but drops cover, groundhog, link, taunt and any gadget being readied.
 */
namespace Heist;

// What interrupts a run or ends it.
public partial class ThiefController
{
    private const float KNOCK_BACK = 0.5f;

    public void ClearAll()
    {
        postponedCover = null;
        thief.EndDodge();
        thief.ClearMiniMe();
        DropActs();
        CancelTaunt(false);
        thief.ClearQueuedFlags();
        thief.angle = thief.speed = default;
        // This has to come last: ending a disguise in DropActs can set the mode to None, which
        // would undo it.
        SetAgentMode(AgentMode.Disabled);
    }

    public virtual void KnockedOut()
    {
        // With inCover cleared first, the forced CancelTaunt below sets no delay and passes
        // noCover as true.
        finalApproach = thief.inCover = thief.inTeleport = false;
        // From here on StaminaDrain also charges for running that is free before the first cover.
        madeItToFirstCover = true;
        ExitGroundhog();
        thief.ClearGroundHogFlags();
        LeaveLink();
        if (thief.isTaunting)
            CancelTaunt(true);

        if (thief.ragdoll.sleeping)
            agent.Warp(Object.Position - KNOCK_BACK * Object.Forward);
        else
            SetAgentMode(AgentMode.Disabled);
        thief.preparation.Cancel();
    }

    public virtual void BagHit() => thief.Signal(ThiefAffliction.Affliction.BagShot);

    public virtual void Died(bool headshot)
    {
        ClearAll();
        thief.ApplyFlags();
        gameController.ThiefDied(thief, headshot);
        if (thief.isLocalPlayer)
        {
            TutorialRules.Raise(TutorialEvent.DODGED);
            if (Matchmaking.soloMode)
                LetTheOthersEscape();
        }

        gameController.localSniper.Live()?.sniperUI.Live()?.OnThiefKilled(thief);
    }

    /// <summary>The master client has let the thief out.</summary>
    public virtual void OnArrivedFinalDestination()
    {
        LeaveLink();
        DropActs();
        SetAgentMode(AgentMode.Disabled);
        thief.SetEscaped();
        if (thief.isLocalPlayer && (Matchmaking.soloMode || TutorialRules.BeforeFirstThiefMatch))
        {
            TutorialRules.Raise(TutorialEvent.DODGED);
            LetTheOthersEscape();
        }
    }

    public void OnGameOver(bool doRPC)
    {
        ClearAll();
        thief.SetHandsUp(true);
        if (doRPC)
            thief.ApplyFlags();
        thief.inCover = false;
    }

    private void DropActs()
    {
        thief.EndBoogie();
        ExitDisguise();
        ExitGroundhog();
    }

    // With only bots left there is nobody to play on for.
    private void LetTheOthersEscape()
    {
        foreach (Thief other in Thief.thieves)
        {
            if (other != thief)
                other.SetEscaped();
        }
    }
}
