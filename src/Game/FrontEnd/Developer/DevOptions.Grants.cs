/*
 * Asks the profile for currency, customers, gear, levels and safes, and puts the screen right in
 * the callbacks. Gold, cash and customers hide their own button, which Restore brings back; gear,
 * mods and the level hide a whole row through ShowGrantGearButtons. Safes, gadgets, masks and the
 * level put up a modal, whose handle the callback uses to dismiss it. A failure is logged or shown
 * in a dialog, and the controls come back all the same, so the grant can be tried again.
 */
namespace FE;

// While a grant is out, its button is hidden or a dialog waits for it.
public sealed partial class DevOptions
{
    public const int dCash = 500000;
    public const int dGold = 50000;
    public const string MASK_TABLE = "thief_masks";

    /// <summary>
    /// OnGrantMods waits for as many answers as there are entries, so a table added here needs no
    /// other change there.
    /// </summary>
    private static readonly string[] ModTables = ["rifle_mods", "bag_mods"];

    internal SceneObject _grantCashButton = null!;
    internal SceneObject _grantGoldButton = null!;
    internal SceneObject _grantCustomersButton = null!;
    internal Label _grantCashLabel = null!;
    internal Label _grantGoldLabel = null!;
    internal Label _grantCustomersLabel = null!;
    internal SceneObject _grantMasksButton = null!;
    internal SceneObject _grantBagsButton = null!;
    internal SceneObject _grantRiflesButton = null!;
    internal SceneObject _grantModsButton = null!;
    internal SceneObject _grantLevelButton = null!;
    internal Element _maskCollectionContainer = null!;

    private static NavBars Bars => Core.instance.navBars;

    public void OnGrantGold()
    {
        _grantGoldButton.Active = false;
        Profile.DevAwardGold(dGold, error => Restore(_grantGoldButton, error));
    }

    public void OnGrantCash()
    {
        _grantCashButton.Active = false;
        Profile.DevAwardCash(dCash, error => Restore(_grantCashButton, error));
    }

    /// <summary>Exactly what is missing to the next rank. At the highest the button goes for good.</summary>
    public void OnGrantCustomers()
    {
        _grantCustomersButton.Active = false;
        int rank = Constants.ComputePlayerRankIndex(Profile.customers);
        // Has to come before the request, since rank + 1 would lie beyond the highest rank.
        if (Constants.IsMaxRank(rank))
            return;
        // The gap, not the threshold: with 120 customers and the next rank at 200, it asks for 80.
        Profile.DevAwardCustomers(Constants.GetCustomersForRank(rank + 1) - Profile.customers, error =>
            Restore(_grantCustomersButton, error)
        );
    }

    /// <param name="gear">The name of a table.</param>
    public void OnGrantGear(string gear)
    {
        // Masks are granted by collection, so this name only opens their panel; other names go to
        // the profile as they are.
        if (gear == MASK_TABLE)
        {
            Open(_maskCheatTransform.Object);
            return;
        }
        ShowGrantGearButtons(false);
        Profile.DevAwardGear(gear, error =>
        {
            LogFailure(error);
            ShowGrantGearButtons(true);
            Bars.UpdateLabels(Profile);
        });
    }

    public void OnGrantMods()
    {
        ShowGrantGearButtons(false);
        // Both callbacks share this counter, and the row returns with the last answer, in
        // whichever order they come. A failed request counts too, or the row would stay hidden.
        int count = 0;
        foreach (string table in ModTables)
        {
            Profile.DevAwardGear(table, error =>
            {
                LogFailure(error);
                if (++count == ModTables.Length)
                    ShowGrantGearButtons(true);
            });
        }
    }

    public void OnGrantLevel()
    {
        ShowGrantGearButtons(false);
        Action<string?> endWait = WaitWith("Granting Level");
        Profile.DevAwardLevel(error =>
        {
            endWait(error);
            Bars.UpdateLabels(Profile);
            ShowGrantGearButtons(true);
        });
    }

    public void OnGrantSafe(int safeID) => Profile.DevGrantLootSafe(safeID, WaitWith("Granting Reward Case"));

    public void OnCompleteProgressionSafe() => Profile.DevCompleteProgressionSafe(WaitWith("Granting Progression Case"));

