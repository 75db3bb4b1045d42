/*
 * Brings the personas of the seating plan onto the cards of the van. FollowSeating subscribes to
 * the plan when the screen is invoked, and LeaveSeating undoes it on dismissal. An arrival starts
 * a coroutine that holds the card back until hints and the player's own card have had their turn,
 * using _hintsCleared, _showedMe and the departures counters. A removal hides the card at once and
 * makes arrivals still pending for that seat void.
 */
namespace FE;

public sealed partial class MMVan
{
    /// <summary>By seat, for a thief: his own seat has the first card.</summary>
    private static readonly int[] ThiefCardOfSeat = [3, 0, 2, 1];

    public MMVanCard sniperCard = null!;
    public MMVanCard[] thiefCards = [];
    public float _afterHintShowMeDelay = 0.5f;
    public float _delayAfterShowingMe = 0.5f;

    /// <summary>Rises whenever a card is taken away, so that an arrival still waiting for its turn does not bring it back.</summary>
    private readonly int[] departures = new int[GameController.kNominalThiefCount];
    private bool _showedMe;

    /// <summary>The card of a seat.</summary>
    public static int GetSeat(int index) => GetSeat(index, Matchmaking.matchRole);

    /// <summary>
    /// A thief sees seat 1 on card 0 and seat 0 on card 3, while for other viewers seat and card
    /// are the same. The unsigned comparison also lets a negative index through unchanged, and
    /// CardOf turns that into null.
    /// </summary>
    public static int GetSeat(int index, GameRole viewer) =>
        viewer == GameRole.Thief && (uint)index < ThiefCardOfSeat.Length ? ThiefCardOfSeat[index] : index;

    public static bool IsMe(in MatchPersona persona) => persona.publicID == PlayerProfile.instance.publicID;

    private void FollowSeating()
    {
        _showedMe = false;
        seating?.OnPersonaAdded += OnPersonaAdded;
        seating?.OnPersonaUpdated += OnPersonaUpdated;
        seating?.OnPersonaRemoved += OnPersonaRemoved;
    }

    private void LeaveSeating()
    {
        seating?.OnPersonaAdded -= OnPersonaAdded;
        seating?.OnPersonaUpdated -= OnPersonaUpdated;
        seating?.OnPersonaRemoved -= OnPersonaRemoved;
    }

    private void OnPersonaAdded(MatchPersona persona, int seatingIndex)
    {
        // Somebody else's arrival outside a party ends the hint, which also releases the arrivals
        // waiting on _hintsCleared.
        if (!IsMe(persona) && !isPartyMode)
        {
            progressText.Active = false;
            OnHintsDismissed();
        }
        StartRoutine(coOnPersonaAdded(persona, seatingIndex));
    }

    private void OnPersonaUpdated(MatchPersona persona, int seatingIndex)
    {
        if (isPartyMode && !persona.ai)
            CardOf(seatingIndex).Live()?.Setup(persona);
    }

    private void OnPersonaRemoved(int index)
    {
        if (CardOf(index).Live() is not { } card)
            return;
        departures[index]++;
        card.Hide();
    }

    private MMVanCard? CardOf(int seat) => thiefCards.ElementAtOrDefault(GetSeat(seat));

    /// <summary>The hint goes first, then the player's own card comes, and only then anybody else's.</summary>
    private IEnumerator coOnPersonaAdded(MatchPersona persona, int seat)
    {
        bool isMe = IsMe(persona);
        // Read before the first wait and compared after the last one: if it was 0 on arrival and a
        // removal made it 1, the card stays untouched.
        int departed = departures.ElementAtOrDefault(seat);
        yield return Wait.Until(() => _hintsCleared || isPartyMode);
        yield return isMe ? Wait.Seconds(_afterHintShowMeDelay) : Wait.Until(() => _showedMe);

        MMVanCard? card = persona.role == GameRole.Sniper ? sniperCard : CardOf(seat);
        if (card != null && departed == departures.ElementAtOrDefault(seat))
        {
            card.Setup(persona);
            yield return Wait.Until(() => card.Object.ActiveInWorld);
            card.Show();
        }
        if (!isMe)
            yield break;
        yield return Wait.Seconds(_delayAfterShowingMe);
        // Set even when the player's card was missing or taken away, or the others would wait
        // forever.
        _showedMe = true;
    }
}
