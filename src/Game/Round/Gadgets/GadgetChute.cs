/*
 * Plans a fall from the spawn parameters, carries the cargo down on its hook and sets it on the
 * ground, unless the chute is shot down first. OnEnable plans the fall, takes the cargo and looks
 * for traps at the landing spot; OnLateStep moves and sways the chute, clears those traps near the
 * ground and lands. OnDestruct only sends a signal, and Explode runs when it arrives. Both endings
 * release the cargo through LetGoOfBuddy, and the flags exploded and landed stop further movement.
 */
namespace Heist;

/// <summary>
/// A parachute that carries a trap or a gift to the ground and can be shot down. Every peer computes the same fall from the same
/// spawn parameters.
/// </summary>
public sealed class GadgetChute : Destructible, Signals
{
    public const int EXPLODE = 0;
    private const float STABILIZER_DENOMINATOR = 0.05f;
    private const float LOWEST_DROP = 25;
    private const float HIGHEST_DROP = 35;
    private const float LANDING_HEIGHT = 3.8f;
    private const float CLEARING_HEIGHT = 8;
    private const float SWAY_RATE = 3;
    private const float SWAY_DEGREES = 15;
    private const float FX_TIME = 2.1f;

    public float minFallSpeed = 1;
    public float maxFallSpeed = 1;
    public float raiseSpeed = 10;

    /// <summary>The cargo is a sniper's trap, and hidden while it falls.</summary>
    public bool itsATrap;

    /// <summary>The hook on which the cargo hangs.</summary>
    public SceneObject end = null!;
    public SceneObject? landPfxPfb;
    public Particles? explodeParticles;
    public Renderer[] geo = [];
    public SceneObject? target;
    public SceneObject? trapTarget;

    private SniperTrap? sniperTrapToRemove;
    private SniperTrap? sniperTrapToVisualise;
    private ThiefTrap? thiefTrapToRemove;
    /// <summary>
    /// Fixed at spawn; the sway is laid over it each step, so it does not add up.
    /// </summary>
    private Quaternion toSniper;
    private SceneObject? buddyGadget;
    private AreaTrigger? buddyTrigger;
    private Collider? buddyCollider;
    /// <summary>
    /// The square of the cargo's reach on the ground plane: extents of 3 and 4 give 25, so traps up
    /// to 5 units away are in the way.
    /// </summary>
    private float buddySquaredReach;
    private Vector3 dropSpot;
    private Vector3 landingSpot;
    private float fallDist;
    private float fallSpeed;
    private float bobTime;

    // The distance fallen so far.
    private float fallTime;
    private bool exploded;
    private bool landed;

    public short netID { get; private set; }

    public override SceneObject GetAITarget() => target.Live() ?? Object;

    public override void OnDestruct() => gameController.Signal(GameSignal.Chute, netID, EXPLODE);

    public void OnSignal(int data)
    {
        if ((byte)data == EXPLODE)
            Explode(shotDown: true);
    }

    public void Explode(bool shotDown)
    {
        // A repeated signal must not count the chute again.
        if (exploded)
            return;

        exploded = true;
        explodeParticles.Live()?.Object.Active = true;
        SetShootable(false);
        ShowGeo(false);
        // Only chutes with gifts count for the sniper, not those that carry a trap.
        if (shotDown && !itsATrap)
            gameController.localSniper.Live()?.gamePlayer.chutesShotDown += 1;
        // The cargo goes at once, while the chute object stays for FX_TIME so that its particles
        // can play.
        DestroyAttachment(LetGoOfBuddy());
        DestroyAttachment(Object, FX_TIME);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SpawnBlock block = ReadAgentParam(kNetID, kSeed, kLink, kWhence, kMultiplier);
        netID = block.NetID;
        exploded = landed = false;
        (sniperTrapToRemove, thiefTrapToRemove) = (null, null);
        explodeParticles.Live()?.Object.Active = false;
        ShowGeo(true);
        // The order matters: the search for traps needs the landing spot from PlanFall and the
        // reach from TakeBuddy.
        PlanFall(block);
        TakeBuddy(block.Link.Live()?.Object);
        IdentifyTrapsToRemove();
        SetShootable(true);
        SignalGrid.Add(this);
    }

    protected override void OnDisable() => SignalGrid.Remove(this);

    protected override void OnLateStep()
    {
        if (exploded)
            return;
        // Landing has already released the cargo, so one step later the empty chute can go.
        if (landed)
        {
            DestroyAttachment(Object);
            return;
        }

        fallTime += Clock.Delta * fallSpeed;
        // With a fall of 30 and 24 behind it, 6 are left: older traps are being cleared, but the
        // chute has not landed yet.
        float left = fallDist - fallTime;
        Object.Position = Vectors.Lerp(dropSpot, landingSpot, fallTime / fallDist);
        if (left <= LANDING_HEIGHT)
            Land();
        if (left <= CLEARING_HEIGHT)
            RemoveOlderTraps();

        // The sway is full at 20 units or more above the landing spot and dies out with the square
        // of the height: at 10 the factor is 0.5, and 0.25 of 15 degrees leaves 3.75.
        float swing = Maths.Clamp01(left * STABILIZER_DENOMINATOR);
        bobTime += Clock.Delta * SWAY_RATE;
        Object.LocalRotation = toSniper * Rotations.AxisAngle(-Vector3.UnitZ, swing * swing * MathF.Sin(bobTime) * SWAY_DEGREES);
    }

