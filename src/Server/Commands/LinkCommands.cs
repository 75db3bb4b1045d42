namespace Server;

/// <summary>The requests of the link itself.</summary>
internal static class LinkCommands
{
    public const string Session = "vq8session";
    public const string New = "vq8new";
    public const string Sync = "vq8sync";
    public const string Close = "vq8close";
    public const string Log = "vq8log";

    /// <summary>Taking the client's values and sending the news is done for every command; these want nothing more.</summary>
    [Command(New)]
    [Command(Sync)]
    [Command(Sync, Models.Clan)]
    [Command(Sync, Models.Party)]
    [Command(Sync, Models.Tuning)]
    [Command("vq8ip", model: null)]
    [Command("register push token", model: null)]
    private static void Acknowledge(Call call) { }
}
