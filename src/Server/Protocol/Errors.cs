namespace Server;

/// <summary>The codes of a refusal. Each needs an entry in the text volume "error_codes_text".</summary>
public static class Errors
{
    /// <summary>An unknown command, or a fault of the server.</summary>
    public const string Unknown = "ERR_UNKNOWN";

    public const string Param = "ERR_PARAM";
    public const string Token = "ERR_TOKEN";
    public const string Limit = "ERR_LIMIT";
    public const string Disabled = "ERR_DISABLED";
    public const string DeviceLimit = "ERR_DEVICELIMIT";
    public const string Funds = "ERR_FUNDS";
    public const string NotOwned = "ERR_NOT_OWNED";
    public const string NotReady = "ERR_NOT_READY";
    public const string Over = "ERR_OVER";
    public const string Locked = "ERR_LOCKED";
    public const string InvalidName = "INVALID_NAME";
    public const string Disbanded = "disbanded";
}
