namespace Server;

/// <summary>The kinds of record.</summary>
public static class Models
{
    public const string User = Vq8.Dataset.USER_MODEL;
    public const string Clan = "clan";
    public const string Party = "party";
    public const string Tuning = "tuning";
    public const string Channel = "wtchannel";

    /// <summary>The server's own; no client mirrors one.</summary>
    public const string Session = "session";

    /// <summary>What the server notes about itself; no client mirrors one.</summary>
    public const string House = "house";
}
