using Heist;

namespace Server;

/// <summary>Whose turn it is on the way into play: the master calls the odd ones, beginning with the lock in the van.</summary>
internal enum RoomStage
{
    Van,
    Loading,
    Waiting,
    Intro,
    IntroOver,
    Play,
}

/// <summary>
/// How the people of a room get from the van into play: by turns, the master calls and everybody answers. A word out of turn reaches
/// nobody, so that all peers count the same ones, and whoever lets the others wait for too long has to go.
/// </summary>
internal sealed class RoundStart(long now)
{
    /// <summary>Seconds. He may have come only now, and wait for the others himself.</summary>
    public const int LeastForAnHeir = 20;

    /// <summary>Seconds that the others wait for one person, over all turns: he could otherwise be late with every word.</summary>
    private const int MostInAll = 80;

    // The level is loaded in the second turn.
    private static readonly (int Word, int Seconds)[] Turns =
    [
        (NetworkController.MAGIC_ROOM_LOCKING_CODE, 45),
        ((int)GameEvent.Wait, 60),
        ((int)GameEvent.Intro, 30),
        ((int)GameEvent.IntroOver, 30),
        ((int)GameEvent.Play, 30),
    ];

    private readonly HashSet<RoomGuest> answered = [];

    // Milliseconds, with the words that they have said.
    private readonly Dictionary<RoomGuest, long> late = [];
    private int turn;

    // Nobody waits for the master while he waits for those who are still to come.
    private long waitingSince = now + (long)(Constants.GameGlobals.waitPlayersTimeout * TimeSpan.MillisecondsPerSecond);

    public RoomStage Stage => (RoomStage)turn;

    public bool HasBegun => turn > 0;

    public bool IsOver => turn == Turns.Length;

    private bool IsMasters => turn % 2 == 0;

    /// <summary>False for a word out of turn. That it is his to say, and said to everybody, <see cref="RoomConduct"/> has seen to.</summary>
    /// <param name="guests">The master first.</param>
    public bool Hear(int word, RoomGuest speaker, List<RoomGuest> guests)
    {
        if (!Array.Exists(Turns, known => known.Word == word))
            return true;
        if (IsOver || word != Turns[turn].Word || !answered.Add(speaker))
            return false;

        // Nobody is late before somebody waits for him.
        long now = speaker.LastHeard;
        if (answered.Count == 1 && !IsMasters)
            waitingSince = now;
        late[speaker] = LateBy(speaker, now);
        GoOn(guests, now);
        return true;
    }

    public void Forget(RoomGuest gone, List<RoomGuest> guests, long now)
    {
        answered.Remove(gone);
        if (IsOver)
            return;

        // The heir needs a moment for what the master owed, but a row of silent ones must not each begin anew.
        if (IsMasters && guests.Count > 0 && guests.TrueForAll(guest => guest.Actor > gone.Actor))
        {
            waitingSince = Math.Max(waitingSince, now - (Turns[turn].Seconds - LeastForAnHeir) * TimeSpan.MillisecondsPerSecond);
            late[guests[0]] = late.GetValueOrDefault(guests[0]) - Math.Max(0, now - waitingSince);
        }
        GoOn(guests, now);
    }

    public bool IsHeldUpBy(RoomGuest guest, List<RoomGuest> guests, long now) =>
        !IsOver
        && (
            now - waitingSince > Turns[turn].Seconds * TimeSpan.MillisecondsPerSecond
            || LateBy(guest, now) > MostInAll * TimeSpan.MillisecondsPerSecond
        )
        && (guests.Count > 1 || !IsMasters)
        && IsAwaited(guest, guests);

    /// <summary>Time in which the server itself stood still.</summary>
    public void Excuse(long lost) => waitingSince += lost;

    private bool IsAwaited(RoomGuest guest, List<RoomGuest> guests) =>
        IsMasters ? guest == guests[0] : answered.Count > 0 && !answered.Contains(guest);

    private long LateBy(RoomGuest guest, long now) => late.GetValueOrDefault(guest) + Math.Max(0, now - waitingSince);

    private void GoOn(List<RoomGuest> guests, long now)
    {
        if (answered.Count == 0 || (!IsMasters && answered.Count < guests.Count))
            return;
        answered.Clear();
        turn++;
        waitingSince = now;
    }
}
