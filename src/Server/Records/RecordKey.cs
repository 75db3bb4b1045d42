namespace Server;

/// <summary>Names a record.</summary>
public readonly record struct RecordKey(string Model, string Uid)
{
    private const int LongestName = 64;

    /// <summary>Both parts come from clients and go into the log, so nothing but lower-case letters and digits will do.</summary>
    public bool IsWellFormed => IsName(Model) && IsName(Uid);

    public static RecordKey User(string uid) => new(Models.User, uid);

    public static RecordKey Clan(string id) => new(Models.Clan, id);

    private static bool IsName(string text) =>
        text.Length is > 0 and <= LongestName && text.All(c => char.IsAsciiLetterLower(c) || char.IsAsciiDigit(c));
}
