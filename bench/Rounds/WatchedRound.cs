/*
 * Plays a round by stepping the world until the rehearsal is over, and gathers figures about its
 * thieves on the way. Play calls Watch for each thief after each step in which the round is in
 * play; Watch compares him with the Note kept from the step before. Result is filled in only at
 * the end, and HurtEscapes depends on it.
 */
using Heist;
using Server;

namespace Bench;

/// <summary>Plays one round to its end and notes what a spectator would.</summary>
internal sealed class WatchedRound
{
    private const float Patience = 300;
    private const float StepAside = 1.5f;

    private readonly Dictionary<Thief, Note> notes = [];

    public required RoundOrder Order { get; init; }

    public RoundResult Result { get; private set; } = null!;

    public int Taunts { get; private set; }

    public int Dodges { get; private set; }

    /// <summary>Close calls: thieves who got away with a wound.</summary>
    public int HurtEscapes => Result.Seats.Count(seat => seat.endState == GamePlayerEndState.Escaped && seat.endHealth < seat.maxHealth);

    /// <summary>Those that anybody has used.</summary>
    public HashSet<int> Covers { get; } = [];

    /// <summary>Seconds that a thief out of cover has stayed on one spot.</summary>
    public float LongestStand { get; private set; }

    public static WatchedRound Play(RoundOrder order)
    {
        var round = new WatchedRound { Order = order };
        Rehearsal.Start(order);
        // The limit is in the game's own time, not real time, so a slow machine does not bring it
        // nearer.
        for (double end = Clock.ExactTime + Patience; Rehearsal.Current != null; World.Step())
        {
            if (Clock.ExactTime > end)
                throw new TimeoutException($"This round did not end: {order}");
            if (GameController.instance.Live()?.state == GameState.Play)
                Thief.thieves.ForEach(round.Watch);
        }

        round.Result = Rehearsal.LastResult!;
        // The finished round is kept for the tables, and without this it would hold on to its
        // thieves too.
        round.notes.Clear();
        return round;
    }

    private void Watch(Thief thief)
    {
        if (!thief.inGame)
            return;

        // For a thief not seen before, the note is all zeros and false, so a taunt already under
        // way counts as one.
        bool known = notes.TryGetValue(thief, out Note last);
        Taunts += thief.isTaunting && !last.Taunting ? 1 : 0;
        Dodges += thief.isInDodgeAnim && !last.Dodging ? 1 : 0;
        if (thief.inCover)
            Covers.Add(thief.coverPoint!.coverID);
        // The distance is taken from where the stand began, not from the last step, so even a slow
        // walk ends it after 1.5. A thief who leaves cover at 10 s and shifts by only 1.2 until 14
        // s has stood for 4 s.
        if (!known || thief.inCover || Vector3.Distance(thief.position, last.Spot) > StepAside)
            last = last with { Spot = thief.position, Since = Clock.Time };
        LongestStand = MathF.Max(LongestStand, Clock.Time - last.Since);
        notes[thief] = last with { Taunting = thief.isTaunting, Dodging = thief.isInDodgeAnim };
    }

    private readonly record struct Note(Vector3 Spot, float Since, bool Taunting, bool Dodging);
}
