/*
 * Drives one thief through its engine callbacks. OnCreate gathers components and sets starting
 * values, OnStart seats and dresses the thief and lists it in the static thieves, and OnDestroy
 * undoes the registrations. OnStep runs each frame: it refreshes visibility, adds the owner's
 * controller once play begins, moves the affliction on and applies the flags last. OnLateStep then
 * lets the body or its ground check follow the ragdoll. The callbacks share gameController,
 * roomView and gamePlayer, so OnStart and OnStep give up early when these are missing.
 */
namespace Heist;

/// <summary>
/// The thief as every peer holds it. Its owner adds a <see cref="ThiefController"/> that moves it; the others follow its replicated
/// pose and flags.
/// </summary>
public partial class Thief : Pawn, GadgetAgent, Signals, IAfflictionHandler, IRootMotionListener, IInverseKinematicsListener
{
    public const int kBaseLayer = 0;
    public const int kUpperBodyLayer = 1;

    /// <summary>Every started thief of this peer, in the order in which they started.</summary>
    public static readonly List<Thief> thieves = [];

    public Visibility visibility = null!;
    public SceneObject referenceBone = null!;
    public SceneObject hipBone = null!;
    public SceneObject headBone = null!;
    public Animator animator = null!;
    public bool isVisible;
    /// <summary>
    /// Null until OnStep calls AddController on the owner, so code that every peer runs has to test
    /// it first.
    /// </summary>
    public ThiefController? thiefController;

    private bool alreadyInitialized;

    static Thief() => SignalGrid.WarmUp<Thief>();

    public delegate void ThiefEvent();

    public override bool isDamageImmune { get; set; }
    /// <summary>
    /// An escaped thief counts as out of the game even while the base class still says otherwise.
    /// </summary>
    public override bool inGame => base.inGame && !_escaped;
    public short netID => (short)pawnID;
    public override Vector3 centerOfMassApprox => hipBone.Position;

    /// <summary>This is the thief of the human at this machine.</summary>
    public bool isLocalPlayer => thiefController != null && gameController.localThief == thiefController;

    private static GameAssets assets => GameController.assets;
    private GamePlayer seat => gamePlayer!;

    // A peer without a human thief counts as "the player's" for every thief that it does not own.
    private bool sharesLocalController => gameController.localThief == thiefController;

    /// <summary>
    /// Finds only thieves that got through OnStart and are not yet destroyed; for any other id the
    /// result is null.
    /// </summary>
    public static Thief? FindWithPawnID(int pawnID)
    {
        foreach (Thief thief in thieves)
        {
            if (thief.pawnID == pawnID)
                return thief;
        }

        return null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SignalGrid.Add(this);
        animator = Object.Get<Animator>()!;
        animator.SetInt(ThiefParam.kDistChoiceID, -1);
        Object.Get<NavAgent>()!.Enabled = false;
        feetOnFloor = ALL_FOOT_BITS;
        dodgeTimeout = true;
        headCollider = headBone.Get<SphereCollider>()!;
    }

    protected override void OnStart()
    {
        // TakeSeat is tried only once the room view and controller exist. Leaving here skips all
        // the setup and keeps the thief out of the list.
        if (roomView == null || gameController == null || !TakeSeat())
            return;

        ReadPersona();
        SetupGadgetWheel();
        SetupBag();
        SetupMask();
        PrepareMaterials();
        UpdateCharacterRenderer();
        PrepareRagdoll();
        InitAffliction();
        // Added after the setup calls, so whoever walks the list does not meet a half-dressed
        // thief.
        thieves.Add(this);
        ClearMiniMe();
    }

    protected override void OnStep()
    {
        if (gameController == null || roomView == null)
            return;

        if (gamePlayer == null || animator == null)
        {
            Debug.LogError(gamePlayer == null ? "No GamePlayer in Thief Update" : "No animator in Thief Update");
            return;
        }

        base.OnStep();
        // Hiding just the upper or the lower half keeps this true, because HideWholeBody needs
        // both bits.
        isVisible = visibility.isVisible && !state.HideWholeBody;
        UpdateDodgeTimer();
        if (isLocal && thiefController == null && gameController.inPlay)
            AddController();
        // Without a controller the handler is null: the timer still runs down, but the phase waits
        // for the owner's signal. Recovery needs a ragdoll that is asleep or lies still, and
        // freezing halts the timer.
        if (!isFrozen)
            affliction.Update(thiefController != null ? this : null, !ragdoll.awake || ground.liesStill, pawnID);
        alreadyInitialized = true;
        UpdateTauntSound();
        UpdateBomb();
        if (!isFrozen && !isInjured && !AnyAffliction && inGame && animator.Enabled)
            MoveController.Move(this, animator, (float)speed, (float)angle);

        if (gameController.state == GameState.Play)
        {
            UpdateMoneyLeak();
            UpdateDeathFade();
            UpdateProp();
            UpdateEmp();
        }

        if (_stunnedTime > 0)
            _stunnedTime -= Clock.Delta;
        ApplyFlags();
    }

    protected override void OnLateStep()
    {
        base.OnLateStep();
        // Blending is tested first, so the ground check rests during a blend even if the ragdoll
        // is awake.
        if (ragdoll.blending)
            FollowRagdollBlend();
        else if (ragdoll.awake)
            ground.Step(hipBone.Position, gameController.floorLayers);

        if (injuredFx != null)
            injuredFx.Position = injuredFxPosition;
    }

    protected override void OnDestroy()
    {
        SignalGrid.Remove(this);
        gameController.Live()?.RemoveThief(this);
        // Does nothing for a thief that left OnStart early and was never added.
        thieves.Remove(this);
        base.OnDestroy();
    }
}
