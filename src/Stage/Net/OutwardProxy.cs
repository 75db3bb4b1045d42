using System.Net;

namespace Stage;

/// <summary>The system's proxy, but not for this machine, which it could not reach.</summary>
public sealed class OutwardProxy(IWebProxy system) : IWebProxy
{
    public ICredentials? Credentials { get; set; } = system.Credentials;

    public Uri? GetProxy(Uri destination) => system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}
