/*
 * Answers what the thief is doing and what it may do, computed on demand from its fields, its bag
 * and the game's parameters, so the answers follow those at once. Setting escaped can raise an
 * event, and rank keeps what it has read. AddWalkRunMul and SubWalkRunMul maintain the count and
 * sum behind walkRunMultiplier, which travelSlow reads.
 */
namespace Heist;

public partial class Thief
{
    private const int TOO_MANY_WALK_RUN_MULS = 100;

    public override bool inGame => base.inGame && !_escaped;
    public override bool isUnderground => isGroundHoggin;
    public override Vector3 centerOfMassApprox => hipBone.Position;
    public short netID => (short)pawnID;
    /// <summary>
    /// While _rank is -1 the rank is read from the persona; after that the kept number answers,
    /// even if the persona's changes.
    /// </summary>
    public int rank => _rank != -1 ? _rank : _rank = seat.persona.rank;

    public bool escaped
    {
        get => _escaped;
        set
        {
            // The event comes only on the step from false to true. Setting the same value again
            // does nothing, and going back to false is silent.
            if (_escaped == value)
                return;

            _escaped = value;
            if (value)
                OnThiefEscaped?.Invoke();
        }
    }

    public float sprintingDrain => staminaDrainModifier * GameController.parameters.staminaDrain * bag.staminaDrainMult;
    public float hogginDrain => staminaDrainModifier * hogginStaminaDrain * bag.staminaDrainMult;

    /// <summary>
    /// The factors multiply, so two modifiers of 0.5 leave a quarter of the drain, and a single 0
    /// makes jumping free.
    /// </summary>
    public float jumpingDrain =>
        GameController.parameters.jumpStaminaDrain
        * jumpStaminaDrainModifier
        * staminaDrainModifier
        * bag.staminaDrainMult
        * bag.jumpStaminaDrainMult;

    public bool travelSlow => walkRunMultiplier <= 0.99f;
    /// <summary>
    /// With a jog speed of 4 this needs more than 4.4, and some stamina left.
    /// </summary>
    public bool sprinting => !inCover && !isOnTipToes && walkRunCurrent > 1.1f * GameController.parameters.jogSpeed && stamina > 0;
    /// <summary>
    /// Excludes sprinting, so a thief at sprinting speed whose stamina is gone counts as jogging.
    /// </summary>
    public bool jogging => !inCover && walkRunCurrent > GameController.parameters.walkSpeed && !sprinting;

    public bool canTaunt =>
        leaseStatus != LeaseStatus.Denied
        && linkState == 0
        && !isWorking
        && !ragdoll.awake
        && !isFrozen
        && !isGroundHoggin
        && !isUsingGadget
        && !isInjured
        && !isBoogieing
        && !isCaltropped
        && !isOnTipToes;

    public bool canTauntIntoSprint => !inDisguise && !inGroundhog;
    public bool canCallout => inGame && (calloutsDetected > 0 || soundsDetected > 0);
    /// <summary>
    /// Preparing a gadget counts as using it, which also rules out taunts through canTaunt.
    /// </summary>
    public bool isUsingGadget => parachuteIndex >= 0 || empIndex >= 0 || state.PrepAnyGadget;
    public bool isStunned => _stunnedTime > 0;
    public bool isMiniMe => miniMeIndex != InvalidGadget;
    public bool inGroundhog => groundhogIndex != InvalidGadget;
    public bool inDisguise => disguiseIndex != InvalidGadget;
    public bool isBigheaded => bigHeadCount > 0;
    public float prepTimePCT => prepTimer / prepTime;
    public float moneyLeakRate => _moneyLeakRate * _disguiseMoneyLeakRateMult;

    /// <summary>This is the thief of the human at this machine.</summary>
    public bool isLocalPlayer => thiefController != null && gameController.localThief == thiefController;

    private static bool excessesAddUp => PlayerProfile.instance.Live() is { } profile && profile.newSpeedCalc;

    /// <summary>
    /// Only a SniperTrap is treated specially: immunity or walking on tiptoes keeps the thief from
    /// triggering it, while other listeners get the base answer.
    /// </summary>
    public override bool canTriggerAreas(GameAgent? listener) =>
        base.canTriggerAreas(listener) && (listener.Live() is not SniperTrap || !(isTrapImmune || isOnTipToes));

    /// <summary>
    /// Before the ragdoll's bones are listed there is no chest to aim at, and the thief's own
    /// object serves.
    /// </summary>
    public override SceneObject GetAITarget() => ragdoll.bones.Count > RAGDOLL_CHEST ? ragdoll.bones[RAGDOLL_CHEST].transform : Object;

    /// <summary>
    /// The first thing hit on the way to the head's centre must belong to this thief. A wall in
    /// between gives false, and so does a line that hits nothing.
    /// </summary>
    public bool CanTheyShootMe(Vector3 shootPos) =>
        Physics.Linecast(shootPos, headBone.ToWorldPoint(headCollider.Center), out RayHit hit, gameController.bulletLayers)
        && EffectorAux.GetRootEffector(hit.Collider) == Object;

    public bool CanSniperShootMe() =>
        gameController != null && gameController.sniper != null && CanTheyShootMe(gameController.sniper.shootingPosition);

    /// <summary>Pushes a speed multiplier; whoever pushes one pops the same value again.</summary>
    public void AddWalkRunMul(float mul)
    {
        // The limit only logs; the multiplier is still counted and applied.
        if (++walkRunMulCnt >= TOO_MANY_WALK_RUN_MULS)
            Debug.LogError("AddWalkRunMul: added 100 walk run muls, that is crazy");
        walkRunMulSum += WalkRunShare(mul);
        UpdateWalkRunMultiplier();
    }

    public void SubWalkRunMul(float mul)
    {
        if (walkRunMulCnt > 0)
            walkRunMulCnt--;
        else
            Debug.LogError("SubWalkRunMul: subbed walk run muls too many times");
        walkRunMulSum -= WalkRunShare(mul);
        UpdateWalkRunMultiplier();
    }

    private static Fixed16 WalkRunShare(float mul) => (Fixed16)(excessesAddUp ? mul - 1 : mul);

    private void UpdateWalkRunMultiplier()
    {
        // Pushing 1.5 and 0.75 gives 1.25 when excesses add up (1 + 0.5 - 0.25), and otherwise
        // their mean, 1.125.
        if (walkRunMulCnt == 0)
            walkRunMultiplier = 1;
        else
            walkRunMultiplier = excessesAddUp ? (float)walkRunMulSum + 1 : (float)walkRunMulSum / walkRunMulCnt;
    }
}
