using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.NetworkInformation;

namespace Stage;

/// <summary>How the device reaches the network.</summary>
public enum Reachability
{
    None,
    Carrier,
    Other,
}

/// <summary>Whether it is worth trying to connect, and how addresses are reached.</summary>
public static class Internet
{
    private const long RecheckMilliseconds = 2000;

    private static long checkedAt = -RecheckMilliseconds;
    private static bool available;

    /// <summary>Overrules the system, as for a server on this machine, which can be reached without any network.</summary>
    public static Reachability? Assumed { get; set; }

    public static Reachability Reachability => Assumed ?? (IsAvailable() ? Reachability.Other : Reachability.None);

    /// <summary>Roots of addresses that stay the same from run to run, and the roots that stand for them today.</summary>
    public static ConcurrentDictionary<string, Func<string>> Aliases { get; } = [];

    /// <summary>For scripts: the seconds of the world's time that an address takes to answer.</summary>
    public static Func<string, float>? Lag { get; set; }

    public static bool IsWebAddress([NotNullWhen(true)] string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https";

    public static string Resolve(string address)
    {
        foreach ((string alias, Func<string> root) in Aliases)
        {
            if (address.StartsWith(alias + "/", StringComparison.Ordinal))
                return root() + address[alias.Length..];
        }
        return address;
    }

    /// <summary>A client without a time limit of its own.</summary>
    public static HttpClient CreateClient(int mostRedirects) =>
        new(
            new SocketsHttpHandler
            {
                AllowAutoRedirect = mostRedirects > 0,
                MaxAutomaticRedirections = Math.Max(1, mostRedirects),
                AutomaticDecompression = DecompressionMethods.GZip,
            }
        )
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };

    // Listing the interfaces takes milliseconds, and screens ask every frame.
    private static bool IsAvailable()
    {
        if (Environment.TickCount64 - checkedAt >= RecheckMilliseconds)
        {
            checkedAt = Environment.TickCount64;
            available = NetworkInterface.GetIsNetworkAvailable();
        }
        return available;
    }
}
