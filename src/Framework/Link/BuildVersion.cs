namespace Heist;

/// <summary>What a build is made with: ids, versions and hosts.</summary>
public static class BuildVersion
{
    public const string gameId = "qwxc";
    public const string version = "40964";
    public const string gameVersion = "1.0." + version;
    public const string stream = "live";
    public const string environment = "production";
    public const string GameEnv = "live";
    public const string campaignGameName = "moonlit-vault";
    public const int TOU_VERSION = 1;
    public const bool useObb = false;

    /// <summary>Goes into the request hash, by which the server knows a repeated request. Never logged or shown.</summary>
    public static readonly string requestSalt = Setting("HEIST_REQUEST_SALT", "heist-local-build");

    /// <summary>The host of the game server, for a client that was given neither a server of its own nor an address.</summary>
    public static readonly string ServerAddress = Setting("HEIST_SERVER_HOST", "localhost");

    public static readonly string CDN_URL = Setting("HEIST_CONTENT_URL", "https://localhost");

    /// <summary>Who this game is to the advert mediation.</summary>
    public static readonly string adsApplicationKey = Setting("HEIST_ADS_KEY", "0de5c70b");

    /// <summary>Who this game is to the engagement backend's two deployments. Never logged or shown.</summary>
    public static readonly string campaignKeyTest = Setting("HEIST_CAMPAIGN_KEY_TEST", "moonlit-vault-test");
    public static readonly string campaignKeyProduction = Setting("HEIST_CAMPAIGN_KEY", "moonlit-vault-live");

    /// <summary>Where those deployments are; empty for the backend that goes with the game's server.</summary>
    public static readonly string campaignUrlTest = Setting("HEIST_CAMPAIGN_URL_TEST", "").TrimEnd('/');
    public static readonly string campaignUrlProduction = Setting("HEIST_CAMPAIGN_URL", "").TrimEnd('/');

    /// <summary>Adverts are only pretended, and nothing is shown.</summary>
    public static readonly bool simulatedAds = Setting("HEIST_ADS", "") == "simulated";

    public static string BUNDLE_ID => DeviceFacts.ApplicationId;

    public static string gameVersionMajorMinor => MajorMinorVersion(gameVersion);

    public static string GetCloudFrontPath(string partialPath) => $"{CDN_URL}/{partialPath}";

    /// <summary>The name under which this game keeps an entry on the device.</summary>
    public static string GetStreamUniqueKey(string key) => gameId + ":" + key;

    public static string MajorMinorVersion(string version) => string.Join('.', version.Split('.').Take(2));

    /// <summary>-1, 0 or 1. Parts that only one of the two has are not compared; a part that is no number counts as 0.</summary>
    public static int CompareVersions(string ver1, string ver2, bool majorMinorOnly = false)
    {
        string[] first = ver1.Split('.');
        string[] second = ver2.Split('.');
        int parts = majorMinorOnly ? 2 : Math.Max(2, Math.Min(first.Length, second.Length));
        for (int i = 0; i < parts; i++)
        {
            int order = PartOf(first, i).CompareTo(PartOf(second, i));
            if (order != 0)
                return order;
        }
        return 0;
    }

    private static int PartOf(string[] parts, int index) =>
        int.TryParse(parts.ElementAtOrDefault(index), CultureInfo.InvariantCulture, out int part) ? part : 0;

    private static string Setting(string variable, string builtIn) => Environment.GetEnvironmentVariable(variable) ?? builtIn;
}
