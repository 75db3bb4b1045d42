using System.Net;
using System.Net.Sockets;

namespace Server;

/// <summary>Whom every limit "per address" counts as one.</summary>
public static class Household
{
    private const int NetworkBytes = 8;

    /// <summary>A home has 2^64 addresses of version 6, which share their first half.</summary>
    public static string Of(string address) =>
        !IPAddress.TryParse(address, out IPAddress? parsed) ? address
        : parsed.IsIPv4MappedToIPv6 ? $"{parsed.MapToIPv4()}"
        : parsed.AddressFamily == AddressFamily.InterNetworkV6 ? Convert.ToHexString(parsed.GetAddressBytes(), 0, NetworkBytes)
        : address;
}
