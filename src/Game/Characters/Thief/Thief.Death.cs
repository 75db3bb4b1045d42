namespace Heist;

public partial class Thief
{
    private const float HEAD_SHOT_CHATTER_DELAY = 0.667f;

    public DamageType causeOfDeath { get; private set; }

    public void ShowDeathEffects(DamageType type, int cookie)
    {
        animator.SetFloat(ThiefParam.kSpeedID, 0);
        _bagComponent
            .Live()
            ?.CreateMoneyShower(gameController, (_bagBone != null ? _bagBone : Object).Position, Rotations.Euler(-90, 0, 0));
        if (stolenMoney > 0)
            DropMoney(cookie);
        if (type != DamageType.HeadShot)
            return;

        ShowSprite(DamagePopup.SpriteType.Headshot);
        if (gameController.localSniper.Live()?.gamePlayer is not { } shooter)
            return;

        if (!TutorialManager.inTutorial && shooter.headShots < shooter.headShotPlayerRanks.Length)
            shooter.headShotPlayerRanks[shooter.headShots] = rank;
        shooter.headShots++;
        headShotsReceived++;
    }

    /// <summary>Leaves the loot on the ground, under the same net id on every peer.</summary>
    public void DropMoney(int netID)
    {
        // Poison and disease kill without the exchange that reserves an id; the pawn's own is as good and known everywhere.
        short id = netID != 0 ? (short)netID : this.netID;
        SceneObject? money;
        using (
            new SpawnBlock
            {
                NetID = id,
                PickupType = 0,
                Link = this,
            }.Apply()
        )
        {
            money = gameController.InstantiatePooled(assets.droppedMoneyTemplate, Object.Position, Quaternion.Identity);
        }

        money.Live()?.GetInChildren<SphereCollider>().Live()?.Radius = GameController.parameters.moneyPickupRadius;
    }

    public void GiveMoneyTo(Thief? t)
    {
        if (t == null || t == this)
            return;

        t.stolenMoney += stolenMoney;
        t.cashGiftsReceived++;
        cashGiftsMade++;
        stolenMoney = 0;
    }

    public void AckDied(DamageType type)
    {
        causeOfDeath = type;
        bool headShot = type == DamageType.HeadShot;
        if (headShot)
            gameController.localSniper.Live()?.Say(nameof(SniperPlayer.HeadShotChatter), HEAD_SHOT_CHATTER_DELAY);
        if (isFrozen)
        {
            ragdoll.PermaFreeze();
            Object.Get<Body>().Live()?.IsKinematic = false;
        }

        if (gameController.localSniper.Live()?.gamePlayer is { } shooter)
            CountKill(shooter, type);
        Recycle(ref antidoteFX);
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

    private void DeactivateAllGadgets(ThiefController controller)
    {
        for (int index = 0; index < gadgetWheel.slots.Length; index++)
        {
            if (gadgetWheel.slots[index] != null && IsGadgetActive(index))
                controller.DeactivateGadget(index);
        }
    }
}
