/*
 * Gathers what a bot knows of the sniper, the clock and the traps. Three routines write it to
 * fields at their own pace, and the decisions in cover and on the run read those fields, so what
 * they see is slightly old, like a human's reaction. TryDisarm uses the trap that WatchTraps found
 * and spaces out the attempts through disarmWaitTime.
 */
namespace Heist;

public partial class ThiefBot
{
    private const float LOOKING_AT_ME_DOT = 0.99f;
    private const float LOOKING_AT_ME_CLOSELY_DOT = 0.9999f;
    private const float LOOKING_AT_ME_MIN_REACTION_TIME = 0.01f;
    private const float LOOKING_AT_ME_MAX_REACTION_TIME = 0.4f;
    private const float TIME_PRESSURE_MIN_MARGIN = 10;
    private const float TIME_PRESSURE_MIN_REACTION_TIME = 0.01f;
    private const float TIME_PRESSURE_MAX_REACTION_TIME = 0.4f;
    private const float TIME_PRESSURE_EXPONENT = 6.843314f;
    private const float TRAP_UPDATE_TIME = 2;
    private const float TRAP_DEFUSE_CHANCE = 0.5f;
    private const float DEFUSE_TIME_COST = 1;
    private const float MIN_WAIT_AFTER_DEFUSE = 1;
    private const float MAX_WAIT_AFTER_DEFUSE = 2;

    public float timePressure;
    public float invTimePressure = 1;

    private bool sniperLookingAtMe;
    private bool sniperLookingCloselyAtMe;
    private bool sniperReloading;
    private SniperTrap? nearbyTrap;
    private float nearbyTrapDist;
    private float nearbyTrapDOT;
    private float disarmWaitTime;

    private IEnumerator WatchSniper()
    {
        while (true)
        {
            // Without a sniper or a running round the last values stay in place.
            if (sniper != null && roundInPlay)
            {
                sniperLookingAtMe = sniper.IsLookingAt(thief, LOOKING_AT_ME_DOT);
                sniperLookingCloselyAtMe = sniper.IsLookingAt(thief, LOOKING_AT_ME_CLOSELY_DOT);
                sniperReloading = sniper.reloading;
            }

            yield return Wait.Seconds(Dice.Range(LOOKING_AT_ME_MIN_REACTION_TIME, LOOKING_AT_ME_MAX_REACTION_TIME));
        }
    }

    private IEnumerator WatchClock()
    {
        while (true)
        {
            if (roundInPlay)
            {
                // The power keeps the pressure low until late: an urgency of 0.5 gives about
                // 0.009, and 0.9 gives about 0.49.
                timePressure = MathF.Pow(Urgency(), TIME_PRESSURE_EXPONENT);
                invTimePressure = 1 - timePressure;
            }

            yield return Wait.Seconds(Dice.Range(TIME_PRESSURE_MIN_REACTION_TIME, TIME_PRESSURE_MAX_REACTION_TIME));
        }
    }

    private float Urgency()
    {
        float played = gameController.gamePlayTimer;
        // The bot aims to be done 10 seconds before the round ends.
        float deadline = GameController.parameters.duration - TIME_PRESSURE_MIN_MARGIN;
        float urgency = Maths.Clamp01(played / deadline);
        if (thief.coverPoint == null)
            return urgency;

        float distance = CoverPoint.FindClosestDistance(thief.coverPoint.Object.Position);
        // Slack is the time left divided by the time the way takes. With 30 seconds left for a way
        // of 40 it is about 0.75, which makes the urgency at least 0.25; from 1 upwards it adds
        // nothing. The 0.01 keeps a distance of zero from dividing by zero.
        float slack = (deadline - played) / (distance / (defaultAgentSpeed * GameController.parameters.walkSpeed) + 0.01f);
        return MathF.Max(urgency, 1 - Maths.Clamp01(slack));
    }

    private IEnumerator WatchTraps()
    {
        while (true)
        {
            if (roundInPlay)
                FindNearbyTrap();
            // On tiptoe the search runs every frame, otherwise every two seconds.
            yield return thief.isOnTipToes ? null : Wait.Seconds(TRAP_UPDATE_TIME);
        }
    }

    private void FindNearbyTrap()
    {
        nearbyTrap = null;
        foreach (SniperTrap trap in SignalGrid.List<SniperTrap>())
        {
            if (trap.defused || trap.Object.Tag == GadgetTags.Thumper)
                continue;

            Vector3 toTrap = trap.Object.Position - thief.position;
            float distance = toTrap.Length();
            // Keeps the closest trap within defusing range; at equal distance the first one found
            // stays.
            if (distance > GameController.parameters.trapDefuseRange || (nearbyTrap != null && distance >= nearbyTrapDist))
                continue;

            nearbyTrap = trap;
            nearbyTrapDist = distance;
            // Positive when the trap lies ahead of the thief; AttemptDefuse refuses one beside or
            // behind him.
            nearbyTrapDOT = Vector3.Dot(Object.Forward, toTrap.Normalized);
        }
    }

    // Asked every frame of a run: no routine is started while there is no trap in sight.
    private void TryDisarm()
    {
        if (disarmWaitTime > 0)
            return;

        if (AttemptDefuse())
            StartRoutine(RestAfterDefuse());
        else
            disarmWaitTime = Dice.Range(MIN_WAIT_AFTER_DEFUSE, MAX_WAIT_AFTER_DEFUSE);
    }

    private IEnumerator RestAfterDefuse()
    {
        yield return Wait.Seconds(DEFUSE_TIME_COST);
        disarmWaitTime = Dice.Range(MIN_WAIT_AFTER_DEFUSE, MAX_WAIT_AFTER_DEFUSE);
    }

    private bool AttemptDefuse()
    {
        // The trap was found up to two seconds ago, so its state, and its distance below, are
        // checked again now.
        if (nearbyTrap == null || nearbyTrap.triggered || nearbyTrap.defused || nearbyTrap.delayTimer <= 0 || nearbyTrapDOT <= 0)
            return false;
        if (Draw() > TRAP_DEFUSE_CHANCE || !IsWithin(nearbyTrap, GameController.parameters.trapDefuseRange))
            return false;

        nearbyTrap.Defuse();
        // Forgotten at once, so that the next attempt needs a new search.
        nearbyTrap = null;
        return true;
    }
}
