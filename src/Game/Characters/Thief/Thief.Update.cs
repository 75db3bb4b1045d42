namespace Heist;

public partial class Thief
{
    /// <summary>The share of its starting money that a bag loses with each drip when it drips fastest.</summary>
    private const float FASTEST_DRIP_SHARE = 0.1f;

    private bool bagRests;

    // A peer without a human thief counts as "the player's" for every thief that it does not own.
    private bool sharesLocalController => gameController.localThief == thiefController;

    public float GetMoneyFxLeakRate() => _bagComponent.Live()?.GetLeakRate() ?? 0;

    /// <summary>An event of the preparation clips.</summary>
    public void OnGadgetPrepared()
    {
        if (thiefController != null)
            gadgetPrepared = true;
    }

    public override void OnSerializeView(RoomStream s, RoomMessageInfo info)
    {
        // The thief's own object stays behind when the ragdoll flies; the hips tell where the body is.
        if (ragdoll.awake && oldReplicated == null)
        {
            oldReplicated = replicated;
            replicated = hipBone;
        }
        else if (!ragdoll.awake && oldReplicated != null)
        {
            replicated = oldReplicated;
            oldReplicated = null;
        }

        SerializeMoney(s);
        base.OnSerializeView(s, info);
    }

    /// <summary>Only the owner knows when the bag is at rest, so his count holds. He goes on telling it after the thief's death.</summary>
    private void SerializeMoney(RoomStream s)
    {
        s.Serialize(ref stolenMoney);
        s.Serialize(ref bagRests);
        if (s.IsReading)
            stolenMoney = GameController.WithinLoot(stolenMoney);
    }

    private void UpdateDodgeTimer()
    {
        if (dodgeTimeout)
            return;

        dodgeTimer -= Clock.Delta;
        dodgeTimeout = dodgeTimer <= 0;
    }

    // By its handle: a taunt outlasts its sound, whose source then plays somebody else's.
    private void UpdateTauntSound()
    {
        if (tauntSound == AudioController.NO_SOUND || (state.TauntInCover && inGame))
            return;

        gameController.audio.Stop(tauntSound);
        tauntSound = AudioController.NO_SOUND;
    }

    private void UpdateBomb()
    {
        if (thiefController == null || detonator == null || detonator.isArmed == detonatorArmedLastFrame)
            return;

        isBombed = detonatorArmedLastFrame = detonator.isArmed;
        if (detonator.isArmed)
        {
            detonatorStartTime = gameController.gameTimer;
            ShowDamageEffect(detonator.detectMotion ? DamagePopup.SpriteType.motionBombed : DamagePopup.SpriteType.timeBombed);
        }
        else
        {
            seat.bombArmedTime += gameController.gameTimer - detonatorStartTime;
        }
    }

    private void UpdateMoneyLeak()
    {
        if (_bagComponent == null)
            return;

        if (isLocal)
            bagRests = inCover && !isTaunting;
        float rate = bagRests ? 0 : moneyLeakRate;
        if (rate != oldMoneyLeakRate)
        {
            _bagComponent.SetLeakRate(DripsPerSecond(rate));
            oldMoneyLeakRate = rate;
        }

        bool running = inGame && !gameController.pauseTimers;
        if (running && rate > 0 && isLocal)
            Drip(rate, 1 / _bagComponent.GetLeakRate());
        _bagComponent.ShowMoneyDrip(running && isVisible && stolenMoney > 0);
    }

    private float DripsPerSecond(float rate)
    {
        if (rate == 0)
            return 0;

        float share = Maths.Clamp01(rate / (FASTEST_DRIP_SHARE * seat.persona.stolenMoney));
        return float.Lerp(Constants.defaultMinMoneyDripEmissionRate, Constants.defaultMaxMoneyDripEmissionRate, share);
    }

    private void Drip(float rate, float interval)
    {
        emissionTicker += Clock.Delta;
        if (emissionTicker < interval)
            return;

        emissionTicker -= interval;
        if (!(sharesLocalController && TutorialRules.BeforeFirstThiefMatch))
            LoseMoney(rate);
    }

    private void LoseMoney(float amount) => stolenMoney = (int)Math.Clamp(stolenMoney - (long)MathF.Floor(amount), 0, int.MaxValue);

    private void UpdateDeathFade()
    {
        if (health >= 1 || deathTime <= 0)
            return;

        deathTime = MathF.Max(deathTime - Clock.Delta, 0);
        if (useHeatShader)
            SwitchShader(ThiefShaderMode.Heat);
    }

    private void UpdateProp()
    {
        if (gadgetProp == null)
            return;

        if (propAppearanceDelay > 0)
        {
            propAppearanceDelay -= Clock.Delta;
            gadgetProp.Active = propAppearanceDelay <= 0;
        }
        else if ((propTimer -= Clock.Delta) <= 0)
        {
            DestroyProp();
        }
    }

    private void UpdateEmp()
    {
        if (empIndex < 0)
            return;

        empTimer -= Clock.Delta;
        if (empTimer < 0)
        {
            DestroyProp();
            Recycle(ref empFx);
            empIndex = InvalidGadget;
            return;
        }

        if (empFx == null)
            return;

        float radius = empRadius * (1 - empTimer / empTime);
        empFx.LocalScale = new Vector3(radius);
        if (thiefController != null)
            DefuseTrapsWithin(empFx.Position, radius);
    }

    private static void DefuseTrapsWithin(Vector3 centre, float radius)
    {
        // Backwards, because a defused trap may leave the list inside the call.
        List<SniperTrap> traps = SignalGrid.List<SniperTrap>();
        for (int i = traps.Count - 1; i >= 0; i--)
        {
            if (traps[i].isActive && Vector3.DistanceSquared(traps[i].Object.Position, centre) < radius * radius)
                traps[i].Defuse();
        }
    }
}
