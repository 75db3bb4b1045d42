/*
 * Turns the bot a little further on each step, towards the trap spot, the target or a cover picked
 * by Glance. UpdateTarget runs first and supplies targetPawn and lastTargetLocation;
 * UpdateShooting runs afterwards and judges the new rotation. wanderTimer holds the glances back
 * and starts afresh while the target is a thief who is not waiting behind solid cover.
 */
namespace Heist;

public partial class SniperBot
{
    private const float WANDER_MIN_TIME = 2;
    private const float WANDER_MAX_TIME = 5;
    private const float TRAP_ROTATION_RATE = 4;
    private const float GLANCE_SLOWNESS = 0.25f;
    private const float GLANCE_DONE_DOT = 0.9994f;
    private const float STANDSTILL = 0.1f;

    private SceneObject? alternateLookTarget;
    private float wanderTimer;
    private Vector3 lastTargetLocation;
    private float lookAtRotationRate;

    /// <summary>
    /// Behind destructible cover he stays worth watching, as IsWorthABullet accepts a hit on
    /// something Destructible.
    /// </summary>
    private static bool IsWaitingBehindSolidCover(Thief thief) =>
        !thief.isTaunting && (float)thief.speed < STANDSTILL && thief.inCover && thief.coverPoint != null && !thief.coverPoint.destructible;

    private float DrawRotationRate() => Dice.Range(row.minLookAtRotationRate, row.maxLookAtRotationRate);

    private void UpdateAim()
    {
        if (settingTrap)
        {
            TurnTowards(trapLocation, TRAP_ROTATION_RATE);
            return;
        }

        SceneObject? watched = targetPawn.Live()?.GetAITarget();
        var thief = targetPawn.Live() as Thief;
        // Until wanderTimer runs out Glance gives null, and the bot goes on watching the hidden
        // target, if it has one.
        if (targetPawn == null || (thief != null && IsWaitingBehindSolidCover(thief)))
            watched = Glance().Live() ?? watched.Live();
        else if (thief != null)
            wanderTimer = Dice.Range(WANDER_MIN_TIME, WANDER_MAX_TIME);

        if (watched != null)
            TurnTowards(watched.Position, lookAtRotationRate);
    }

    /// <summary>A bored bot looks over the covers that its last target could run to.</summary>
    private SceneObject? Glance()
    {
        if ((wanderTimer -= Clock.Delta) > 0)
            return null;

        SceneObject? cover = alternateLookTarget;
        if (cover == null && CoverPoint.FindClosest(lastTargetLocation) is { destinations.Length: > 0 } last)
        {
            // A drawn rate of 4 becomes 1. It stays that slow until UpdateTarget picks a different
            // pawn or another glance begins.
            lookAtRotationRate = DrawRotationRate() * GLANCE_SLOWNESS;
            return alternateLookTarget = Dice.Pick(last.destinations).Object;
        }

        if (cover != null && IsLookingAt(cover.Position, GLANCE_DONE_DOT))
        {
            // Without a target, UpdateTarget has moved lastTargetLocation to this cover, so the
            // next glance sets out from here.
            alternateLookTarget = null;
            wanderTimer = Dice.Range(WANDER_MIN_TIME, WANDER_MAX_TIME);
        }

        return cover;
    }

    /// <summary>
    /// Slerp covers a share of the angle still left: at rate 4 and a step of 0.02 that is 8
    /// percent, so the turn slows towards its end.
    /// </summary>
    private void TurnTowards(Vector3 place, float rate) =>
        observedTransform.Rotation = Rotations.Slerp(
            observedTransform.Rotation,
            Rotations.Look(place - observedTransform.Position),
            rate * Clock.Delta
        );
}
