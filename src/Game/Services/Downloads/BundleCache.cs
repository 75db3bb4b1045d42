namespace Vq8;

/// <summary>The bundles fetched so far, one file for each address. A file's version is its hash, so a damaged one is simply not found.</summary>
public static class BundleCache
{
    public static byte[]? Find(string address, string version)
    {
        try
        {
            return File.Exists(PathOf(address)) && File.ReadAllBytes(PathOf(address)) is var kept && Hashes.Md5(kept) == version
                ? kept
                : null;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            return null;
        }
    }

    public static void Keep(string address, byte[] bundle)
    {
        try
        {
            AtomicFile.Write(PathOf(address), bundle);
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Debug.LogWarning($"A bundle could not be kept: {e.Message}");
        }
    }

    // By the path alone: the same bundle from another port or mirror is the same bundle.
    private static string PathOf(string address) =>
        Path.Combine(
            Folders.Cache,
            "bundles",
            Hashes.Md5OfUtf8(address[Math.Max(0, address.LastIndexOf("AssetBundles/", StringComparison.Ordinal))..])
        );
}
