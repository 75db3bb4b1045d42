/*
 * Turns what the server and the shop report into notices, events and reloads. The messenger's
 * callbacks keep _connectedToServer up to date, and UpdateNetworkModal compares
 * HasConnectionProblem with what is on show, to put up or take down one notice.
 * WatchTuningAndEvents counts down to a periodic check for new tuning and for a change of live
 * event. Purchases that end outside the store are confirmed by a routine that waits for a quiet
 * moment.
 */
namespace FE;

// News from the server: the link, maintenance, tuning, live events, the profile and purchases.
public sealed partial class Director
{
    private const int PATIENT_ATTEMPTS = 3;
    private const float RELOAD_PERIOD = 10;
    private const float RELOAD_JITTER = 2;

    /// <summary>While set, there is no notice about the link: the title has its own ways of telling.</summary>
    public bool suppressNetworkErrors;

    private bool _connectedToServer;
    private bool _showingNetworkError;
    private int _networkErrorModal;
    /// <summary>
    /// Stands in for the small modal while there is no Core to show one; HideNetworkError removes
    /// whichever of the two is up.
    /// </summary>
    private SceneObject? earlyNetworkError;
    private float _inflightReloadTimer;
    private Constants.EventDef currentEvent;

    /// <summary>Only the player can mend this, so he is told as soon as there are dialogs, even on the title.</summary>
    private static StoreTrouble? StoreTrouble => Messenger.Live()?.storeTrouble;

    private bool HasConnectionProblem
    {
        get
        {
            ServerMessenger? messenger = Messenger;
            // Tested first, so that neither suppressNetworkErrors nor the messenger's state can
            // hide trouble with the store.
            if (StoreTrouble != null)
                return Core.instance != null;
            if (
                suppressNetworkErrors
                || (
                    messenger != null
                    && (!messenger.autoreconnect || messenger.upgradeClient || messenger.deviceLimit || messenger.maintenance)
                )
            )
            {
                return false;
            }

            // Repeated failures count even before the core is ready: the fourth attempt is the
            // first to exceed PATIENT_ATTEMPTS. A plain lack of connection counts once the core is
            // ready.
            return (messenger != null && messenger.connectionAttempts > PATIENT_ATTEMPTS) || (!_connectedToServer && IsCoreReady);
        }
    }

    private void JoinMessenger()
    {
        ServerMessenger? messenger = Messenger;
        if (messenger == null)
            return;
        messenger.onConnect += OnConnectToServer;
        messenger.onDisconnect += OnDisconnectFromServer;
        messenger.onMaintenance += OnServerMaintenance;
        // The link may have come up before anyone listened, and onConnect would not tell of that,
        // so the present state is taken over.
        _connectedToServer = messenger.connected;
    }

    private void LeaveMessenger()
    {
        ServerMessenger? messenger = Messenger;
        if (messenger == null)
            return;
        messenger.onConnect -= OnConnectToServer;
        messenger.onDisconnect -= OnDisconnectFromServer;
        messenger.onMaintenance -= OnServerMaintenance;
    }

    private void OnConnectToServer() => _connectedToServer = true;

    private void OnDisconnectFromServer() => _connectedToServer = false;

    private void OnServerMaintenance(bool required)
    {
        if (!required)
            StartRoutine(AnnounceEndOfMaintenance());
    }

    private IEnumerator AnnounceEndOfMaintenance()
    {
        // The end of maintenance can be reported before the profile has arrived, so the event is
        // held until there is one.
        yield return Wait.Until(() => HasProfile);
        OnEvent(Noteable.ServerMaintenanceEnded);
    }

    private void UpdateNetworkModal()
    {
        TellOfLostAccount();
        // Safe to repeat: a notice that is already up, in either form, is not shown again, and
        // hiding without one changes nothing.
        if (!HasConnectionProblem)
            HideNetworkError();
        else if (!_showingNetworkError && earlyNetworkError == null)
            ShowNetworkError();
    }

    private void ShowNetworkError()
    {
        UiScreen? screen = currentScreen;
        if (
            screen != null
            && screen.OnNetworkError() == UiScreen.NetworkErrorMethod.BackOut
            && !screen.isDismissing
            && !screen.wasDismissedWithBack
        )
        {
            // No notice is recorded here, so if the problem lasts, the next update asks again
            // whatever screen is current by then. The checks on dismissal keep a screen that is
            // already leaving from being backed out of twice.
            OnClickBack(applicationBackButton: true);
        }
        else if (Core.instance != null)
        {
            _showingNetworkError = true;
            // The id stored through the reference is what HideNetworkError needs to dismiss this
            // modal.
            Core.instance.ShowSmallModal(ref _networkErrorModal, NoticeOf(StoreTrouble));
        }
        else
        {
            earlyNetworkError = Object.Parent!.Find("UI")!.AddChild(BuildEarlyNetworkError());
        }
    }

    private void HideNetworkError()
    {
        if (_showingNetworkError)
            Core.instance.Live()?.DismissSmallModal(ref _networkErrorModal);
        earlyNetworkError.Live()?.Destroy();
        (_showingNetworkError, earlyNetworkError) = (false, null);
    }

