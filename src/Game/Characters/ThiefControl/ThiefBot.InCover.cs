/*
 * Decides what a bot does in cover: use a gadget, taunt, run on or stay. InCoverRoutine and
 * TauntingRoutine loop side by side for as long as the bot is up, and each acts only while
 * botState is its own. Decide branches on panic and on whether a next cover is known, then weighs
 * stamina against how closely the sniper looks and how much time is left. A taunt leads back to
 * InCover through StopTaunting, while a run leaves through TryEnterRunning.
 */
namespace Heist;

public partial class ThiefBot
{
    private const float MIN_WAIT_AFTER_UPDATE = 0.3f;
    private const float MAX_WAIT_AFTER_UPDATE = 0.5f;
    private const float MIN_WAIT_AFTER_TAUNT = 0.5f;
    private const float MAX_WAIT_AFTER_TAUNT = 1.5f;
    private const float STAMINA_RELOAD_MULT = 0.9f;
    private const float MIN_PANIC_STAMINA = 0.5f;
    private const float MIN_BASIC_STAMINA = 0.9f;
    private const float MIN_LOOKED_AT_STAMINA = 1.5f;
    private const float MIN_LOOKED_CLOSELY_AT_STAMINA = 2;
    private const float MIN_WAIT_TRY_RUNNING = 0.3f;
    private const float MAX_WAIT_TRY_RUNNING = 1.3f;
    private const float MAX_STAMINA_PCT_TO_QUIT = 0.8f;
    private const float MAX_ADRENALINE_PCT_TO_QUIT = 1;
    private const float TAUNT_CHECK_TIME = 0.3f;

    private int numCoversEntered;
    private float tauntWaitTime;
    private float tryRunningWaitTime;

    public bool canTaunt => CanTaunt(false) && coverIsHigh && !preparingGadget;

    /// <summary>
    /// Without a cover point the cover counts as high, so the stamina rules of DaresToRun still
    /// apply.
    /// </summary>
    private bool coverIsHigh => thief.coverPoint == null || thief.coverPoint.height == CoverHeight.High;

    public void EnterInCover(bool fromTaunt)
    {
        if (!fromTaunt)
        {
            thief.EndDodge();
            // Only arrivals count, not returns from a taunt, because TryGadget stops distracting
            // after a number of covers.
            numCoversEntered++;
        }

        botState = State.InCover;
    }

    public void EnterTaunting() => botState = State.Taunting;

    public void TryEnterRunning()
    {
        if (tryRunningWaitTime > 0)
            return;

        // Just after a gadget the bot stays put, and the next try to run waits 0.3 to 1.3 seconds.
        if (usedGadgetHoldTime <= 0)
            EnterRunning();
        else
            tryRunningWaitTime = Dice.Range(MIN_WAIT_TRY_RUNNING, MAX_WAIT_TRY_RUNNING);
    }

    public void TryTaunting()
    {
        if (tauntWaitTime > 0)
            return;

        if (FeelsLikeTaunting())
            EnterTaunting();
        // The pause starts whether or not the draw led to a taunt, so a refusal is not drawn again
        // at once.
        tauntWaitTime = Dice.Range(MIN_WAIT_AFTER_TAUNT, MAX_WAIT_AFTER_TAUNT);
    }

    private IEnumerator InCoverRoutine()
    {
        while (true)
        {
            if (botState == State.InCover && CanAct())
            {
                TryDisarm();
                if ((inSniperTutorial || inThiefTutorial) && TutorialRules.IsFlagSet(TutorialRules.HoldBots))
                {
                    TauntIf(TutorialScreen.IsRunningScreen() && CanTaunt(false));
                }
                else
                {
                    // Asks again each frame until a choice is made. botNextCover can still be null
                    // afterwards, which is why Decide tests it.
                    while (!SelectNextCoverPoint())
                        yield return null;
                    Decide();
                }
            }

            yield return Wait.Seconds(Dice.Range(MIN_WAIT_AFTER_UPDATE, MAX_WAIT_AFTER_UPDATE));
        }
    }

    private void Decide()
    {
        if (thief.isInPanic)
            DecideInPanic();
        else if (botNextCover != null)
            DecideWithNextCover();
        else
            DecideWithoutNextCover();
    }

    private void DecideInPanic()
    {
        // In panic a close look is reason enough to run. A lesser look halves the stamina asked
        // for, from a caution of 1 to 0.5.
        if (botNextCover != null && (sniperLookingCloselyAtMe || DaresToRun(sniperLookingAtMe ? MIN_PANIC_STAMINA : 1)))
            TryEnterRunning();
    }

