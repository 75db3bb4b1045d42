using System.Net.NetworkInformation;

namespace Stage;

/// <summary>How the device reaches the network.</summary>
public enum Reachability
{
    None,
    Carrier,
    Other,
}

/// <summary>Whether it is worth trying to connect.</summary>
public static class Internet
{
    private const long RecheckMilliseconds = 2000;

    private static long checkedAt = -RecheckMilliseconds;
    private static bool available;

    /// <summary>Overrules the system, as for a server on this machine, which can be reached without any network.</summary>
    public static Reachability? Assumed { get; set; }

    public static Reachability Reachability => Assumed ?? (IsAvailable() ? Reachability.Other : Reachability.None);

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
