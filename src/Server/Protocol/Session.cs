using System.Security.Cryptography;

namespace Server;

/// <summary>One run of a client, over any number of connections. Whoever knows its secret can continue it; its id opens nothing.</summary>
internal sealed class Session
{
    private const int DeviceHashLength = 7;
    private const int SecretLength = 32;

    /// <summary>A secret that the client brings is kept, also one the server has forgotten: repeated requests are known by it.</summary>
    public Session(JsonObject facts)
    {
        string brought = facts["skey"].AsText();
        Secret = brought.Length == SecretLength ? brought : RandomNumberGenerator.GetHexString(SecretLength, lowercase: true);
        Key = KeyOf(Secret);
        EngineVersion = facts["morvu"].AsText();
        DeviceHash = string.Concat(facts["devhash"].AsText().Take(DeviceHashLength));
    }

    public string Id => "s-" + Key.Uid;

    /// <summary>Never stored and never logged.</summary>
    public string Secret { get; }

    public RecordKey Key { get; }

    public string EngineVersion { get; }

    public string DeviceHash { get; }

    public static RecordKey KeyOf(string secret) => new(Models.Session, Tokens.Digest(secret)[..SecretLength]);
}
