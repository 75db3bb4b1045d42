/*
 * Holds the bot's life cycle, its state and its timers. OnStart subscribes to the thief's events
 * and calls Startup, which starts the routines and sorts the gadgets; being killed or escaping
 * calls Shutdown, and a revival calls Startup again. The routines share botState, and each of
 * those that move or taunt acts only in its own state, while CanAct holds them back when the thief
 * is not free. OnStep counts down the waits that the decisions set.
 */
namespace Heist;

/// <summary>Plays a thief that no human plays: a handful of routines that watch the sniper and the clock and decide side by side.</summary>
public partial class ThiefBot : ThiefController
{
    public ThiefBotDef? def;
    public State botState = State.AtStart;

    static ThiefBot()
    {
        // Static fields outlive the bots, so they are cleared when the world goes down.
        World.ShuttingDown += () =>
        {
            noDistractUntilAfter = 0;
            usedDrop = false;
        };
    }

    public enum State
    {
        Lobotomised,
        AtStart,
        InCover,
        Running,
        Taunting,
        TipToes,
    }

    public bool inThiefTutorial => TutorialRules.BeforeFirstThiefMatch && !TutorialRules.BeforeFirstSniperMatch;
    public bool inSniperTutorial => TutorialRules.BeforeFirstSniperMatch && TutorialScreen.IsRunningScreen();
    /// <summary>
    /// A share from 0 to 1, not a percentage.
    /// </summary>
    public float staminaPCT => thief.stamina / thief.maxStamina;

    /// <summary>A whole number: 1 at full health, 0 once hurt.</summary>
    public int healthPCT => thief.maxHealth == 0 ? 0 : thief.health / thief.maxHealth;

    public override float GetCheatStaminaMult() => def?.cheatStaminaMult ?? 1;

    public override float GetCheatAdrenalineMult() => def?.cheatAdrenalineMult ?? 1;

    public void SetThiefBotDef(ThiefBotDef? d) => def = d;

    /// <summary>
    /// The test of def comes first for a reason: the routines read def without a null check once
    /// this has passed.
    /// </summary>
    public bool CanAct() =>
        def != null
        && roundInPlay
        && thief.inGame
        && !thief.inTeleport
        && !thief.AnyAffliction
        && !thief.isFrozen
        && !thief.isWorking
        && !thief.isUsingGadget
        && !preparingGadget;

    /// <summary>
    /// Also runs on revival. OnKilled has stopped the old routines by then; without that, each
    /// would run twice.
    /// </summary>
    public void Startup()
    {
        StartRoutine(InCoverRoutine());
        StartRoutine(RunningRoutine());
        StartRoutine(TauntingRoutine());
        StartRoutine(TipToesRoutine());
        StartRoutine(WatchSniper());
        StartRoutine(WatchClock());
        StartRoutine(WatchTraps());
        // No routine acts in this state, so the bot's decisions begin when Arrived sets InCover.
        botState = State.AtStart;
        ClassifyGadgets();
    }

    public void Shutdown()
    {
        StopAllRoutines();
        botState = State.AtStart;
    }

    public override void Arrived()
    {
        base.Arrived();
        TryEmote(EMOTE_CLOSE_CALL_CHANCE, closeCallEmotes);
        // An arrival, unlike the end of a taunt, ends the dodge and counts as a new cover.
        EnterInCover(fromTaunt: false);
    }

    /// <summary>A hook for following a bot's reasoning in the debugger.</summary>
    public void Spew(string text) { }

    protected override void OnStart()
    {
        base.OnStart();
        thief.OnThiefKilled += OnKilled;
        thief.OnThiefRevived += Startup;
        thief.OnThiefEscaped += OnEscaped;
        sprintSpeed = agent.Speed * GameController.parameters.walkSpeed;
        sprintStaminaDrain = thief.sprintingDrain;
        // Static, so every bot that starts allows a parachute again for all of them.
        usedDrop = false;

        // Level time starts again with every round; a pause left from the last one would last for minutes.
        if (!roundInPlay)
            noDistractUntilAfter = 0;
        Startup();
    }

    protected override void OnStep()
    {
        if (!thief.inTeleport)
            base.OnStep();

        // The waits run down here and not in the routines, so they go on while a routine sleeps or
        // the thief cannot act.
        CountDown(ref disarmWaitTime);
        CountDown(ref tauntWaitTime);
        CountDown(ref gadgetWaitTime);
        CountDown(ref tryRunningWaitTime);
        CountDown(ref usedGadgetHoldTime);
        CountDown(ref exitDisguiseTime);
        if (dodgeWaitTime > 0)
        {
            dodgeWaitTime -= Clock.Delta;
            // EndDodge is called on every step of the wait, so a dodge begun by TryDodging is
            // ended from the next step on.
            thief.EndDodge();
        }
    }

    protected override void OnDestroy()
    {
        // Undoes the subscriptions of OnStart, so that the thief's events no longer reach a
        // destroyed controller.
        thief.OnThiefKilled -= OnKilled;
        thief.OnThiefRevived -= Startup;
        thief.OnThiefEscaped -= OnEscaped;
        thiefDesiredDestinations.Remove(thief);
        base.OnDestroy();
    }

    /// <summary>
    /// A timer can end slightly below zero, so its readers compare with &gt; 0 or &lt;= 0 and not
    /// with zero itself.
    /// </summary>
    private static void CountDown(ref float timer)
    {
        if (timer > 0)
            timer -= Clock.Delta;
    }

    private static float Draw() => Dice.Range(0f, 1f);

    private void OnKilled()
    {
        Shutdown();
        // The angry emote is tried only when the sad one did not come off.
        if (!TryEmote(EMOTE_SAD_CHANCE, sadEmotes))
            TryEmote(EMOTE_ANGRY_CHANCE, angryEmotes);
    }

    private void OnEscaped()
    {
        Shutdown();
        if (!TryEmote(EMOTE_ESCAPE_CELEBRATE_CHANCE, celebrateEmotes))
            TryEmote(EMOTE_ESCAPE_HAPPY_CHANCE, happyEmotes);
    }
}
