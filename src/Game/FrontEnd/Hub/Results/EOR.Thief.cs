/*
 * Plays a thief's cards: the party's faces if there was a party, then his outcome, safe, season,
 * bonus cash, prizes and the film's offer. FindHonours runs once, and its result marks the faces
 * in PresentParty and decides the cards in PresentPrizes. Prize cards are clones put into fixed
 * slots, which ClearThiefLayoutModules empties. The outcome is shown even after a press, but the
 * party's view and the prizes are left out if the press came before them.
 */
using FE;

namespace Heist;

// A thief's result: first, for a party, the whole crew's; then his own.
public sealed partial class EOR
{
    /// <summary>
    /// Each prize has a slot of its own, so winning only the second still leaves slot 1 empty. The
    /// slot array needs at least three entries.
    /// </summary>
    private const int FASTEST_SLOT = 1;
    private const int MOST_CASH_SLOT = 2;

    public SceneObject clanLayout = null!;
    public Animator clanLayoutAnimator = null!;
    public EORThiefFaceModule yourFace = null!;
    public EORThiefFaceModule[] otherThiefFaces = [];
    public Label totalStolen = null!;
    public Label clanName = null!;
    public float showYouDelay = 0.5f;
    public float showOtherDelay = 0.5f;
    public float showingPartyTime = 3;
    public float showThiefLayoutDelay = 0.5f;

    public SceneObject thiefLayout = null!;
    public EOREscapedModule thiefEscapedModule = null!;
    public EOREscapedModule thiefEscapedModuleSolo = null!;
    public EORBustedModule thiefBustedModule = null!;
    public EOREscapedBonusModule escapedBonusModule = null!;
    public EOREscapedSeasonModule thiefSeasonModule = null!;
    public SceneObject[] thiefLayoutModules = [];

    /// <summary>Templates, which are copied into their slots.</summary>
    public EOREscapedFastestModule fastestModule = null!;
    public EOREscapedMostCashModule mostCashModule = null!;
    public EORBonusCashModule thiefBonusCashModule = null!;
    public float thiefShowBonusDelay = 0.5f;
    public float thiefUpdateBonusDelay = 1.5f;
    public float thiefOtherModulesDelay = 0.5f;

    private bool hasEscaped => _yourEndState == GamePlayerEndState.Escaped;

    /// <summary>
    /// Null when the settlement holds no reward under this thief's public ID.
    /// </summary>
    public ThiefReward? GetThiefReward(GamePlayer thief) =>
        _response.thiefRewards.Find(reward => reward.playerId == thief.persona.publicID);

    public EOREscapedModule GetEscapeModule() => Matchmaking.soloMode ? thiefEscapedModuleSolo : thiefEscapedModule;

    /// <summary>
    /// Removes the clones that PresentPrizes has seated; otherwise a replay would put new ones on
    /// top of them.
    /// </summary>
    public void ClearThiefLayoutModules()
    {
        foreach (SceneObject slot in thiefLayoutModules)
        {
            slot.DestroyChildren();
            slot.DetachChildren();
        }
    }

    private IEnumerator PerformEORThiefPresentation()
    {
        // Not null here: AwaitSettlement leaves the screen without a player, and the replay takes
        // the first of its roster.
        GamePlayer you = _you!;
        List<GamePlayer> others = [.. thieves.Where(thief => thief != you)];
        Honours honours = FindHonours();

        // The party itself has been left with the round.
        bool isPartys = Matchmaking.partyID != "" && !_players.Exists(player => player.isFateUnknown);
        // A single player with an unknown fate suppresses the party's view, since it would show
        // the crew incomplete. The replay's flag overrides this.
        if (!skipped && (debugParty || isPartys))
        {
            yield return PresentParty(you, others, honours);
            clanLayoutAnimator.SetTrigger("hide");
            yield return Linger(showThiefLayoutDelay);
        }

        thiefLayout.Active = true;
        ShowThiefOutcome();
        // A thief who was caught gets no safe card, whatever the ID says.
        if (hasEscaped && _response.lootSafeID != 0 && !LootSafePanel.InTutorial)
            yield return PresentThiefSafe();
        if (isSeasonShown)
        {
            yield return Linger(thiefOtherModulesDelay);
            thiefSeasonModule.Configure(_response.customerChange, others);
            thiefSeasonModule.Show();
        }
        ShowBonusCash(thiefBonusCashModule);
        if (!skipped)
            yield return PresentPrizes(you, honours);
        // The bonus is shown on the escape card, which a caught thief never sees.
        if (hasEscaped)
            OfferBonus(GetEscapeModule());
        yield return EndPresentation();
    }

