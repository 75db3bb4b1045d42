/*
 * Moves a bot between covers, dodging, defusing and shedding disguises on the way. EnterRunning
 * sets the state and InitRunning the destination; RunningRoutine then steers each frame until
 * Arrived puts the bot back in cover. EnterTipToes remembers a trap and slows the thief, and
 * TipToesRoutine returns to running once that trap no longer matters. The waits set here are
 * counted down in OnStep.
 */
namespace Heist;

public partial class ThiefBot
{
    private const float MIN_DODGE_DELAY = 0.4f;
    private const float MAX_DODGE_DELAY = 1.5f;
    private const float MIN_DODGE_VAL = 1;
    private const float LOOKING_CLOSELY_SCALE = 3;
    private const float LOOKING_SCALE = 2;
    private const float CHANCE_TO_LEAVE_DISGUISE = 0.05f;
    private const float MIN_TIME_TO_LEAVE_DISGUISE = 0.5f;
    private const float MAX_TIME_TO_LEAVE_DISGUISE = 2;
    private const float ODD_DODGE_ANIMATION_TIME_MULTIPLIER = 3;
    private const float MIN_TIP_TOES_TIME = 0.3f;
    private const float MAX_TIP_TOES_TIME = 2;

    private float dodgeWaitTime;
    private float exitDisguiseTime;
    private MaskAsset? maskAsset;
    private SniperTrap? avoidingTrap;
    private bool tipToesStarted;

    public void EnterRunning()
    {
        // The state stays as it was, so a bot in cover simply decides again later.
        if (preparingGadget)
            return;

        botState = State.Running;
        thief.SetTipToe(false);
        maskAsset = string.IsNullOrEmpty(thief.maskInfo?.asset) ? null : gameController.FetchMaskAsset(thief.maskInfo.asset);
        InitRunning();
    }

    public void InitRunning()
    {
        // The chosen cover may have left the world since it was picked, so another is looked for
        // before setting out.
        if (botNextCover != null && !botNextCover.Object.ActiveInWorld)
            SelectNextCoverPoint();
        if (botNextCover != null)
            TravelTo(botNextCover);
        dodgeWaitTime = MIN_DODGE_DELAY;
    }

    public void EnterTipToes()
    {
        botState = State.TipToes;
        thief.SetTipToe(true);
        tryToSprint = false;
        // Kept apart from nearbyTrap, which each search of FindNearbyTrap clears and sets anew.
        avoidingTrap = nearbyTrap;
        tipToesStarted = true;
    }

    public void TryDodging()
    {
        if (dodgeWaitTime > 0)
            return;

        if (Draw() < def!.dodgeAggression)
            DoDodge();
        // The wait follows a refused draw too; a mask with its own animations makes it three times
        // as long.
        dodgeWaitTime = Dice.Range(MIN_DODGE_DELAY, MAX_DODGE_DELAY);
        if (maskAsset != null && maskAsset.animOverrides is { Length: > 0 })
            dodgeWaitTime *= ODD_DODGE_ANIMATION_TIME_MULTIPLIER;
    }

    private bool IsFreeTo(State state) => botState == state && CanAct() && !TutorialScreen.IsRunningScreen();

    private IEnumerator RunningRoutine()
    {
        while (true)
        {
            tryToSprint = false;
            if (IsFreeTo(State.Running))
                SteerRun();
            yield return null;
        }
    }

    private void SteerRun()
    {
        if (thief.inCover)
        {
            InitRunning();
        }
        else if (!thief.inDisguise)
        {
            TryDisarm();
            float urgency =
                sniperLookingCloselyAtMe ? LOOKING_CLOSELY_SCALE
                : sniperLookingAtMe ? LOOKING_SCALE
                : 1;
            // The sniper's look scales the aggression: at 0.4 it gives 0.4, 0.8 or 1.2, so such a
            // bot dodges only when looked at closely.
            if (urgency * def!.dodgeAggression >= MIN_DODGE_VAL && agent.Speed > 1 && CanDodge())
                TryDodging();
        }
        else if (exitDisguiseTime <= 0)
        {
            ConsiderLeavingDisguise();
        }
    }

    private void ConsiderLeavingDisguise()
    {
        // The chance is 0.05 without time pressure. With a multiplier of 5 it is 0.525 at a
        // pressure of 0.1 and reaches 1 at 0.2.
        float chance = timePressure * (1 - CHANCE_TO_LEAVE_DISGUISE) * def!.slowGadgetTimePressureMult + CHANCE_TO_LEAVE_DISGUISE;
        if (GetGadget(thief.disguiseIndex)?.constData is DisguiseGadgetData && Draw() <= chance)
        {
            ExitDisguise();
            // Stops TryGadget from putting on another disguise after this one was given up.
            noMoreDisguises = true;
        }

        exitDisguiseTime = Dice.Range(MIN_TIME_TO_LEAVE_DISGUISE, MAX_TIME_TO_LEAVE_DISGUISE);
    }

    private IEnumerator TipToesRoutine()
    {
        while (true)
        {
            if (IsFreeTo(State.TipToes))
            {
                if (tipToesStarted)
                {
                    tipToesStarted = false;
                    // The bot tiptoes for at least this long. The state may change during the
                    // wait, so the loop starts over and checks it again before it looks at the
                    // trap.
                    yield return Wait.Seconds(Dice.Range(MIN_TIP_TOES_TIME, MAX_TIP_TOES_TIME));
                    continue;
                }

                if (avoidingTrap == null || avoidingTrap.defused || !IsWithin(avoidingTrap, avoidingTrap.triggerRadius))
                {
                    avoidingTrap = null;
                    EnterRunning();
                }
            }

            yield return null;
        }
    }
}
