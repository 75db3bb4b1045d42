namespace Bench;

/// <param name="Lines">All that the game has printed.</param>
internal sealed record TrialResult(Trial Trial, List<string> Lines, bool IsFine)
{
    public IEnumerable<string> After(string heading) =>
        Lines.Where(line => line.StartsWith(heading, StringComparison.Ordinal)).Select(line => line[heading.Length..]);
}
