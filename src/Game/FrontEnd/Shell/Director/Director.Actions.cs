/*
 * Turns an action string into a web page, a popup or a change of front end state. GoTo and
 * ReactToHouseAd wrap the string in a payload for DoAction, which checks it and passes its parts
 * to Perform. Perform tries the popups first and then the states, with store shortcuts translated
 * on the way. A popup is reported to the analytics at once, a state only when CompleteAction is
 * called back.
 */
namespace FE;

// Actions come from data: house adverts, offers, the black market.
public sealed partial class Director
{
    private const string ACTION_KEY = "action";
    private const string HOUSE_AD_KEY = "housead";

    /// <summary>
    /// Kept in a property because CompleteAction reads it after the state change, when Perform has
    /// long returned. The next action overwrites it.
    /// </summary>
    public string[] currentActionParts { get; private set; } = [];

    /// <param name="action">The name of a state, or anything else that an advert may lead to.</param>
    public void GoTo(string action) => DoAction(new() { [ACTION_KEY] = action });

    public void DoAction(Dictionary<string, object> payload)
    {
        if (!payload.TryGetValue(ACTION_KEY, out object? entry))
            Debug.LogError("No action parameter supplied");
        else if (entry is not string { Length: > 0 } action)
            Debug.LogError("Invalid action parameter");
        else if (action.StartsWith("http", StringComparison.Ordinal))
            NavBars.OpenURL(action);
        else
            Perform(action.Split('/'), payload.GetValueOrDefault(HOUSE_AD_KEY) as HouseAdDefinition);
    }

    public FlowState? FindFrontendState(string? stateName)
    {
        // No name is a quiet null, while a name that matches no state is also logged.
        if (string.IsNullOrEmpty(stateName))
            return null;
        FlowState? found = Array.Find(_feDefinition._states, state => state.Name == stateName);
        if (found == null)
            Debug.LogError($"Could not find FE state '{stateName}'");
        return found;
    }

    public void ReactToHouseAd(HouseAdDefinition ad)
    {
        // During a transition the tap is dropped before the advert is marked as seen, so it does
        // not count.
        if (_inScreenTransition)
            return;
        ad.MarkAsSeen();
        if (!ad.actions.TryGetValue("screen", out string? action))
        {
            Debug.LogError($"house ads: no screen action for ad {ad.id}");
            return;
        }
        // With timesToShow at zero or below there is no limit, and the advert is not marked as
        // opened here.
        if (ad.timesToShow > 0 && ad.timesSeen >= ad.timesToShow)
            ad.MarkAsOpened();
        DoAction(new() { [ACTION_KEY] = action, [HOUSE_AD_KEY] = ad });
    }

    /// <summary>Sets the role that a store's shortcut implies, and answers the store's state; none for any other name.</summary>
    private static string? TakeStoreShortcut(string name)
    {
        GameRole role = name switch
        {
            "sniper@gadgets_store" or "equip_sniper" or "rifle_store" => GameRole.Sniper,
            "thief@gadgets_store" or "equip_thief" or "bag_store" => GameRole.Thief,
            _ => GameRole.None,
        };
        if (role == GameRole.None)
            return null;

        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, true);
        // The rifle and bag stores are states of their own. The other shortcuts share one:
        // "equip_thief" sets the thief's role and leads to "gadgets_store".
        return name is "rifle_store" or "bag_store" ? name : "gadgets_store";
    }

    private void Perform(string[] parts, HouseAdDefinition? referrer)
    {
        currentActionParts = parts;
        // "bundle_popup/starter" gives the keyword "bundle_popup" and the subject "starter";
        // without a second part the subject is empty. During a transition no popup is tried and
        // the name is looked up as a state.
        if (!_inScreenTransition && ShowPopup(parts[0], parts.ElementAtOrDefault(1) ?? "", referrer))
        {
            MetaAnalytics.OnCompletePromoAction(parts);
            return;
        }

        FlowState? state = FindFrontendState(TakeStoreShortcut(parts[0]) ?? parts[0]);
        if (state != null)
            RequestChangeFeState(state, CompleteAction);
    }

    /// <summary>
    /// True means that the keyword was recognised, not that something came up: ShowCashStore, for
    /// one, does nothing in the tutorial.
    /// </summary>
    private bool ShowPopup(string keyword, string subject, HouseAdDefinition? referrer)
    {
        Core core = Core.instance;
        switch (keyword)
        {
            case "iap_store":
                core.ShowGoldStore(null, OnLeaveIAPStore);
                return true;
            case "cash_store":
                core.ShowCashStore();
                return true;
            case "bundle_popup":
                core.ShowBundlePopup(referrer, subject, _gachaPresentation);
                return true;
            case "iap_popup":
                core.ShowIAPPopup(referrer, subject, _gachaPresentation);
                return true;
            case "black_market_popup":
                core.ShowBlackMarketPopup(subject, _gachaPresentation);
                return true;
            default:
                return false;
        }
    }

    private void CompleteAction(SceneObject? root)
    {
        MetaAnalytics.OnCompletePromoAction(currentActionParts);
        OnEvent(Noteable.CompleteAction);
    }
}
