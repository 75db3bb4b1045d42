/*
 * Follows the detonator on a thief that has a thiefController and acts only when its armed state
 * changes. Arming notes the game time and shows a popup; disarming adds the time since then to the
 * seat's bombArmedTime.
 */
namespace Heist;

public partial class Thief
{
    public BombDetonator? detonator;

    private bool detonatorArmedLastFrame;
    private float detonatorStartTime;

    public bool isBombed
    {
        get => state.Bombed;
        set => state.Set(ThiefFlags.Bombed, value);
    }

    private void UpdateBomb()
    {
        if (thiefController == null || detonator == null || detonator.isArmed == detonatorArmedLastFrame)
            return;

        // Both copies are set before the branches, so a steady detonator is ignored on the next
        // update. Armed at 10 and disarmed at 25, it adds 15.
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
}
