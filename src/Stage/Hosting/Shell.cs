namespace Stage;

/// <summary>The desktop around the game.</summary>
public static class Shell
{
    static Shell() => World.ShuttingDown += () => Unopened = null;

    /// <summary>No program here opens this address.</summary>
    public static event Action<Uri>? Unopened;

    public static string Clipboard
    {
        get => World.Host.Clipboard;
        set => World.Host.Clipboard = value;
    }

    /// <summary>Addresses come from tables and servers, and a desktop would open files and start programs for them: only the web's are taken.</summary>
    /// <returns>Whether it was taken.</returns>
    public static bool Open(string? address)
    {
        string resolved = Internet.Resolve(address ?? "");
        if (!Internet.IsWebAddress(resolved))
        {
            Log.Warning($"Refused to open \"{address}\": it is no web address");
            return false;
        }
        var uri = new Uri(resolved);
        Log.Info($"Opening {uri.GetLeftPart(UriPartial.Path)}");
        World.Host.OpenAddress(uri, () => Unopened?.Invoke(uri));
        return true;
    }
}
