/*
 * Dresses, shows and dismisses the van's figures: the thieves on the lobby seats, the thieves of
 * the result screen and the driver. FindFigures wraps the scene roots and must run before the
 * driver is dressed; until then both arrays are empty and a request for a seat does nothing. Lobby
 * figures follow the seating events, while ShowEOR chooses the interior, the driver and the riders
 * from the finished round. Dressing runs as a routine, and its callback, DoShowThief, activates
 * the figure and sets its animator.
 */
namespace FE;

public sealed partial class MMVan3D
{
    public const string PoliceDriverMaskID = "mask_131";
    public const string YouParam = "You";
    public const string EORParam = "EOR";
    public const string WonParam = "Won";
    public const string LookAtBagParam = "LookAtBag";

    /// <summary>By seat.</summary>
    public SceneObject[] _thieves = [];
    public SceneObject[] _endOfRoundThieves = [];
    public SceneObject _driver = null!;
    public SceneObject? _thiefVanInterior;
    public SceneObject? _policeVanInterior;

    private MenuFigure[] seated = [];
    private MenuFigure[] returning = [];
    private MenuFigure driver = null!;
    private bool _policeDriver;

    public void ShowThief(MatchPersona persona, int index, bool you)
    {
        // An index outside the array, such as the -1 of a persona without a seat, gives null and
        // is ignored.
        if (seated.ElementAtOrDefault(index) is { } figure)
            DressThief(figure, persona, you, eor: false, won: false);
    }

    public void ShowEORThief(GamePlayer player, int index, bool you)
    {
        if (returning.ElementAtOrDefault(index) is { } figure)
            DressThief(figure, player.persona, you, eor: true, won: player.endState == GamePlayerEndState.Escaped);
    }

    public void ResetThieves() => Array.ForEach(seated, Dismiss);

    public void ResetDriver()
    {
        _policeDriver = false;
        DressDriver();
    }

    public void ShowEOR(bool show)
    {
        // With no players there is no result to show, so the call falls through to the clearing
        // below, which also brings back the thieves' interior.
        if (show && GamePlayer.players.Count > 0)
        {
            ShowEORThieves();
            return;
        }
        PrepareVanInterior(forThieves: true);
        Array.ForEach(returning, Dismiss);
    }

    /// <summary>The getaway van brings home the thief who got away, and also one who has left early.</summary>
    private static bool comesHome =>
        GamePlayer.FindLocalPlayer() is { isThief: true } you && (you.didQuit || you.endState == GamePlayerEndState.Escaped);

    private static void Dismiss(MenuFigure figure)
    {
        figure.Undress();
        figure.root.Active = false;
    }

    /// <summary>Gives up after as many draws as there are masks.</summary>
    private static Constants.ThiefMask? DrawDriversMask()
    {
        // The seed is passed by reference, so a draw can move it on and the next one need not give
        // the same mask.
        int seed = Clock.Frame;
        for (int draws = Constants.ThiefMaskList.Count; draws > 0; draws--)
        {
            if (Constants.ChooseRandomMask(ref seed) is { botWearable: true } mask)
                return mask;
        }
        return null;
    }

    private void FindFigures()
    {
        seated = [.. _thieves.Select(root => new MenuFigure(root))];
        returning = [.. _endOfRoundThieves.Select(root => new MenuFigure(root))];
        driver = new MenuFigure(_driver);
        ResetThieves();
    }

    private void OnPersonaAdded(MatchPersona persona, int seatingIndex)
    {
        // The seating plan announces the sniper as well, but he has no seat to fill.
        if (persona.role == GameRole.Thief)
            ShowThief(persona, seatingIndex, persona.isLocalHuman);
    }

    private void OnPersonaRemoved(int seat)
    {
        if (seated.ElementAtOrDefault(seat) is { } figure)
            Dismiss(figure);
    }

    /// <summary>
    /// Members seated earlier are not announced again after ResetThieves has emptied the van, so
    /// they are read back from the plan. Without a plan nobody is shown.
    /// </summary>
    private void RefreshPartySeating()
    {
        foreach ((MatchPersona member, int seat) in _seating?.SeatedPartyMembers() ?? [])
            OnPersonaAdded(member, seat);
    }

    private void DressThief(MenuFigure figure, MatchPersona persona, bool you, bool eor, bool won) =>
        StartRoutine(
            figure.Dress(Constants.FindMask(persona.maskID), Suit.ColourOf(persona.suitColour), () => DoShowThief(figure, you, eor, won))
        );

    private void DoShowThief(MenuFigure figure, bool you, bool eor, bool won)
    {
        figure.root.Active = true;
        figure.animator.SetBool(YouParam, you);
        // Mates ride from the start. The player's own lobby figure takes the van's present state,
        // so one dressed after SetVanDriving still matches the moving van.
        figure.animator.SetBool(VanDrivingParam, !you || eor || _vanAnimator.GetBool(VanDrivingParam));
        figure.animator.SetBool(EORParam, eor);
        figure.animator.SetBool(WonParam, won);
        if (!eor)
            ThrowBag(figure);
    }

    private void DressDriver() =>
        StartRoutine(driver.Dress(_policeDriver ? Constants.FindMask(PoliceDriverMaskID) : DrawDriversMask(), Constants.Thief.suitColour));

    private void PrepareVanInterior(bool forThieves)
    {
        _thiefVanInterior.Live()?.Active = forThieves;
        _floorDebris.Live()?.Active = forThieves;
        _policeVanInterior.Live()?.Active = !forThieves;
    }

    /// <summary>
    /// Whoever comes home rides with those who got away; everybody else sees the police van with those who did not. A thief whose fate is
    /// not known is in neither.
    /// </summary>
    private void ShowEORThieves()
    {
        bool forThieves = comesHome;
        PrepareVanInterior(forThieves);
        // Must be set before DressDriver, which reads it to choose between the police mask and a
        // drawn one.
        _policeDriver = !forThieves;
        DressDriver();

        List<GamePlayer> roster = GamePlayer.players;
        int first = GamePlayer.FindLocalPlayerIndex();
        // The roster is turned to begin at the local player, and only then are the thieves
        // numbered. With first = 2 among five players the order is 2, 3, 4, 0, 1.
        foreach ((int met, GamePlayer thief) in roster.Skip(first).Concat(roster.Take(first)).Where(seat => seat.isThief).Index())
        {
            const int Seats = GameController.kNominalThiefCount;
            // Thieves who are left out still count in met, so a seat does not depend on the fate
            // of the others. With four seats, met 0, 1, 2, 3 gives seats 1, 0, 3, 2; adding Seats
            // keeps the remainder from going negative.
            if (thief.isYou || (!thief.isFateUnknown && forThieves == (thief.endState == GamePlayerEndState.Escaped)))
                ShowEORThief(thief, (SeatingPlan.LocalPlayerSeat - met + Seats) % Seats, thief.isYou);
        }
    }
}
