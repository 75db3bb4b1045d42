namespace Heist;

public sealed partial class PlayerProfile
{
    internal const string CODE_ACCEPTED = "CODE-OK";

    private bool redeemingPromoCode;

    /// <summary>The reward of a good code arrives in <see cref="PromoCodeMessages"/>.</summary>
    public void RedeemPromoCode(string code, Action<string?>? callback)
    {
        Ask("promocodes redeem", IfRefused.Answered, json => json.Name("code").Value(code), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            if (string.IsNullOrEmpty(error))
                error = GetErrorCode(recv, showPopup: false) is not CODE_ACCEPTED and var refusal ? refusal : null;
            MetaAnalytics.OnRedeemPromoCode(code, error);
            if (IsHeard(callback, error))
                callback(error);
        }
    }

    /// <summary>How the last redemption went that the hub has not yet shown; empty when there is none.</summary>
    public string GetDeepLinkStatus() => Preferences.GetText(DeepLinkStatusKey, "");

    /// <summary>Redeems the code of the link that opened the game.</summary>
    private void CheckDeepLink()
    {
        if (redeemingPromoCode || PromoCodeMessages.Count > 0 || MetaAnalytics.DeepLinkHandler.GetPromoData() is not { } promo)
            return;
        redeemingPromoCode = true;
        RedeemPromoCode(promo.code, error => RefreshTransactionQueue(() => Conclude(error)));

        void Conclude(string? error)
        {
            // A code that the server never judged is kept for the next start.
            if (error == "ERR_UNKNOWN")
                return;
            redeemingPromoCode = false;
            if (string.IsNullOrEmpty(error) && PromoCodeMessages.Count == 0)
                error = "CODE-INVALID";
            SetDeepLinkStatus(error ?? CODE_ACCEPTED);
        }
    }
}