    private Honours FindHonours()
    {
        // Honours go only to those who escaped, and with nobody out all three are null. If several
        // rewards carry the same prize, the last thief in roster order gets it. Slowest is the
        // longest play time: of 95 and 140 seconds, 140.
        GamePlayer[] escaped = [.. thieves.Where(thief => thief.endState == GamePlayerEndState.Escaped)];
        return new Honours(
            Fastest: escaped.LastOrDefault(thief => GetThiefReward(thief)?.fastestThiefRewards.Count > 0),
            Slowest: escaped.MaxBy(thief => thief.playTime),
            MostCash: escaped.LastOrDefault(thief => GetThiefReward(thief)?.mostCashRewards.Count > 0)
        );
    }

    private IEnumerator PresentParty(GamePlayer you, List<GamePlayer> others, Honours honours)
    {
        totalStolen.Text = Constants.FormatCurrency(_response.totalStolen);
        clanName.Text = PlayerProfile.instance.clanName ?? "";
        clanLayoutAnimator.SetTrigger("show");
        // The player comes first, then the others in roster order. Zip ends with the shorter list:
        // three faces and two others fill two, and the third is not configured.
        foreach ((EORThiefFaceModule face, GamePlayer thief) in otherThiefFaces.Zip(others).Prepend((yourFace, you)))
        {
            yield return Wait.Seconds(thief == you ? showYouDelay : showOtherDelay);
            // The press may come during the wait; the remaining faces are then given up and the
            // thief's own cards follow.
            if (skipped)
                yield break;
            face.Configure(thief, GetThiefReward(thief), thief == honours.Fastest, thief == honours.Slowest, thief == honours.MostCash);
            face.Show();
        }
        yield return Wait.Seconds(showingPartyTime);
    }

    private void ShowThiefOutcome()
    {
        if (hasEscaped)
        {
            GetEscapeModule().Configure(_response);
            GetEscapeModule().Show();
        }
        else
        {
            // Escape is already ruled out, so any end state but arrest counts as killed. Having
            // quit takes precedence over both on the card.
            thiefBustedModule.Configure(killed: _yourEndState != GamePlayerEndState.Arrested, hasLeft: _you!.didQuit);
            thiefBustedModule.Identify(_you!);
            thiefBustedModule.Show();
        }
    }

    private IEnumerator PresentThiefSafe()
    {
        yield return Linger(thiefShowBonusDelay);
        escapedBonusModule.Configure(_you, _response.lootSafeID, _response.noLootSafeReason);
        escapedBonusModule.Show();
        // Below zero means missed, as the caller has ruled out zero.
        if (_response.lootSafeID > 0)
            escapedBonusModule.Celebrate();
        else
            escapedBonusModule.Break(EORModule.GetText("LOOTSAFE_FAIL_NO_SLOTS_1"));
        yield return Linger(thiefUpdateBonusDelay);
    }

    private IEnumerator PresentPrizes(GamePlayer you, Honours honours)
    {
        // Only a thief with a non-empty prize list can hold this honour, so his reward is certain
        // to exist below.
        if (you == honours.Fastest)
        {
            yield return Wait.Seconds(thiefOtherModulesDelay);
            // The clone goes into the slot and the template stays unfilled for the next round.
            EOREscapedFastestModule card = Seat(fastestModule.Clone(), thiefLayoutModules[FASTEST_SLOT]);
            card.Configure(you, GetThiefReward(you)!);
            card.Show();
        }
        if (you == honours.MostCash)
        {
            yield return Linger(thiefOtherModulesDelay);
            EOREscapedMostCashModule card = Seat(mostCashModule.Clone(), thiefLayoutModules[MOST_CASH_SLOT]);
            card.Configure(you, GetThiefReward(you)!);
            card.Show();
        }
    }

    /// <summary>
    /// Puts a card into a slot and returns it, so that Configure can be chained. The sniper's cards
    /// pass through here themselves, without a clone.
    /// </summary>
    private static T Seat<T>(T module, SceneObject slot)
        where T : EORModule
    {
        module.Object.SetParent(slot);
        // Set after the parent, because the position is relative to the slot. The card needs an
        // Element.
        module.Object.Get<Element>()!.AnchoredPosition = Vector2.Zero;
        module.Object.Active = true;
        return module;
    }

    /// <summary>Among those who got away.</summary>
    private readonly record struct Honours(GamePlayer? Fastest, GamePlayer? Slowest, GamePlayer? MostCash);
}
