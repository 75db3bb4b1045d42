/*
 * Plays out a thief's death and books it for the sniper. ApplyDamageResult calls ShowDeathEffects
 * first, for the money and the head shot, and AckDied last, for the kill count, the clean-up and
 * the report to the owner's thiefController. AckDied also starts deathTime, which UpdateDeathFade
 * then runs down frame by frame.
 */
namespace Heist;

public partial class Thief
{
    public const float DEATH_TIME = 2;

    private const float HEAD_SHOT_CHATTER_DELAY = 0.667f;

    public FoleySound? deathGruntFoley;
    public float deathTime;

    public ThiefEvent? OnThiefKilled { get; set; }
    public int headShotsReceived { get; set; }

    public void ShowDeathEffects(DamageType type, int cookie)
    {
        animator.SetFloat(ThiefParam.kSpeedID, 0);
        // The shower starts at the bag if its bone still exists, otherwise at the thief.
        _bagComponent
            .Live()
            ?.CreateMoneyShower(gameController, (_bagBone != null ? _bagBone : Object).Position, Rotations.Euler(-90, 0, 0));
        if (stolenMoney > 0)
            DropMoney(cookie);
        if (type != DamageType.HeadShot)
            return;

        headShotsReceived++;
        ShowSprite(DamagePopup.SpriteType.Headshot);
        if (gameController.localSniper.Live()?.gamePlayer is not { } shooter)
            return;

        // The rank goes in at the old count, before it is raised: the first head shot fills entry
        // 0. Once the array is full, head shots are still counted but their ranks aren't kept.
        if (!TutorialManager.inTutorial && shooter.headShots < shooter.headShotPlayerRanks.Length)
            shooter.headShotPlayerRanks[shooter.headShots] = rank;
        shooter.headShots++;
    }

    public void AckDied(DamageType type)
    {
        bool headShot = type == DamageType.HeadShot;
        if (headShot)
            gameController.localSniper.Live()?.Say(nameof(SniperPlayer.HeadShotChatter), HEAD_SHOT_CHATTER_DELAY);
        // A frozen thief dies stiff: its ragdoll is locked in its pose, and the body is handed to
        // physics so that it can still fall and be knocked about.
        if (isFrozen)
        {
            ragdoll.PermaFreeze();
            Object.Get<Body>()?.IsKinematic = false;
        }

        // Must come before the flags are dropped below, because CountKill reads the frozen,
        // taunting, tiptoe and boogie states.
        if (gameController.localSniper.Live()?.gamePlayer is { } shooter)
            CountKill(shooter, type);
        Recycle(ref antidoteFX);

        // It waits for a step that he will never take.
        if (detonator.Live() is { detectMotion: true } bomb)
            bomb.ClearCharges();
        if (isLocal)
            ReportDeath(headShot);

        // The owner of a dead thief sends no more flags, so each peer drops the disguise, the dance and the props by itself.
        if (state.GetMaskedValue(~ThiefFlags.Frozen) != ThiefFlags.None)
            rpcApplyFlags((long)state.GetMaskedValue(ThiefFlags.Frozen));
        deathTime = DEATH_TIME;
    }

    private void ReportDeath(bool headShot)
    {
        if (thiefController != null)
        {
            thiefController.Died(headShot);
            DeactivateAllGadgets(thiefController);
        }
        else
        {
            Debug.LogError("AckDied - no thief controller");
            Debug.Info("Thief: " + Object.Name);
        }

        OnThiefKilled?.Invoke();
    }

    /// <summary>
    /// The states aren't exclusive: a dancing thief killed by poison while frozen adds to three
    /// entries, but to kills only once.
    /// </summary>
    private void CountKill(GamePlayer shooter, DamageType type)
    {
        CountIf(isFrozen, "frozen");
        CountIf(isTaunting, "taunt");
        CountIf(type == DamageType.PoisonDOT, "poison");
        CountIf(type == DamageType.DiseaseDOT, "disease");
        CountIf(isOnTipToes, "tiptoes");
        CountIf(isBoogieing, "boogie");
        if (type is DamageType.Explosion or DamageType.UndergroundExplosion)
            shooter.explosiveKills++;
        shooter.kills++;

        void CountIf(bool was, string key)
        {
            if (was)
                GamePlayer.IncrementDictionary(shooter.killedStates, key, 1);
        }
    }

    private void UpdateDeathFade()
    {
        // Runs only after a death and stops at exactly 0. The heat shader is switched on during
        // the fade, not at the moment of death.
        if (health >= 1 || deathTime <= 0)
            return;

        deathTime = MathF.Max(deathTime - Clock.Delta, 0);
        if (useHeatShader)
            SwitchShader(ThiefShaderMode.Heat);
    }
}
