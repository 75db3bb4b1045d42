/*
 * Turns the server's notices into dialogs. They arrive by two routes: ListenToServer subscribes to
 * the messenger's events, and UpgradeSentinel reads its flags every frame until the hub is ready.
 * Both lead to the same handlers, which therefore guard against repeats with _showingMaintenance
 * and _showingUpgradeMessage. StopListeningToServer must remove the same three handlers that were
 * added.
 */
namespace FE;

public sealed partial class Core
{
    /// <summary>
    /// The maintenance dialog has no button of its own, so this handle is what takes it down when
    /// the server is back; 0 while there is none.
    /// </summary>
    private int _maintenanceModal;
    /// <summary>
    /// Keeps the sentinel from raising the upgrade dialog again each frame.
    /// </summary>
    private bool _showingUpgradeMessage;

    public bool _showingMaintenance { get; private set; }

    [ReturnsLive]
    private static ServerMessenger? Messenger() => Meta.Instance.Live()?.Messenger.Live();

    public void OnServerMaintenance(bool required)
    {
        // Only a change counts, so the sentinel may report maintenance every frame without
        // stacking dialogs.
        if (required == _showingMaintenance)
            return;
        _showingMaintenance = required;
        if (required)
            ShowModal(ref _maintenanceModal, Notice(ModalType.Message, "SERVER_MAINTENANCE_TITLE", "SERVER_MAINTENANCE_MSG", null));
        else
            DismissModal(ref _maintenanceModal);
    }

    public void OnForceUpgradeClient()
    {
        // An outdated server cannot be helped by an upgrade, so OK quits there; otherwise it opens
        // the upgrade page.
        ShowModal(
            Messenger() is { serverOutdated: true }
                ? Notice(ModalType.Sticky, "SERVER_OUTDATED_TITLE", "SERVER_OUTDATED_MSG", World.Quit)
                : Notice(ModalType.Sticky, "CLIENT_FORCE_UPGRADE_TITLE", "CLIENT_FORCE_UPGRADE_MSG", OpenUpgradePage)
        );
        _showingUpgradeMessage = true;
    }

    /// <summary>The link stays down until the player claims the account for this device again.</summary>
    public void OnPlayingOnAnotherDevice()
    {
        MetaAnalytics.OnDeviceRestriction(MetaAnalytics.DeviceRestrictionType.OtherDevice);
        // Switched off before the link is cut, or the messenger could connect again by itself.
        Messenger()?.autoreconnect = false;
        Messenger()?.Disconnect();
        ShowModal(Notice(ModalType.Sticky, "CLIENT_ON_ANOTHER_DEVICE_TITLE", "CLIENT_ON_ANOTHER_DEVICE_MSG", PlayHereAgain));
    }

    public void DevServerModal(bool forceUpgrade)
    {
        // For maintenance each call flips the present state, so a second call takes the dialog
        // away.
        if (forceUpgrade)
            OnForceUpgradeClient();
        else
            OnServerMaintenance(!_showingMaintenance);
    }

    private static ModalParams Notice(ModalType type, string titleKey, string messageKey, Action? onOk) =>
        new(
            type,
            onOk != null ? ModalFeature.Ok : ModalFeature.Notice,
            TextHelper.GetGeneralText(titleKey),
            TextHelper.GetGeneralText(messageKey),
            OnPositveAction: onOk
        );

    private static void PlayHereAgain()
    {
        // Restored before the boot scene loads, undoing what OnPlayingOnAnotherDevice switched
        // off.
        Messenger()?.autoreconnect = true;
        Scenes.Load(Director.bootScene);
    }

    private void OpenUpgradePage()
    {
        NavBars.OpenURL(TextHelper.GetGeneralText("CLIENT_UPGRADE_URL_ANDROID"));
        // While the hub is not ready and the server still demands an upgrade, this lets the
        // sentinel show the dialog again to a player who comes back from the page.
        _showingUpgradeMessage = false;
    }

    private void ListenToServer()
    {
        if (Messenger() is not { } server)
            return;
        server.onMaintenance += OnServerMaintenance;
        server.onUpgradeClient += OnForceUpgradeClient;
        server.onPlayingOnAnotherDevice += OnPlayingOnAnotherDevice;
    }

    private void StopListeningToServer()
    {
        if (Messenger() is not { } server)
            return;
        server.onMaintenance -= OnServerMaintenance;
        server.onUpgradeClient -= OnForceUpgradeClient;
        server.onPlayingOnAnotherDevice -= OnPlayingOnAnotherDevice;
    }

    /// <summary>Catches the notices that came before the hub listened.</summary>
    private IEnumerator UpgradeSentinel()
    {
        while (!ready)
        {
            if (!_showingUpgradeMessage && Messenger() is { } server)
            {
                // An upgrade goes before maintenance, and while its dialog is up neither flag is
                // looked at.
                if (server.upgradeClient)
                    OnForceUpgradeClient();
                else if (server.maintenance)
                    OnServerMaintenance(true);
            }
            yield return null;
        }
    }
}
