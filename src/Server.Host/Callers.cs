using System.Net;

namespace Server.Host;

/// <summary>The network addresses that lines are open to, and how many.</summary>
internal sealed class Callers
{
    private readonly Dictionary<string, int> lines = [];

    /// <summary>A proxy on this machine names its caller last; what stands before that, the caller may have written himself.</summary>
    public static string AddressOf(HttpContext context)
    {
        IPAddress? address = context.Connection.RemoteIpAddress;
        string named = $"{context.Request.Headers["X-Forwarded-For"]}".Split(',')[^1].Trim();
        return address is not null && IPAddress.IsLoopback(address) && IPEndPoint.TryParse(named, out IPEndPoint? caller)
            ? $"{caller.Address}"
            : $"{address}";
    }

    /// <summary>False when the address has as many lines as it may.</summary>
    public bool Admit(string address)
    {
        lock (lines)
        {
            int open = lines.GetValueOrDefault(address);
            if (open >= Limits.LinesPerAddress)
                return false;
            lines[address] = open + 1;
            return true;
        }
    }

    public void Forget(string address)
    {
        lock (lines)
        {
            if (--lines[address] == 0)
                lines.Remove(address);
        }
    }
}
