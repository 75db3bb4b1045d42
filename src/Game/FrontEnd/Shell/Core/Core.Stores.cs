namespace FE;

public sealed partial class Core
{
    public CashStore cashStore = null!;

    private Action? _onLeaveStoreMain;
    private Action? _onLeaveStoreSubordinate;
    private bool _preIAPShowingButtonSW;

    /// <summary>The store that sells gold for real money. It has a scene of its own, and the director hands it over.</summary>
    public IAPStore? iapStore { get; set; }

    public GachaOverlay? GachaPresentation { get; set; }

    public bool isShowingGoldStore => iapStore != null && iapStore.isShowing;

    /// <param name="store">The gold store.</param>
    /// <param name="onLeaveStore">Called whenever the player has left it.</param>
    public void IntegrateIAPStore(IAPStore store, Action? onLeaveStore) => (iapStore, _onLeaveStoreMain) = (store, onLeaveStore);

    public void IntegrateGachaOverlay(GachaOverlay gacha) => GachaPresentation = gacha;

    /// <summary>Sends a player who is short of money to the store that has it.</summary>
    /// <param name="currency">Anything but cash is taken for gold.</param>
    /// <param name="onReturn">
    /// Goes on with what he wanted, richer or not, once both stores are closed, whichever way he has gone between them. Not called when
    /// he has left the screen on which he wanted it. A popup that sends him steps aside, and comes back here if need be.
    /// </param>
    public void FetchMoney(Constants.PaymentModel currency, Action? onReturn)
    {
        if (currency == Constants.PaymentModel.Cash)
            ShowCashStore(TextHelper.GetStoreText("INSUFFICIENT_CASH_MESSAGE"), null);
        else
            ShowGoldStore(TextHelper.GetStoreText("INSUFFICIENT_GOLD_MESSAGE"), null);
        StartRoutine(AwaitReturn(onReturn));
    }

    public void ShowGoldStore()
    {
        if (!TutorialManager.inTutorial)
            ShowGoldStore(null, null);
    }

    public void ShowGoldStore(string? contextMessage, Action? onLeaveStore)
    {
        _navBars.CancelRename();
        if (isShowingGoldStore)
            return;

        _onLeaveStoreSubordinate = onLeaveStore;
        _preIAPShowingButtonSW = _navBars.IsButtonEnabled(NavBars.ButtonDir.SouthWest);
        _navBars.EnableButton(NavBars.ButtonDir.SouthWest, true);
        _foreground.SortingOrder = PriorityForegroundCameraDepth;

        if (iapStore != null && Constants.Currencies.GoldSellingReady)
        {
            if (cashStore.Object.Active)
                cashStore.HideCashStore(CashStore.StoreCloseReasons.SWITCH_STORE);
            iapStore.ShowStore(contextMessage, LeaveGoldStore);
        }
        else
        {
            ShowStoreNotice("GOLD_STORE_UNAVAILABLE_TITLE", "GOLD_STORE_UNAVAILABLE_MSG", LeaveGoldStore);
        }
    }

    public void HideGoldStore(bool abort)
    {
        if (!isShowingGoldStore)
            return;
        _foreground.SortingOrder = StandardForegroundCameraDepth;
        iapStore!.HideStore(abort);
    }

    public void OnLeaveGoldStore()
    {
        _foreground.SortingOrder = StandardForegroundCameraDepth;
        Callbacks.RunOnce(ref _onLeaveStoreSubordinate);
        _onLeaveStoreMain?.Invoke();
    }

    public void ShowCashStore()
    {
        if (!TutorialManager.inTutorial)
            ShowCashStore(null, null);
    }

    public void ShowCashStore(string? contextMessage, Action<CashStore.StoreCloseReasons>? onLeaveStore)
    {
        _navBars.CancelRename();
        if (!Constants.GameGlobals.CashStoreEnabled)
        {
            string title = string.IsNullOrEmpty(contextMessage) ? "VIDEO_AD_MAIN_CASH" : "GADGET_ACTION_NOT_ENOUGH_CASH";
            ShowStoreNotice(title, "GADGET_INSTRUCTION_CASH_INSTRUCTION", null);
            onLeaveStore?.Invoke(CashStore.StoreCloseReasons.DISABLED);
        }
        else if (!cashStore.Object.Active)
        {
            iapStore.Live()?.HideStore(abort: false);
            cashStore.ShowCashStore(contextMessage, onLeaveStore);
        }
    }

    public void ShowInbox()
    {
        _navBars.CancelRename();
        if (TutorialManager.inTutorial)
            return;
        Director.instance.Live()?.OnEvent(Noteable.Inbox);
    }

    /// <summary>Closes whichever of the two stores is open.</summary>
    internal void CloseStores()
    {
        // The cash store would come back after the gold store.
        _onLeaveStoreSubordinate = null;
        if (isShowingGoldStore)
            HideGoldStore(abort: false);
        else if (cashStore.Object.Active)
            cashStore.HideCashStore();
    }

    /// <summary>A store that is shut has a notice in its place. Until the end of the frame in which they go, no other news can come up.</summary>
    private IEnumerator AwaitReturn(Action? onReturn)
    {
        UiScreen? shop = Director.instance.Live()?.currentScreen;
        while (isShowingGoldStore || cashStore.isShowing || _activeModals.Count > 0)
            yield return Wait.EndOfFrame;
        if (Director.instance.Live()?.currentScreen == shop)
            onReturn?.Invoke();
    }

    private void LeaveGoldStore()
    {
        _navBars.EnableButton(NavBars.ButtonDir.SouthWest, _preIAPShowingButtonSW);
        OnLeaveGoldStore();
    }

    private void ShowStoreNotice(string titleKey, string messageKey, Action? onOk) =>
        ShowModal(
            new ModalParams(
                ModalType.Error,
                ModalFeature.Ok,
                TextHelper.GetStoreText(titleKey),
                TextHelper.GetStoreText(messageKey),
                OnPositveAction: onOk
            )
        );
}
