namespace CorvaneVantorSDK;

/// <summary>Addresses come from a backend, and a desktop would open files and start programs for them: only the web's are taken.</summary>
public static class WebAddress
{
    public static bool IsOnThisMachine(string? address) => Internet.IsWebAddress(address) && new Uri(address).IsLoopback;

    public static void Open(string? address)
    {
        if (Internet.IsWebAddress(address))
            Shell.Open(address);
        else
            Log.Warning($"Refused to open \"{address}\": it is no web address.");
    }
}
