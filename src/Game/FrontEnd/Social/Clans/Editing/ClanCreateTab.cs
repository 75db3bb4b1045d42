/*
 * Checks the name and the funds, sends the new clan's data to the server and follows up on the
 * answer. OnCreateClicked goes to AttemptCreate directly or by way of the currency store.
 * OnAnswered then either explains the refusal or loads the new clan through GetClan, whose
 * callback, SuccesfullyCreatedClan, leads to the clan screen. Name, tag, region and badge come
 * from the fields of the base tab.
 */
using FE;

namespace Heist;

/// <summary>Founds a clan, at a price.</summary>
public sealed class ClanCreateTab : ClanEditingTab
{
    public Label createCostLabel = null!;

    private static Constants.PaymentModel Currency => Constants.GameGlobals.clanCreateCurrency;

    /// <summary>
    /// Any currency other than Gold is measured against the player's cash.
    /// </summary>
    private static bool CanPay =>
        (Currency == Constants.PaymentModel.Gold ? Profile.gold : Profile.cash) >= Constants.GameGlobals.clanCreateCost;

    public void ShowPrice() => createCostLabel.Text = PriceTags.Of(Currency, Constants.GameGlobals.clanCreateCost);

    public void InitDisplay() => ConfigureBadges();

    public void OnCreateClicked()
    {
        if (nameInput.Text == "")
            ClanDialogs.Tell(TextHelper.GetStoreText("CLAN_ERROR_CREATE_TITLE"), TextHelper.GetErrorText("INVALID_NAME"));
        else if (CanPay)
            AttemptCreate();
        else
            Core.instance.FetchMoney(Currency, OnReturnFromCurrencyStore);
    }

    public void OnReturnFromCurrencyStore()
    {
        // The visit to the store may have bought too little or nothing, and the tab may be gone by
        // now, so both are checked again.
        if (IsAlive && CanPay)
            AttemptCreate();
    }

    public void AttemptCreate()
    {
        // Without a ticket nothing is sent; the ticket is handed back in OnAnswered.
        if (Core.instance.BeginOrder() is not { } ticket)
            return;
        // Stays false while the new clan is being fetched, and SuccesfullyCreatedClan sets it
        // again.
        Profile.clanLoaded = false;
        Profile.userData!.Send("create clan", IfRefused.Answered, WriteCharter, (error, reply) => OnAnswered(ticket, error, reply));
    }

    public void SuccesfullyCreatedClan(string? error)
    {
        Debug.Log("success, moving to inspect screen");
        ClanDialogs.EndWait();
        Profile.clanLoaded = true;

        // One who has walked away from a silent server stays where he is.
        if (IsAlive && IsRunning)
            ClanDialogs.RequestClans();
    }

    private void WriteCharter(Json json)
    {
        // Typed text is written escaped, so that quotes in a name cannot break the JSON.
        json.Name("clanName").EscapedValue(nameInput.Text).Name("clanTag").EscapedValue(tagInput.Text);
        json.Name("clanDescription").EscapedValue(descriptionInput.Text);
        json.Name("minLevel").Value(minLevel).Name("private").Value(isPrivate).Name("region").Value(RegionKey);
        // The indices stand in the order motif, pattern, colour, and must have been set before
        // sending.
        json.Name("motif").Value(badgeIndices![0]).Name("pattern").Value(badgeIndices[1]).Name("colour").Value(badgeIndices[2]);
    }

    private void OnAnswered(int ticket, string? error, Dictionary<string, ParseNode> reply)
    {
        // Comes before the branches, so the order ends whether the answer is good or bad.
        Core.EndOrder(ticket);
        // The popup is suppressed because the refusal is shown below, under the title for a failed
        // creation.
        string code = Profile.GetErrorCode(reply, showPopup: false);
        if (!string.IsNullOrEmpty(error) || code != "")
        {
            ClanDialogs.EndWait();
            // A failed request gets the general text; a code from the server gets its own. The
            // code goes along to Refuse, which sends a player already accepted elsewhere back to
            // the hub.
            string message = string.IsNullOrEmpty(error) ? TextHelper.GetErrorText(code) : TextHelper.GetStoreText("CLAN_ERROR_CREATE");
            ClanDialogs.Refuse(TextHelper.GetStoreText("CLAN_ERROR_CREATE_TITLE"), message, code);
        }
        else if (reply.TryGetValue("clanID", out ParseNode id))
        {
            Debug.Log("Crated clan, getting DSET" + id.Text);
            // The waiting dialog stays up here, until the clan's data has come.
            Profile.StartJoiningClan();
            Profile.GetClan(id.Text, SuccesfullyCreatedClan);
            MetaAnalytics.OnCreateClan(id.Text);
        }
        else
        {
            ClanDialogs.EndWait();
        }
    }
}
