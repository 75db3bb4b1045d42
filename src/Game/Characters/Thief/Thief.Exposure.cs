/*
 * Answers whether the sniper can notice, trap or hit the thief.
 */
namespace Heist;

// What the sniper can know of the thief.
public partial class Thief
{
    public int calloutsDetected;
    public int soundsDetected;

    public bool canCallout => inGame && (calloutsDetected > 0 || soundsDetected > 0);

    public override bool canTriggerAreas(GameAgent? listener) =>
        base.canTriggerAreas(listener) && (listener.Live() is not SniperTrap || !(isTrapImmune || isOnTipToes));

    /// <summary>
    /// The first thing on the line to the centre of the head must belong to this thief. Any other
    /// collider in between blocks the shot, and a line that hits nothing counts as no.
    /// </summary>
    public bool CanTheyShootMe(Vector3 shootPos) =>
        Physics.Linecast(shootPos, headBone.ToWorldPoint(headCollider.Center), out RayHit hit, gameController.bulletLayers)
        && EffectorAux.GetRootEffector(hit.Collider) == Object;

    public bool CanSniperShootMe() =>
        gameController != null && gameController.sniper != null && CanTheyShootMe(gameController.sniper.shootingPosition);
}
