/*
 * Passes area effects and afflictions on to whatever reacts to them. Area effects are offered to
 * the base class and then to the controller, if there is one. OnSignal has the affliction object
 * interpret the number it receives, and adds the popup, the statistics or the spilled money that
 * the result calls for.
 */
using static Heist.ThiefAffliction;

namespace Heist;

public partial class Thief
{
    /// <summary>
    /// The controller is asked only if the base has not taken the effect; without a controller the
    /// base's answer stands.
    /// </summary>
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
            // Counted only where the thief is local; elsewhere the signal matches no case.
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
}
