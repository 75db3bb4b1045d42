namespace Vq8;

/// <summary>The bundles that a host has, each with the MD5 of its file. It travels as a bundle itself.</summary>
public sealed class AssetBundleManifest
{
    public const string FILE_NAME = "manifest.json";

    public static readonly string ZeroHash = new('0', 32);

    public Dictionary<string, string> bundles = [];

    /// <summary>The zero hash for a bundle that is not listed, or not with a hash.</summary>
    public string GetAssetBundleHash(string fileName) =>
        bundles.GetValueOrDefault(fileName) is { Length: 32 } hash && hash.All(char.IsAsciiHexDigitLower) ? hash : ZeroHash;
}
