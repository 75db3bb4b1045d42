namespace Server;

/// <summary>
/// The contests of one kind that a player has taken part in. Each is over for him once, when he shows up after its end: a clock that was
/// wrong in between neither loses one nor ends it again.
/// </summary>
internal readonly struct Entries(Record player, string note)
{
    private const char Over = '!';

    /// <summary>Of weeks, a year's. They are kept to know those that are over.</summary>
    private const int Kept = 52;

    private string[] Lines => player.GetNote(note).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    public void Add(string contest)
    {
        if (!Lines.Any(line => line.TrimStart(Over) == contest))
            player.SetNote(note, string.Join('\n', Lines.Append(contest).TakeLast(Kept)));
    }

    public string[] TakeEnded(Func<string, bool> hasEnded)
    {
        string[] ended = [.. Lines.Where(line => line[0] != Over && hasEnded(line))];
        if (ended.Length > 0)
            player.SetNote(note, string.Join('\n', Lines.Select(line => ended.Contains(line) ? Over + line : line)));
        return ended;
    }
}
