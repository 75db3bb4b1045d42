using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>What every program and every test project does first, so that no machine's language or network makes a difference.</summary>
file static class Begin
{
    [ModuleInitializer]
    public static void Anywhere()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        HttpClient.DefaultProxy = new OutwardProxy(HttpClient.DefaultProxy);
    }
}
