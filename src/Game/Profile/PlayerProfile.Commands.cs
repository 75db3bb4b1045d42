namespace Heist;

public sealed partial class PlayerProfile
{
    public const string DeepLinkStatusKey = "deeplinkstatus";

    /// <summary>The members of a reply that name what was paid; entry n of each belongs together.</summary>
    public static readonly string[] CurrencySlots = ["currency", "currency1", "currency2"];
    public static readonly string[] CostSlots = ["cost", "cost1", "cost2"];

    /// <summary>Raised with the codes of those commands whose failure the player is shown.</summary>
    public event Action<string>? OnErrorCodeReceived;

    /// <summary>The reply's "errCode"; empty when it has none.</summary>
    public string GetErrorCode(Dictionary<string, ParseNode> reply, bool showPopup)
    {
        string code = reply.GetValueOrDefault("errCode").Text;
        if (showPopup && code is not ("" or "OK" or "CODE-OK"))
            OnErrorCodeReceived?.Invoke(code);
        return code;
    }

    public void SetDeepLinkStatus(string status)
    {
        MetaAnalytics.DeepLinkHandler.ResetPromoData();
        Preferences.SetText(DeepLinkStatusKey, status);
    }

    public void SwitchAccount(string userId, Action<bool> callback) =>
        GooglePlayServicesHelper.Instance!.SwitchProfile(userId, "", switched =>
        {
            if (switched)
                Ads.Service.activeService?.OnUserAccountSwitched();
            callback(switched);
        });

    /// <summary>Logs a command's error, and tells whether there was one.</summary>
    internal static bool LogIfFailed(string? error)
    {
        if (string.IsNullOrEmpty(error))
            return false;
        Debug.LogError(error);
        return true;
    }

    internal void TellOfRefusal(string? error)
    {
        if (!string.IsNullOrEmpty(error))
            OnErrorCodeReceived?.Invoke(error);
    }

    /// <summary>The handler of a change of equipment, which shows ahead of the server's answer. A refusal undoes it.</summary>
    private void OnEquipmentAnswered(string? error, Dictionary<string, ParseNode> reply)
    {
        if (!LogIfFailed(error))
        {
            MetaAnalytics.ResolveChallenges(reply);
            return;
        }
        LinkInventory();
        OnPlayerProfileChanged();
    }

    /// <summary>Queues a command on the player's record.</summary>
    private void Ask(
        string command,
        IfRefused refused,
        Dataset.FillParamsCallback? parameters = null,
        Commands.ReplyHandler? handler = null
    ) => _userData.Send(command, refused, parameters, handler);
}
