namespace Heist;

// What is in the bag, and how it gets out again.
public partial class Thief
{
    /// <summary>The share of its starting money that a bag loses with each drip when it drips fastest.</summary>
    private const float FASTEST_DRIP_SHARE = 0.1f;

    public int stolenMoney;

    private float _moneyLeakRate;
    private float _disguiseMoneyLeakRateMult = 1;
    private float oldMoneyLeakRate;
    private float emissionTicker;
    private bool bagRests;

    public int cashGiftsReceived { get; set; }
    public int cashGiftsMade { get; set; }
    public float moneyLeakRate => _moneyLeakRate * _disguiseMoneyLeakRateMult;

    public float GetMoneyFxLeakRate() => _bagComponent.Live()?.GetLeakRate() ?? 0;

    public void GiveMoneyTo(Thief? t)
    {
        if (t == null || t == this)
            return;

        // His own peer says how much it was. The master client can have taken earlier bodies away, but not what they had.
        t.stolenMoney = Math.Max(t.stolenMoney, GameController.WithinReach(t.stolenMoney + stolenMoney, t));
        t.cashGiftsReceived++;
        cashGiftsMade++;
        stolenMoney = 0;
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

        money.Live()?.GetInChildren<SphereCollider>()?.Radius = GameController.parameters.moneyPickupRadius;
    }

    /// <summary>Only the owner knows when the bag is at rest, so his count holds. He goes on telling it after the thief's death.</summary>
    private void SerializeMoney(RoomStream s)
    {
        s.Serialize(ref stolenMoney);
        s.Serialize(ref bagRests);
        if (s.IsReading)
            stolenMoney = GameController.WithinLoot(stolenMoney);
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

    private void SpillMoney()
    {
        if (!(sharesLocalController && TutorialRules.BeforeFirstSniperMatch))
        {
            float leak = _moneyLeakRate + seat.persona.moneyLeakRate * GameController.parameters.bagShotLeak;
            _moneyLeakRate = Math.Clamp(leak, 0, Constants.Thief.defaultMaxMoneyLeakRate);
            if (inGame)
                LoseMoney(GameController.parameters.bagShotLoss * (1 - Maths.Clamp01(seat.persona.bagToughness)) * stolenMoney);
        }

        ShowFx(EffectType.MoneyExplode);
    }

    private void LoseMoney(float amount) => stolenMoney = (int)Math.Clamp(stolenMoney - (long)MathF.Floor(amount), 0, int.MaxValue);
}
