using System.Net;

namespace Server.Host;

/// <summary>The households that lines are open to, and how many.</summary>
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

    /// <summary>False when it has as many lines as it may.</summary>
    public bool Admit(string household)
    {
        lock (lines)
        {
            int open = lines.GetValueOrDefault(household);
            if (open >= Limits.LinesPerAddress)
                return false;
            lines[household] = open + 1;
            return true;
        }
    }

    public void Forget(string household)
    {
        lock (lines)
        {
            if (--lines[household] == 0)
                lines.Remove(household);
        }
    }
}
