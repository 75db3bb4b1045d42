namespace Stage;

/// <summary>The desktop around the game.</summary>
public static class Shell
{
    public static string Clipboard
    {
        get => World.Host.Clipboard;
        set => World.Host.Clipboard = value;
    }

    /// <summary>Opens a web or mail address. Addresses come from tables and servers, so any other kind is refused.</summary>
    public static bool Open(string? address)
    {
        if (
            !Uri.TryCreate(Internet.Resolve(address ?? ""), UriKind.Absolute, out Uri? uri)
            || uri.Scheme is not ("http" or "https" or "mailto")
        )
        {
            Log.Warning($"Refused to open \"{address}\"");
            return false;
        }
        Log.Info($"Opening {uri.GetLeftPart(UriPartial.Path)}");
        World.Host.OpenAddress(uri);
        return true;
    }

    public static bool ComposeMail(string to, string subject, string body) =>
        Open($"mailto:{EscapeRecipient(to)}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");

    /// <summary>So that a recipient can add neither a header nor a second recipient.</summary>
    public static string EscapeRecipient(string to) => Uri.EscapeDataString(to).Replace("%40", "@");
}
