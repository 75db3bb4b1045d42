using System.Net;
using System.Net.Sockets;

namespace Server;

/// <summary>Whom every limit "per address" counts as one.</summary>
public static class Household
{
    private const int NetworkBytes = 7;

    /// <summary>Of version 6 a home may have 2^72 addresses, which share their first seven bytes.</summary>
    public static string Of(string address) =>
        !IPAddress.TryParse(address, out IPAddress? parsed) ? address
        : parsed.IsIPv4MappedToIPv6 ? $"{parsed.MapToIPv4()}"
        : parsed.AddressFamily == AddressFamily.InterNetworkV6 ? Convert.ToHexString(parsed.GetAddressBytes(), 0, NetworkBytes)
        : address;
}
