/*
 * Asks the server whether a rewarded video may be shown, and claims what a watched one has earned:
 * the main bonus, a sale or free gold. Each request goes through Ask, and its OnResult logs a
 * failure, reports a success to MetaAnalytics and answers the callback. The claims for the main
 * bonus and the sale are sent as Repeated, since the player has already watched the video and
 * takes the reward for done.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    public delegate void MainVideoAdBonusCallback(bool success, string rewardType, string rewardID, int rewardQuantity);

    public delegate void FreeGoldCallback(string? err, int amount);

    /// <summary>For this player a rewarded video counts as watched, and no interstitial is shown.</summary>
    public bool NoMoreAds() => HavePlayerTag(NoMoreAdsTag);

    /// <summary>Asks whether the server will pay for a video at this placement.</summary>
    public void RequestShowRewardedAd(string context, Action<bool> cb)
    {
        // Without a live connection the answer is no at once and nothing is sent, so the caller is
        // not left waiting for a reply.
        if (_userData.messenger.Live() is not { connected: true })
        {
            cb(false);
            return;
        }
        Ask("request rewarded ad", IfRefused.Unnoticed, json => json.Name("context").Value(context), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            LogIfFailed(error);
            cb(error == null && recv.Int("result") != 0);
        }
    }

    public void ClaimMainVideoAdBonus(MainVideoAdBonusCallback? cb)
    {
        Ask("claim main video ad bonus", IfRefused.Repeated, null, OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            LogIfFailed(error);
            // Both tests must pass: the command went through, and the code in the reply is OK. The
            // popup is held back because TellOfRefusal speaks to the player below.
            bool success = string.IsNullOrEmpty(error) && GetErrorCode(recv, showPopup: false) == "OK";
            string type = recv.Text("bonusType");
            string id = recv.Text("bonusID");
            int quantity = recv.Int("bonusQuantity");
            if (success)
                MetaAnalytics.OnClaimVideoAdReward(recv.Text("bonusAdID"), type, id, quantity);
            // Runs on failure too, with whatever the reply held, so a listener must check success
            // before he shows a reward. The player hears of a refusal only after the callback has
            // finished.
            cb?.Invoke(success, type, id, quantity);
            TellOfRefusal(error);
        }
    }

    /// <summary>Claims a sale for a video that was watched. The sale itself arrives in <see cref="sales"/>.</summary>
    public void RequestBagsNGunsSale(Action? cb)
    {
        Ask("request bags n guns sale", IfRefused.Repeated, null, OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            if (!LogIfFailed(error))
                ReportSale(recv);
            // Called whether or not the sale was granted; a listener has to look at the sales
            // themselves to find out.
            cb?.Invoke();
            TellOfRefusal(error);
        }
    }

    public void TryForFreeGold(string tag, FreeGoldCallback cb) => RequestFreeGold(tag, cb);

    public void RequestFreeGold(string tag, FreeGoldCallback cb)
    {
        Ask("request free gold", IfRefused.Answered, json => json.Name("tag").Value(tag), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            if (!LogIfFailed(error))
                cb(null, ReadFreeGold(recv));
            else
                cb(error, 0);
        }
    }

    /// <summary>
    /// Checks the reply only for the report. Without an amount there is nothing to report; a
    /// missing duration is logged, but the sale is reported all the same.
    /// </summary>
    private static void ReportSale(Dictionary<string, ParseNode> recv)
    {
        string type = recv.Text("adBonusType");
        if (type != "sale_bng")
        {
            Debug.LogErrorf("Unexpected bonus type '{0}'", type);
        }
        else if (!recv.ContainsKey("saleAmount"))
        {
            Debug.LogError("saleAmount is undefined");
        }
        else
        {
            if (!recv.ContainsKey("saleDuration"))
                Debug.LogError("saleDuration is undefined");
            MetaAnalytics.OnClaimSaleBonus(type, recv.Int("saleAmount"), recv.Int("saleDuration"));
        }
    }

    /// <summary>
    /// Returns the gold granted, or 0 when there is none. Type "gold" with fg 5 is reported and
    /// gives 5; an empty type gives 0 silently, as an ordinary answer; any other type is logged and
    /// gives 0. The caller passes that 0 on with a null error.
    /// </summary>
    private static int ReadFreeGold(Dictionary<string, ParseNode> recv)
    {
        string type = recv.Text("adBonusType");
        if (type is not ("" or "gold"))
            Debug.LogErrorf("Unexpected bonus type '{0}'", type);
        if (type != "gold" || !recv.ContainsKey("fg"))
            return 0;
        MetaAnalytics.OnClaimAdvertisingGoldBonus(recv.Int("fg"));
        return recv.Int("fg");
    }
}
