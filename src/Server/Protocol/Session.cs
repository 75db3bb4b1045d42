using System.Security.Cryptography;

namespace Server;

/// <summary>One run of a client, over any number of connections. Whoever knows its id can continue it, so only a digest is stored.</summary>
internal sealed class Session
{
    private const int DeviceHashLength = 7;

    /// <summary>An id that the client brings is kept, also one the server has forgotten: repeated requests are known by it.</summary>
    public Session(JsonObject facts)
    {
        string brought = facts["sid"].AsText();
        Id = brought.Length is > 0 and <= Limits.SessionIdLength ? brought : "s-" + RandomNumberGenerator.GetHexString(32, lowercase: true);
        Key = new RecordKey(Models.Session, Tokens.Digest(Id));
        ClientVersion = facts["ver"].AsText();
        DeviceHash = string.Concat(facts["devhash"].AsText().Take(DeviceHashLength));
    }

    public string Id { get; }

    public RecordKey Key { get; }

    public string ClientVersion { get; }

    public string DeviceHash { get; }
}