    private void DecideWithNextCover()
    {
        if (inThiefTutorial && IsPlayersCover(thief.coverPoint))
        {
            TryEnterRunning();
            return;
        }

        // If this starts a gadget, its hold time makes the TryEnterRunning calls below merely
        // postpone the run.
        TryGadget();
        if (sniperLookingCloselyAtMe)
        {
            if (thief.adrenaline > 0 || DaresToRun(MIN_LOOKED_CLOSELY_AT_STAMINA))
                TryEnterRunning();
        }
        else if (sniperLookingAtMe)
        {
            if (thief.adrenaline > 0 || DaresToRun(MIN_LOOKED_AT_STAMINA))
                TryEnterRunning();
            else
                TauntIf(canTaunt && staminaPCT < StaminaBar(MIN_LOOKED_AT_STAMINA));
        }
        else if (staminaPCT >= StaminaBar(MIN_BASIC_STAMINA) * invTimePressure)
        {
            // With a runAggression of 0.5 the bar is 0.45, and an invTimePressure of 0.5 lowers it
            // to 0.225.
            TryEnterRunning();
        }
        else
        {
            TauntIf(canTaunt);
        }
    }

    private void DecideWithoutNextCover()
    {
        if (sniperLookingAtMe || sniperLookingCloselyAtMe)
        {
            TryGadget();
            TauntIf(canTaunt && staminaPCT < StaminaBar(MIN_BASIC_STAMINA));
        }
        else if (canTaunt)
        {
            TryGadget();
            TryTaunting();
        }
    }

    /// <summary>The share of its stamina that this bot wants where a timid one would want <paramref name="caution"/>.</summary>
    private float StaminaBar(float caution) => caution - def!.runAggression * caution;

    /// <summary>
    /// Low cover passes at any stamina. In high cover a caution of 2 and a runAggression of 0.5 ask
    /// for full stamina, or for 0.9 of it while the sniper reloads; a runAggression of 0 would ask
    /// for twice the maximum.
    /// </summary>
    private bool DaresToRun(float caution) =>
        !coverIsHigh || staminaPCT >= StaminaBar(caution) * invTimePressure * (sniperReloading ? STAMINA_RELOAD_MULT : 1);

    private bool FeelsLikeTaunting() => Draw() < def!.tauntAggression;

    private void TauntIf(bool able)
    {
        // TryTaunting draws once more, so by this way a tauntAggression of 0.5 gives a taunt in
        // about one try of four.
        if (able && FeelsLikeTaunting())
            TryTaunting();
    }

    private IEnumerator TauntingRoutine()
    {
        while (true)
        {
            if (botState != State.Taunting || !CanAct())
            {
                yield return Wait.Seconds(TAUNT_CHECK_TIME);
            }
            else if (inTaunt && thief.inCover)
            {
                EnterInCover(fromTaunt: true);
            }
            else if (TutorialScreen.IsRunningScreen())
            {
                // While a tutorial screen runs, the risk is not weighed: the bot taunts once for
                // its full length and stops.
                Taunt(true, false);
                yield return Wait.Seconds(TauntLength());
                yield return StopTaunting();
            }
            else if (TauntIsTooRisky())
            {
                yield return StopTaunting();
            }
            else
            {
                Taunt(true, false);
                // The state stays Taunting, so the next pass weighs the risk anew and either
                // renews the taunt or ends it.
                yield return Wait.Seconds(TauntLength() + TAUNT_CHECK_TIME);
            }
        }
    }

    private IEnumerator StopTaunting()
    {
        Taunt(false, false);
        yield return Wait.Seconds(TAUNT_CHECK_TIME);
        EnterInCover(fromTaunt: true);
    }

    /// <summary>
    /// The inner maximum keeps the range in order: a minimum of 4 with the default maximum of 3
    /// gives 4.
    /// </summary>
    private float TauntLength() => Dice.Range(def!.minTauntSeconds, MathF.Max(def.minTauntSeconds, def.maxTauntSeconds));

    /// <summary>
    /// Taunting loses its point at full adrenaline, and under the sniper's eye once stamina is back
    /// to 0.8.
    /// </summary>
    private bool TauntIsTooRisky() =>
        sniperLookingCloselyAtMe
        || (sniperLookingAtMe && staminaPCT >= MAX_STAMINA_PCT_TO_QUIT)
        || thief.adrenaline / thief.maxAdrenaline >= MAX_ADRENALINE_PCT_TO_QUIT
        || !CanTaunt(false);
}
