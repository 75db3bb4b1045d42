/*
 * Shows the result screen for made-up rounds. Replay picks the role and the end states for the
 * named outcome, refills the game's own GamePlayer.players, opens the screen and hands it an
 * invented settlement through the screen's debug methods. The roster has to be filled before
 * Settle, which reads the thieves and their ends from it.
 */
using FE;
using Heist;
using static Desktop.ScriptPlayer;
using static FE.RoundResolution;
using static Heist.GamePlayerEndState;

namespace Desktop;

/// <summary>Results with every card on them, which a real round gives too seldom to wait for.</summary>
internal static class Replays
{
    /// <summary>From the hub, or over the last replay.</summary>
    [Step("figures play _ _")]
    private static void ExpectMove(string move, float seconds = 0) =>
        ScriptPlayer.Await(
            () =>
                Director.instance!.currentScreen.Live() is EnterVault hub
                && hub.thief3DAnimator.LeadingState().IsNamed(move)
                && hub.sniper3DAnimator.LeadingState().IsNamed(move),
            seconds,
            () => "the hub's figures do something else"
        );

    [Step("replay _")]
    private static void Replay(string outcome)
    {
        bool isSniper = outcome is "clean" or "won" or "beaten" or "lost";
        // One end for each thief, from seat 0. When the player is a thief, seat 0 is the player's,
        // so "escaped" has to begin with Escaped and "caught" must not; for a sniper these are the
        // ends of the four opponents.
        GamePlayerEndState[] ends = outcome switch
        {
            "escaped" or "party" => [Escaped, Escaped, Killed, Escaped],
            "caught" => [Killed, Arrested, Escaped, Headshot],
            "clean" => [Headshot, Arrested, Killed, Arrested],
            "won" => [Headshot, Headshot, Escaped, Headshot],
            "beaten" => [Escaped, Escaped, Headshot, Escaped],
            "lost" => [Escaped, Escaped, Escaped, Escaped],
            _ => throw new StepFailure("the outcomes are escaped, party, caught, clean, won, beaten and lost"),
        };
        (Matchmaking.matchRole, Matchmaking.soloMode) = (isSniper ? GameRole.Sniper : GameRole.Thief, false);
        List<GamePlayer> roster = GamePlayer.players;
        roster.Clear();
        roster.AddRange(ends.Select((end, seat) => Seat(GameRole.Thief, seat, end)));
        // The player has to come first, as roster[0] is made You below. A sniper player therefore
        // goes in front of the thieves and an opposing sniper behind them, with seat number 4 in
        // either case.
        roster.Insert(isSniper ? 0 : roster.Count, Seat(GameRole.Sniper, ends.Length, None));
        roster[0].who = GamePlayerWho.You;

        EOR screen = OpenScreen(isSniper);
        screen.DebugReset();
        Frame();
        ServerResponse settlement = Settle(roster, hasWon: outcome is not ("caught" or "beaten" or "lost"));
        if (isSniper)
            screen.DebugServerSniperResponse(settlement, roster, isSeason: true);
        else
            screen.DebugServerThiefResponse(settlement, roster, isParty: outcome == "party", isSeason: true);
    }

    private static EOR OpenScreen(bool isSniper)
    {
        Director director = Director.instance!;
        if (director.feState != director._feDefinition._endOfRound)
        {
            // Cleared first, so that a value left from an earlier result cannot end the wait. When
            // the result screen is already open, none of this is needed and the replay goes over
            // the last one.
            EnterVault.isEOR = false;
            director.GoTo(director._feDefinition._endOfRound.Name);
            Await(() => EnterVault.isEOR, UsualPatience, "the result screen does not come");
        }
        Scenes.FindAll<MMVan3D>()[0].OnNoteableEvent(Noteable.ExitEOR);
        Scenes.FindAll<MMVan3D>()[0].OnNoteableEvent(isSniper ? Noteable.PlayedSniperRound : Noteable.PlayedThiefRound);
        return Scenes.FindAll<EOR>()[0];
    }

    /// <summary>
    /// The seat number makes name, public id, level, mask and play time differ. The public id ties
    /// a thief to the reward in Settle, and seat 0 has the shortest time, 75.36 against 76.36 for
    /// seat 1. ThiefMaskList needs an entry for each seat, the sniper's included.
    /// </summary>
    private static GamePlayer Seat(GameRole role, int seat, GamePlayerEndState end)
    {
        var persona = new MatchPersona
        {
            role = role,
            name = $"Nightjar {seat + 1}",
            publicID = $"replay {seat}",
            level = 3 + seat,
            suitColour = -1,
            maskID = Constants.ThiefMaskList[seat].productID,
        };
        return new GamePlayer(persona, seat, GamePlayerWho.AI) { endState = end, playTime = 75.36f + seat };
    }

    private static ServerResponse Settle(List<GamePlayer> roster, bool hasWon)
    {
        List<ThiefReward> rewards =
        [
            .. roster
                .Where(seat => seat.isThief)
                .Select(thief => new ThiefReward
                {
                    playerId = thief.persona.publicID!,
                    cashAwarded = thief.endState == Escaped ? 2480 : 0,
                }),
        ];
        Constants.Commodity token = Constants.Thief.gadgets.Values.First();
        // The first thief gets both prizes: that is the player when playing as a thief, and
        // otherwise the one behind the sniper, at roster[1].
        rewards[0].fastestThiefRewards[token] = rewards[0].mostCashRewards[token] = 4;
        int cash = hasWon ? 2480 : 0;
        // A win gives 2480 cash, with 248 as the main ad bonus and 124 for destruction; a loss
        // makes all three 0 and the loot safe -1.
        return new ServerResponse
        {
            totalStolen = 7440,
            personalCash = cash,
            adBonusAmt = cash,
            adBonusMult = 2,
            mainAdBonusCash = cash / 10,
            customerChange = hasWon ? 3 : -2,
            lootSafeID = hasWon ? 3 : -1,
            thiefRewards = rewards,
            sniperRewards = new SniperReward { destructionCash = cash / 20 },
        };
    }
}
