namespace Server;

/// <summary>
/// What the generated players are going to do for a person, and when; it lies in his record. What fell due while he was away is done,
/// once, when he is back.
/// </summary>
internal static class Agenda
{
    private const string Note = "agenda";
    private const int Minute = 60;
    private const int Hour = 60 * Minute;

    /// <summary>Does nothing when the same is booked already.</summary>
    /// <param name="subject">The id of the clan, party or player that it is about.</param>
    /// <param name="isRepeat">It has been done before, and need not come so soon again.</param>
    public static void Book(Record player, Doing doing, string subject, long now, bool isRepeat = false)
    {
        List<Entry> entries = Read(player);
        if (entries.Exists(entry => entry.Doing == doing && entry.Subject == subject))
            return;
        (int least, int most) = SecondsUntil(doing, isRepeat);
        long wait = Population.DiceFor($"{player.Key.Uid} {doing} {now}").Next(least, most + 1) * TimeSpan.MillisecondsPerSecond;
        Write(player, [.. entries, new Entry(now + wait, doing, subject)]);
    }

    public static List<Entry> TakeDue(Record player, long now)
    {
        ILookup<bool, Entry> entries = Read(player).ToLookup(IsDue);
        Write(player, entries[false]);
        return [.. entries[true]];

        bool IsDue(Entry entry) =>
            Vq8.Countdown.Left(entry.Due - now, SecondsUntil(entry.Doing, isRepeat: true).Most * TimeSpan.MillisecondsPerSecond) <= 0;
    }

    public static long NextDue(Record player) => Read(player).Select(entry => entry.Due).DefaultIfEmpty(long.MaxValue).Min();

    private static (int Least, int Most) SecondsUntil(Doing doing, bool isRepeat) =>
        (doing, isRepeat) switch
        {
            (Doing.AcceptApplication or Doing.AcceptFriend, _) => (5, 20),
            (Doing.JoinParty or Doing.Invite, _) => (3, 8),
            (Doing.OpenParty, false) => (4 * Minute, 6 * Minute),
            (Doing.OpenParty, true) => (30 * Minute, Hour),
            (Doing.StartParty, _) => (30, 40),
            (Doing.GiveUpParty, _) => (2 * Minute, 3 * Minute),
            (Doing.ShowPresence, false) => (0, 0),
            (Doing.ShowPresence, true) => (3 * Minute, 4 * Minute),
            (Doing.JoinClan, false) => (Minute, 3 * Minute),
            (Doing.JoinClan, true) => (2 * Hour, 20 * Hour),
            (Doing.Promote, _) => (20 * Hour, 40 * Hour),
            (Doing.SendGift, false) => (10 * Minute, 25 * Minute),
            (Doing.SendGift, true) => (24 * Hour, 60 * Hour),
            (Doing.AskToBeFriends, false) => (30 * Minute, Hour),
            _ => (24 * Hour, 96 * Hour),
        };

    private static List<Entry> Read(Record player) =>
        [
            .. player
                .GetNote(Note)
                .Split(';', StringSplitOptions.RemoveEmptyEntries)
                .Select(entry => entry.Split(' '))
                .Select(parts => new Entry(long.Parse(parts[0], CultureInfo.InvariantCulture), Enum.Parse<Doing>(parts[1]), parts[2])),
        ];

    private static void Write(Record player, IEnumerable<Entry> entries) =>
        player.SetNote(Note, string.Join(';', entries.Select(entry => $"{entry.Due} {entry.Doing} {entry.Subject}")));

    public sealed record Entry(long Due, Doing Doing, string Subject);
}
