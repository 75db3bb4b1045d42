namespace Vq8;

/// <summary>Tells by a short signature whether the server has published other tuning data.</summary>
public sealed class TuningHelper(Dataset tuningData)
{
    private readonly Dataset dset = tuningData;
    private long lastPublishTimestamp;
    private string lastHash = "";

    private DataSection? Section => dset.ready ? dset.GetSection("tuning") : null;

    public long GetPublishTimestamp()
    {
        Section?.Get("ts", out lastPublishTimestamp, 0);
        return lastPublishTimestamp;
    }

    public string GetHash()
    {
        Section?.Get("hash", out lastHash, "");
        return lastHash;
    }

    /// <summary>"0" while nothing has been published.</summary>
    public string GetSignature() => GetPublishTimestamp() == 0 ? "0" : $"{GetPublishTimestamp()}:{GetHash()}";
}