    /// <summary>
    /// The order of the arms counts: the guarded NoAccess has to stand before the plain one, or a
    /// player who has been connected would be told to quit. No trouble at all falls through to
    /// CONNECTION.
    /// </summary>
    private static ModalParams NoticeOf(StoreTrouble? trouble) =>
        trouble?.What switch
        {
            // A game that has begun may hold a round's pay, which would be lost with it.
            StoreTrouble.Kind.NoAccess when Messenger.Live() is { timesConnected: > 0 } => Patience("SAVES_SHUT", trouble.Place),
            StoreTrouble.Kind.NoAccess => LastWord("SAVES_NO_ACCESS", trouble.Place),
            StoreTrouble.Kind.NewerVersion => LastWord("SAVES_NEWER", trouble.Place),
            StoreTrouble.Kind.InUse => LastWord("SAVES_IN_USE", trouble.Place),
            StoreTrouble.Kind.DiskFull => Patience("DISK_FULL"),
            _ => Patience("CONNECTION"),
        };

    /// <summary>
    /// Has no Ok feature, unlike LastWord; HideNetworkError takes it down once the problem is over.
    /// </summary>
    private static ModalParams Patience(string key, string place = "") =>
        new(
            ModalType.Error,
            ModalFeature.Notice,
            TextHelper.GetGeneralText("MODAL_TITLE_PLEASE_WAIT"),
            Message: Texts.Format("general_text", key, place)
        );

    /// <summary>The game has to be started again, so its button ends it.</summary>
    private static ModalParams LastWord(string key, string place) =>
        new(
            ModalType.Error,
            ModalFeature.Ok | ModalFeature.TitleError,
            Message: Texts.Format("general_text", key, place),
            OnPositveAction: World.Quit
        );

    private static void TellOfLostAccount()
    {
        // Without a Core the flag stays set, so the news waits until there is something to show
        // it.
        if (Core.instance == null || Messenger.Live() is not { accountLost: true } messenger)
            return;
        // Cleared before the dialog is shown, so that later updates do not open it again.
        messenger.accountLost = false;
        Core.instance.ShowModal(
            new ModalParams(ModalType.Error, ModalFeature.Ok | ModalFeature.TitleError, Message: TextHelper.GetGeneralText("ACCOUNT_LOST"))
        );
    }

    /// <summary>As plain as can be: the dialogs are not there yet.</summary>
    private static SceneObject BuildEarlyNetworkError()
    {
        var root = new SceneObject("EarlyNetworkErrorMsg");
        root.Add(new Canvas { SortingOrder = SortingOrders.Dialogs, TakesInput = false });
        SceneObject message = root.AddChild("Message");
        message.Add(new Element { Size = new Vector2(800, 200) });
        message.Add(
            new Label
            {
                Text = GetGeneralText("UNABLE_TO_CONNECT"),
                Size = 14,
                IsRich = false,
            }
        );
        return root;
    }

    private void WatchTuningAndEvents()
    {
        _inflightReloadTimer -= Clock.Delta;
        if (_inflightReloadTimer > 0)
            return;
        int seed = Clock.Frame;
        // Added to what is left rather than assigned, so lateness carries over: a timer at -0.02
        // with an interval of 10 is set to 9.98. The frame number seeds the jitter, which keeps
        // the interval from being the same each time.
        _inflightReloadTimer += RELOAD_PERIOD + RELOAD_JITTER * PRandom.PlusMinusOne(ref seed);

        // Until the data are ready, a change of tuning is the start-up's to take.
        if (GameData.Instance != null && GameData.Instance.Ready && Meta.Instance != null && Meta.Instance.SyncDirtyTuning(clear: true))
            GameData.Instance.Initialise(force: true);
        // While this is skipped currentEvent keeps its old value, so a change during the tutorial,
        // or with nobody listening, is still noticed later.
        if (!TutorialManager.inTutorial && onNoteable != null)
            CheckLiveEvent();
    }

    private void CheckLiveEvent()
    {
        // Without the bars the news would be lost, and not told again.
        NavBars? bars = Bars;
        if (bars == null)
            return;
        Constants.GetCurrentEvent(out Constants.EventDef current);
        // Only the ids are compared. From 0 to 5 or from 5 to 7 broadcasts EventActive, from 5 to
        // 0 EventInactive.
        if (current.id == currentEvent.id)
            return;

        bars.SetEventMode(current);
        if (current.id > 0)
            Broadcast(Noteable.EventActive);
        else if (currentEvent.id > 0)
            Broadcast(Noteable.EventInactive);
        // Set last, as the test above still needs the id of the event that has ended.
        currentEvent = current;
    }

    private void OnPlayerProfileUpdate(PlayerProfile profile) => currentScreen.Live()?.OnPlayerProfileUpdated(profile);

    /// <summary>Confirms a purchase that ended outside the store; the store's own flow confirms itself.</summary>
    private void OnPurchasedIAP(string sku, Dictionary<string, ParseNode>? reply, IAP.IReceipt? receipt)
    {
        // True while the store's flow is at work, which keeps the player from getting two
        // confirmations.
        if (PlayerProfile.instance != null && PlayerProfile.instance.PurchasingIAP)
            return;
        if (receipt is { Error: false })
            MetaAnalytics.OnPurchaseDone(receipt, true);
        StartRoutine(ConfirmDelivery(sku));
    }

    /// <summary>What is left over from an earlier run arrives under the title, and may not be the only one.</summary>
    private IEnumerator ConfirmDelivery(string sku)
    {
        // Everything is tested anew each frame, and the confirmation follows in the same frame as
        // the test that passes, so nothing can cover it in between.
        while (Bars.Live() is not { showing: true } || isChangingScreen || Core.instance.isShowingModal || Core.isScreenCovered)
            yield return null;
        Core.instance.ShowOutOfAppIAPConfirmation(Constants.Currencies.GetDescription(sku));
    }
}
