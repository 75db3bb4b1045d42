/*
 * Plays the sniper's cards in a fixed order: payout, safe, season, bonus cash, headshots, decoys,
 * and last the film's offer. The season, headshot and decoy cards share nextSniperSlot, so a card
 * that is left out leaves no gap. A press ends the Linger waits but still lets their cards appear,
 * whereas the headshots are dropped.
 */
using FE;

namespace Heist;

// The sniper's result.
public sealed partial class EOR
{
    public SceneObject sniperLayout = null!;
    public EORSniperBustedModule sniperBustedModule = null!;
    public EORSniperBustedModule sniperBustedModuleSolo = null!;
    public EORSniperBustedBonusModule sniperBonusModule = null!;
    public EORSniperBustedSeasonModule sniperSeasonModule = null!;
    public EORSniperDecoyDestroyModule decoyModule = null!;
    public EORSniperHeadshotModule headshotModule = null!;
    public EORBonusCashModule sniperBonusCashModule = null!;

    /// <summary>Filled in order. The season's card has its place where the first is.</summary>
    public SceneObject[] sniperLayoutModules = [];
    public float sniperShowBonusDelay = 0.5f;
    public float sniperUpdateBonusDelay = 1.5f;
    public float sniperShowSeasonDelay = 0.5f;
    public float sniperShowHeadshotDelay = 0.5f;
    public float sniperUpdateHeadshotDelay = 0.5f;
    public float sniperShowDecoysDelay = 0.5f;

    /// <summary>
    /// Index of the next free slot. With season and headshots shown, the decoys get slot 2; with
    /// neither, slot 0.
    /// </summary>
    private int nextSniperSlot;

    public EORSniperBustedModule GetBustedModule() => Matchmaking.soloMode ? sniperBustedModuleSolo : sniperBustedModule;

    /// <summary>The sniper's cards are moved, never copied: there is nothing to take away.</summary>
    public static void ClearSniperLayoutModules() { }

    private IEnumerator PerformEORSniperPresentation()
    {
        // A thief whose fate is unknown counts on neither side: one escaped, one arrested, one
        // shot and one unknown make two busted and one escaped.
        int busted = thieves.Count(thief => thief is { isFateUnknown: false, endState: not GamePlayerEndState.Escaped });
        int escaped = thieves.Count(thief => thief is { isFateUnknown: false, endState: GamePlayerEndState.Escaped });
        EORSniperBustedModule payout = GetBustedModule();

        sniperLayout.Active = true;
        sniperBustedModule.Object.Active = payout == sniperBustedModule;
        sniperBustedModuleSolo.Object.Active = payout == sniperBustedModuleSolo;
        payout.Configure(_response, busted, _you!.didQuit);
        payout.Show();
        // Zero means that no safe was at stake, and the card is left out.
        if (_response.lootSafeID != 0)
            yield return PresentSniperSafe(busted);

        nextSniperSlot = 0;
        if (isSeasonShown)
        {
            yield return Linger(sniperShowSeasonDelay);
            sniperSeasonModule.Configure(_response.customerChange, busted, escaped);
            sniperSeasonModule.Show();
            // The season's card is not seated by code, so its slot is only marked as taken.
            nextSniperSlot++;
        }
        ShowBonusCash(sniperBonusCashModule);
        if (!skipped && _response.personalCash > 0)
            yield return PresentHeadshots();
        if (_response.sniperRewards is { destructionCash: > 0 } reward)
        {
            yield return Linger(sniperShowDecoysDelay);
            Seat(decoyModule, sniperLayoutModules[nextSniperSlot++]).Configure(reward.destructionCash);
            decoyModule.Show();
        }
        // Must come before EndPresentation, which sets isOver: from then on a press acts on the
        // flag that OfferBonus may set.
        OfferBonus(payout);
        yield return EndPresentation();
    }

    private IEnumerator PresentSniperSafe(int busted)
    {
        yield return Linger(sniperShowBonusDelay);
        sniperBonusModule.Configure(busted, _you, _response.lootSafeID, _response.noLootSafeReason);
        sniperBonusModule.Show();
        // The sign tells the outcome: 3 is safe 3 won, -3 the same safe missed, since the card
        // looks it up by absolute value.
        if (_response.lootSafeID > 0)
        {
            sniperBonusModule.Celebrate();
        }
        else
        {
            sniperBonusModule.Break(
                EORModule.GetText(_response.noLootSafeReason == "no slots" ? "LOOTSAFE_FAIL_NO_SLOTS_1" : "LOOTSAFE_FAIL_SNIPER_1")
            );
        }

        yield return Linger(sniperUpdateBonusDelay);
    }

    private IEnumerator PresentHeadshots()
    {
        // Lowest level first, so levels 12, 3 and 7 appear as 3, 7, 12 and the highest stays on
        // the card.
        GamePlayer[] shot =
        [
            .. thieves.Where(thief => thief.endState == GamePlayerEndState.Headshot).OrderBy(thief => thief.persona.level),
        ];
        if (shot.Length == 0)
            yield break;
        yield return Wait.Seconds(sniperShowHeadshotDelay);
        // Checked after the wait, because the press may have come during it. No slot has been
        // taken yet.
        if (skipped)
            yield break;

        Seat(headshotModule, sniperLayoutModules[nextSniperSlot++]).Configure(shot[0]);
        headshotModule.Show();
        // The first victim is already on the card; the others replace him there, so that all of
        // them use one slot.
        for (int i = 1; i < shot.Length && !skipped; i++)
        {
            yield return Wait.Seconds(sniperUpdateHeadshotDelay);
            headshotModule.Change(shot[i]);
        }
    }
}