    public void OnClickBlackMarketPopup() => Profile.DevGreyMarketForcePopup(WaitWith("Forcing BM Popup"));

    /// <param name="type">"thief" or "sniper".</param>
    public void OnOpenGrantGadgets(string type)
    {
        // Other words have to stop here, as the test below would take them for the sniper.
        if (type is not ("thief" or "sniper"))
        {
            Stage.Log.Error($"Unexpected gadget type: {type}");
            return;
        }
        bool isThief = type == "thief";
        Debug.ILog($"OnOpenGrantGadgets: Thief? {isThief}");
        // Only bronze gadgets are sent, and the count in the message is that of the filtered list.
        List<GadgetData> gadgets = (isThief ? Constants.Thief.gadgetList : Constants.Sniper.gadgetList).FindAll(gadget =>
            gadget.quality == Constants.CommodityQuality.Bronze
        );
        int handle = ShowPleaseWait($"Requesting {gadgets.Count} x unique gadget classes");
        Profile.DevAwardGear(gadgets, error =>
        {
            LogFailure(error);
            Core.instance.DismissModal(ref handle);
            Bars.UpdateLabels(Profile);
        });
    }

    /// <summary>
    /// Runs as the answer to a request; the button returns whether or not there was an error.
    /// </summary>
    private static void Restore(SceneObject button, string? error)
    {
        LogFailure(error);
        button.Active = true;
    }

    /// <returns>What ends the wait, and tells an error.</returns>
    private static Action<string?> WaitWith(string message)
    {
        // The callback captures this handle, so it dismisses its own dialog, and does so before an
        // error opens another.
        int handle = ShowPleaseWait(message);
        return error =>
        {
            Core.instance.DismissModal(ref handle);
            if (!string.IsNullOrEmpty(error))
                ShowError(error);
        };
    }

    private static void UpdateMaskButton(Constants.MaskCollection collection, SceneObject button)
    {
        // Goes through the collection and not through what is owned, so a mask owned twice counts
        // once: 3 different masks out of 8 read "3/8".
        int owned = collection.masks.Count(mask => Profile.ownedMasks.Exists(item => mask.Equals(item.commodity)));
        // Inactive children are searched too, so the label is found even while it is hidden.
        button.GetInChildren<Label>(includeInactive: true)!.Text = $"{collection.id}: {owned}/{collection.masks.Count}";
    }

    private static void BindMaskButton(Constants.MaskCollection collection, SceneObject button) =>
        button.Get<Button>()!.Clicked.Add(() => OnClickedMaskCollection(collection, button));

    private static void OnClickedMaskCollection(Constants.MaskCollection collection, SceneObject button)
    {
        int handle = 0;
        Core.instance.ShowModal(ref handle, new ModalParams(ModalType.Message, Title: collection.id, Message: "Please wait..."));
        Profile.DevAwardGear(collection.masks, error =>
        {
            LogFailure(error);
            // Counted again from the profile, after a failure as well.
            UpdateMaskButton(collection, button);
            Core.instance.DismissModal(ref handle);
        });
    }

    /// <summary>The container's first child is the template, and is copied before anything listens to it.</summary>
    private void InitialiseMaskCollections()
    {
        SceneObject container = _maskCollectionContainer.Object;
        // Adds only what is lacking: with 1 child and 5 collections it makes 4 copies. Child and
        // collection then share an index in the loop below.
        while (container.Children.Count < Constants.MaskCollections.Count)
            container.Children[0].Clone(container);
        foreach ((int index, Constants.MaskCollection collection) in Constants.MaskCollections.Index())
        {
            UpdateMaskButton(collection, container.Children[index]);
            BindMaskButton(collection, container.Children[index]);
        }
    }

    /// <summary>
    /// The five buttons go and return together, so a pending grant from this row holds back the
    /// others in it.
    /// </summary>
    private void ShowGrantGearButtons(bool show) =>
        _grantMasksButton.Active =
            _grantBagsButton.Active =
            _grantRiflesButton.Active =
            _grantModsButton.Active =
            _grantLevelButton.Active =
                show;

    private void UpdateCustomersButton() => _grantCustomersLabel.Text = $"Rank {Profile.DisplayRank}\n(C {Profile.customers})";
}
