using static Heist.ThiefAffliction;

namespace Heist;

public partial class Thief
{
    public bool AnyAffliction => affliction.Current != Affliction.None;
    public bool isRecovering => affliction.Current == Affliction.Recover;
    public bool isStandingUp => affliction.Current == Affliction.StandUp || affliction.Resolved == Affliction.StandUp;

    public override bool OnAreaEffectEnter(Constants.AreaEffectDef def, Vector3 position, byte multiplier) =>
        base.OnAreaEffectEnter(def, position, multiplier)
        || (thiefController != null && thiefController.OnAreaEffectEnter(def, position, multiplier));

    public override bool OnAreaEffectExit(Constants.AreaEffectDef def) =>
        base.OnAreaEffectExit(def) || (thiefController != null && thiefController.OnAreaEffectExit(def));

    public void Signal(Affliction happened) => ThiefAffliction.Signal(happened, pawnID);

    public void OnSignal(int data)
    {
        switch (affliction.OnSignal(data))
        {
            case Affliction.Recover:
                gameController.damagePopups.Live()?.AddSpriteEffect(Object, Vector3.Zero, DamagePopup.SpriteType.Stunned, isLocalPlayer);
                break;
            case Affliction.TriggeredTrap when isLocal:
                seat.trapsTriggered++;
                break;
            case Affliction.BagShot:
                SpillMoney();
                break;
            case Affliction.StaminaDrained:
                StatHelper.ReportEffectStat(gameController, AreaEffectType.StaminaDrain, this);
                break;
            case Affliction.BigHeaded:
                StatHelper.ReportEffectStat(gameController, AreaEffectType.BigHead, this);
                break;
        }
    }

    public void OnRecover() => Revive();

    public void OnStandUp() => state.Set(ThiefFlags.Injured, false);

    public void OnFinishStandingUp()
    {
        if (thiefController != null)
        {
            thiefController.TravelToClosestCover();
            return;
        }

        Debug.LogError("Standing up with no valid controller");
        Debug.Infof("{0} FinishStandingUp", Object.Name);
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
}
