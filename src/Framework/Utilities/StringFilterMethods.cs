namespace Heist;

/// <summary>Search terms: blanks mean "and", slashes "or", a leading minus "not". Case does not count.</summary>
public static class StringFilterMethods
{
    public static bool MatchesFilter(string filter, params IEnumerable<string> textsThatMustMatch)
    {
        string[] texts = [.. textsThatMustMatch.Select(text => text.ToLowerInvariant())];
        return filter.ToLowerInvariant().Split(' ').All(term => term.Split('/').Any(alternative => Holds(alternative, texts)));
    }

    private static bool Holds(string alternative, string[] texts)
    {
        bool negated = alternative.StartsWith('-');
        string wanted = negated ? alternative[1..] : alternative;
        return texts.Any(text => text.Contains(wanted, StringComparison.Ordinal)) != negated;
    }
}
