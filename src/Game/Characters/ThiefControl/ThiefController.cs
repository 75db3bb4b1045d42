/*
 * Drives a thief's frame around a navigation agent. OnCreate keeps the agent's default radius and
 * speed, and OnStart sets out for the cover already leased to the pawn, if there is one. OnStep
 * then runs effects and gadgets, a postponed trip, the destination, the lease, links and the run,
 * in that order, while OnLateStep glides the body. The can-properties are worked out afresh at
 * each reading from the thief's flags, the agent and agentMode, so nothing has to be reset when
 * one of those changes.
 */
namespace Heist;

/// <summary>
/// Moves one thief from cover to cover on the peer that owns it. A subclass decides where to; the other peers see only the pose and
/// the flags that come of it.
/// </summary>
public abstract partial class ThiefController : GameAgent, GadgetController
{
    public const float MIN_ADRENALINE_PCT = 0.5f;
    public const float DISGUISE_NAVIGATION_BUFFER = 0.5f;
    public const float kMinSlideDist = 2;
    public const float kMinDodgeDist = 5;

    public Thief thief = null!;
    public NavAgent agent = null!;
    public float defaultAgentRadius;
    public float defaultAgentSpeed;
    public Shooter? sniper;

    public bool canSlide => false;
    public bool canTipToe => false;
    /// <summary>
    /// With 4 left to run a thief may sprint, as 4 &gt; 2, but not dodge, which needs more than 5.
    /// </summary>
    public bool canDodge => isNimble && !thief.dodgeFlag && !thief.inDisguise && agent.RemainingDistance > kMinDodgeDist;
    public bool canSprint => isNimble && agent.RemainingDistance > kMinSlideDist;
    public bool canUseGadgets => thief.inCover && !thief.isTaunting && !thief.isStunned && !isImpaired;

    protected static GameParameters parameters => GameController.parameters;
    protected bool roundInPlay => gameController != null && gameController.state == GameState.Play;
    protected bool agentIsDisabled => (agentMode & AgentMode.Disabled) != 0;
    protected bool agentIsStopped => (agentMode & AgentMode.Stopped) != 0;
    /// <summary>
    /// While this is false TravelTo does nothing; a trip asked for through TravelToAny waits in
    /// postponedCover.
    /// </summary>
    protected bool canSetOut => thief.inGame && !thief.inTeleport && !thief.isEnteringGroundhog && !thief.isExitingGroundhog;

    private GamePlayer seat => thief.gamePlayer!;

    private bool isImpaired =>
        thief.isFrozen || !thief.ragdoll.sleeping || thief.isGroundHoggin || thief.isInjured || thief.isBoogieing || thief.isCaltropped;

    private bool isNimble => !isImpaired && !thief.isSliding && !thief.isOnTipToes && agent.IsOnMesh;

    public bool CanDodge() => thief.leaseStatus != LeaseStatus.Denied && !thief.inCover && !isCrossingLink && thief.stamina > 0 && canDodge;

    public bool CanSprint() => !isCrossingLink && thief.adrenaline > 0 && !agentIsStopped && canSprint;

    public virtual float GetCheatStaminaMult() => 1;

    public virtual float GetCheatAdrenalineMult() => 1;

    protected override void OnCreate()
    {
        base.OnCreate();
        agent = Object.Get<NavAgent>()!;
        // The agent must not write its own pose to the object, because the controller moves the
        // body itself.
        agent.UpdatesPosition = agent.UpdatesRotation = false;
        // UpdateNavigationRadius overwrites agent.Radius in each step, so the default, its
        // fallback and lower limit, has to be read here.
        defaultAgentRadius = agent.Radius;
        defaultAgentSpeed = agent.Speed;
    }

    protected override void OnStart()
    {
        AddAnimationEvents();
        agent.Enabled = !agentIsDisabled;
        if (CoverPoint.Find(gameController.FindLease(thief.pawnID)) is var leased && leased != null)
            TravelTo(leased);
    }

    protected override void OnStep()
    {
        if (gameController == null)
            return;

        float dt = Clock.Delta;
        if (thief.inGame)
        {
            UpdateEffects(dt);
            UpdateGadgetPreparation(dt);
            thief.gadgetWheel.disabled = !thief.inCover || thief.isTaunting;
            GadgetAgentAux.UpdateGadgets(thief, this, dt);
            // Does nothing once TravelTo has gone through, since that clears postponedCover.
            TravelToAny(postponedCover);
        }

        // Comes before IssueDestination, which keeps the destination agent.Radius away from the
        // mesh's edge: with radius 0.5 and the edge 0.2 away, the place moves 0.3 inward.
        UpdateNavigationRadius();
        IssueDestination();
        if (!thief.inTeleport)
            UpdateLease();
        UpdateOffMeshLink(dt);
        if (!thief.AnyAffliction && !thief.inTeleport && !inOilSlick && !thief.isFrozen && thief.inGame)
            UpdateRun(dt);
    }

    protected override void OnLateStep()
    {
        if (gameController == null || !thief.inGame)
            return;

        // With the ragdoll awake and no ice, neither branch runs, so nothing here glides the body
        // against it.
        if (thief.isFrozen)
        {
            agent.Velocity = Vector3.Zero;
        }
        else if (thief.ragdoll.sleeping)
        {
            Glide(Clock.Delta);
            BlendTaunt(Clock.Delta);
        }
    }

    protected bool IsWithin(SniperTrap trap, float range) => Vector3.DistanceSquared(trap.Object.Position, thief.position) <= range * range;

    private void AddAnimationEvents()
    {
        foreach (Thief.AnimEventAction action in thief.animEvents)
        {
            // One action may fit several clips; a name that no clip bears adds nothing.
            foreach (AnimClip clip in thief.animator.Machine!.Clips.Where(clip => clip.Name == action.clipName))
                thief.animator.AddEvent(clip, new ClipEvent(action.eventTime, action.controllerFunction));
        }
    }
}
