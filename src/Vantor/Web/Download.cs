namespace CorvaneVantorSDK;

/// <summary>Fetches a picture or a film from wherever a backend says, so only from the web and only up to a size.</summary>
internal static class Download
{
    private const int PATIENCE_SECONDS = 30;

    /// <summary>Null, with one error logged, when it fails.</summary>
    public static async Task<byte[]?> Bytes(string url, int limit)
    {
        if (!Internet.IsWebAddress(url))
            return Failed(url, "not an http or https address");
        if (!await Errands.Reaches(url, PATIENCE_SECONDS))
            return Failed(url, $"no data for {PATIENCE_SECONDS} seconds");

        using var fetch = new HttpFetch(url) { Limit = limit, Patience = TimeSpan.FromSeconds(PATIENCE_SECONDS) };
        return await Errands.Run(fetch.RunAsync) == FetchOutcome.Success ? fetch.Bytes : Failed(url, fetch.Error);
    }

    public static byte[]? Failed(string url, string why)
    {
        Log.Error($"Download of \"{url}\" failed: {why}");
        return null;
    }
}