    private void PlanFall(SpawnBlock block)
    {
        // Each draw advances the seed, so the order of the draws is part of what the peers share.
        // Swapping two of them changes the fall.
        int seed = block.Seed;
        fallSpeed = (float)Fixed16.FromBits((short)block.Multiplier) * PRandom.FloatRange(minFallSpeed, maxFallSpeed, ref seed);
        bobTime = PRandom.ZeroToOne(ref seed) * MathF.PI;
        fallDist = PRandom.FloatRange(LOWEST_DROP, HIGHEST_DROP, ref seed);
        // W is the spawn time, so a peer that creates the chute late starts it further down: at
        // speed 2 and 3 time units late, it has already fallen 6.
        fallTime = fallSpeed * (gameController.gameTimer - block.Whence.W);
        landingSpot = block.Whence.AsVector3();
        dropSpot = landingSpot + Vector3.UnitY * fallDist;
        toSniper = gameController.FacingSniper(landingSpot);
        Object.SetPose(dropSpot - Vector3.UnitY * fallTime, toSniper);
    }

    private void TakeBuddy(SceneObject? buddy)
    {
        buddyGadget = buddy;
        if (buddy == null)
            return;

        TransformAux.SnapToParent(buddy, end);
        sniperTrapToVisualise = itsATrap ? buddy.Get<SniperTrap>() : null;
        buddyTrigger = itsATrap ? sniperTrapToVisualise.Live()?.areaTrigger : buddy.Get<ThiefTrap>()?.areaTrigger;
        // The chute owns the trigger while it carries the cargo; LetGoOfBuddy clears this only if
        // nobody else has taken it over.
        buddyTrigger.Live()?.owner = this;
        sniperTrapToVisualise.Live()?.isCarried = true;
        buddyCollider = buddy.GetInChildren<Collider>();
        if (buddyCollider != null)
        {
            // Measured while it still has a size.
            buddySquaredReach = buddyCollider.Bounds.Extents.XZ.LengthSquared();
            buddyCollider.Enabled = false;
        }
        if (itsATrap)
            buddy.LocalScale = Vector3.Zero;
    }

    private SceneObject? LetGoOfBuddy()
    {
        if (buddyTrigger != null && buddyTrigger.owner == this)
            buddyTrigger.owner = null;
        buddyCollider.Live()?.Enabled = true;
        SceneObject? buddy = buddyGadget;
        // The fields are cleared here, so a second call finds no cargo and returns null.
        buddyGadget = null;
        buddyTrigger = null;
        buddyCollider = null;

        // A trap that was defused in the air has gone back to the pool, and may be somebody else's by now.
        return buddy != null && buddy.Parent == end ? buddy : null;
    }

    private void Land()
    {
        landed = true;
        SetShootable(false);
        gameController.PlayEffect(landPfxPfb, landingSpot, FX_TIME, Rotations.Euler(-90, 0, 0));
        if (LetGoOfBuddy().Live() is not { } buddy)
            return;

        // Under sleepersRoot the cargo counts as lying on the ground, and later chutes can find it
        // in their way.
        TransformAux.SnapToParent(buddy, gameController.sleepersRoot);
        buddy.SetPose(landingSpot, Quaternion.Identity);
        sniperTrapToVisualise.Live()?.SetDown();
    }

    private void RemoveOlderTraps()
    {
        // Checked again, since the trap found earlier may have moved or stopped since then.
        if (sniperTrapToRemove != null && LiesInTheWay(sniperTrapToRemove))
            sniperTrapToRemove.RemoveFromMap();
        if (thiefTrapToRemove != null && LiesInTheWay(thiefTrapToRemove))
            thiefTrapToRemove.RemoveFromMap();
        (sniperTrapToRemove, thiefTrapToRemove) = (null, null);
        // Each step removes at most one trap of each kind and then looks for the next, so several
        // are cleared over several steps.
        IdentifyTrapsToRemove();
    }

    private void IdentifyTrapsToRemove()
    {
        // After landing there is no cargo here any more. This also keeps the search from finding
        // the trap that this chute has just set down.
        if (buddyGadget == null || buddyCollider == null)
            return;
        sniperTrapToRemove = FindInTheWay<SniperTrap>();
        thiefTrapToRemove = FindInTheWay<ThiefTrap>();
    }

    private T? FindInTheWay<T>()
        where T : GameAgent, Signals
    {
        foreach (T trap in SignalGrid.List<T>())
        {
            if (LiesInTheWay(trap))
                return trap;
        }
        return null;
    }

    private bool LiesInTheWay(GameAgent trap) =>
        trap.IsRunning
        && trap.Object.Parent == gameController.sleepersRoot
        && (trap.Object.Position - landingSpot).XZ.LengthSquared() <= buddySquaredReach;

    private void SetShootable(bool shootable)
    {
        Object.Get<Collider>()?.Enabled = shootable;
        // At most one of the two targets is active, depending on the cargo.
        target.Live()?.Active = shootable && !itsATrap;
        trapTarget.Live()?.Active = shootable && itsATrap;
    }

    private void ShowGeo(bool show)
    {
        foreach (Renderer renderer in geo)
            renderer.Enabled = show;
    }
}
