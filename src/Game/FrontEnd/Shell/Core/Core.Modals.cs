/*
 * Keeps the list of requested dialogs and decides which of them is on screen. ShowModal and
 * ShowSmallModal go through Enqueue, which numbers the entry, adds it and lets ShowNewestModal
 * choose; the choice appears only if the dialog of its size is free. An entry leaves the list when
 * its dialog deactivates or when its owner dismisses it by handle. Signs are the exception: they
 * give way to other entries but keep their place in the list.
 */
using CorvaneVantorSDK;

namespace FE;

// The two dialogs work independently of each other. Of the entries that wait, the newest is shown first.
// A sign makes room for all others and comes back after them: it would hide the reason for the wait, and nobody can close it.
public sealed partial class Core
{
    internal ModalDialog _modal = null!;
    internal ModalDialog _modalSmall = null!;
    internal ModalCommunicating _modalCommunicating = null!;
    internal Spinner? _spinner;

    // An entry stays in the list while its dialog shows it.
    private readonly List<ModalInfo> _activeModals = [];
    private int _lastModalHandle;

    public enum ModalSize
    {
        Normal,
        Small,
    }

    public Spinner spinner => _spinner!;

    /// <summary>
    /// Whether anything modal is up, popups and stores included. A popup that is missing or
    /// destroyed counts as not showing.
    /// </summary>
    public bool isShowingModal =>
        _modal.isShowing
        || _modalSmall.isShowing
        || _spinner.Live()?.isShowing == true
        || _modalCommunicating.isShowing
        || IsUp(cashStore)
        || IsUp(iapStore)
        || _salesPopup.Live()?.IsShowing == true
        || IsUp(_lootsafeEmptyInstruction)
        || _navBars.levelPopup.IsShowing
        || IsUp(_seasonUnlockInstruction)
        || IsUp(_masksUnlockInstruction)
        || IsUp(_outOfAppIAP)
        || IsUp(_deepLink)
        || IsUp(_blackmarketRefilled)
        || _promoCodePopup.Live()?.IsShowing == true
        || _adRewardPopup.Live()?.IsShowing == true
        || vantorWinCelebration.Live()?.Active == true
        || VantorPopups.IsAPopupActive();

    /// <summary>Handles count up from 1; 0 means no modal.</summary>
    public int NextModalHandle() => ++_lastModalHandle;

    /// <summary>
    /// The handle is written only after Enqueue has tried to show the dialog, so code that runs
    /// during the show still sees the old value. An older handle in the same variable is
    /// overwritten, not dismissed.
    /// </summary>
    public void ShowModal(ref int handle, ModalParams showParams) => handle = Enqueue(ModalSize.Normal, showParams);

    /// <summary>For a dialog that only the player closes.</summary>
    public void ShowModal(ModalParams showParams) => Enqueue(ModalSize.Normal, showParams);

    public void ShowSmallModal(ref int handle, ModalParams showParams) => handle = Enqueue(ModalSize.Small, showParams);

    public void ShowSmallModal(ModalParams showParams) => Enqueue(ModalSize.Small, showParams);

    /// <summary>Takes it away, shown or waiting, without running an action, and zeroes the handle.</summary>
    public void DismissModal(ref int handle) => Dismiss(_modal, ref handle);

    /// <summary>
    /// For handles from ShowSmallModal. Given to the other method, such a handle would lose its
    /// entry in the list while the small dialog stayed on screen.
    /// </summary>
    public void DismissSmallModal(ref int handle) => Dismiss(_modalSmall, ref handle);

    public void OnDeactivateModal(ModalDialog modal)
    {
        if (modal.requiresSpinner)
            _spinner.Live()?.Hide();
        // A sign that made room must be found in the list again, so its entry stays until Dismiss
        // is given its handle.
        if (!modal.invoked.IsSign)
            RemoveActiveModal(modal.handle);
    }

    public void ShowDefaultModalOneButton(string text, Action? onDismiss) =>
        ShowModal(new ModalParams(ModalType.Error, ModalFeature.Ok, Message: text, OnPositveAction: onDismiss));

    public void ShowTooLowLevelModal(int requiredLevel) =>
        ShowSmallModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok | ModalFeature.LevelValue,
                TextHelper.GetGeneralText("TOO_LOW_LEVEL_TITLE"),
                TextHelper.GetGeneralText("TOO_LOW_LEVEL_MESSAGE"),
                requiredLevel
            )
        );

    public void ErrorCodeReceived(string errorCode) =>
        ShowSmallModal(
            new ModalParams(ModalType.Status, ModalFeature.Ok | ModalFeature.TitleError, Message: TextHelper.GetErrorText(errorCode))
        );

    /// <summary>Not counted: one dismissal ends any number of shows.</summary>
    public void ShowCommunicatingModal()
    {
        if (_modalCommunicating.isShowing)
            return;
        _modalCommunicating.Object.Active = true;
        _modalCommunicating.Show();
    }

    public void DismissCommunicatingModal()
    {
        if (_modalCommunicating.isShowing)
            _modalCommunicating.Hide();
    }

    private static bool IsUp(Component? popup) => popup != null && popup.IsRunning;

    private void ShowAddress(Uri address) =>
        ShowModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok,
                TextHelper.GetGeneralText("NO_BROWSER_TITLE"),
                TextHelper.FormatGeneralText("NO_BROWSER_MSG", address.AbsoluteUri)
            )
        );

    private ModalDialog DialogOf(ModalSize size) => size == ModalSize.Small ? _modalSmall : _modal;

    private int Enqueue(ModalSize size, ModalParams parms)
    {
        int handle = NextModalHandle();
        _activeModals.Add(new ModalInfo(handle, size, parms));
        // Clears the mark that an earlier Dismiss left on this dialog, so that it does not carry
        // over to the new entry.
        DialogOf(size).tryToDismiss = false;
        ShowNewestModal();
        return handle;
    }

    private void ShowNewestModal()
    {
        if (_activeModals.Count == 0)
            return;
        // True sorts above false, so an entry that is no sign beats every sign, and the higher
        // handle decides among equals. With a sign 7 and dialogs 5 and 6, the keys are (false, 7),
        // (true, 5) and (true, 6), and 6 is chosen.
        ModalInfo next = _activeModals.MaxBy(static entry => (!entry.parms.IsSign, entry.handle));
        // Both sizes are checked, because a small sign must also give way to a normal dialog, and
        // the reverse.
        foreach (ModalDialog dialog in (ReadOnlySpan<ModalDialog>)[_modal, _modalSmall])
        {
            if (dialog.invoked.IsSign && !next.parms.IsSign)
                dialog.Dismiss();
        }
        // A dialog in use keeps what it shows, and the chosen entry waits in the list.
        if (DialogOf(next.size).Live() is { isShowing: false } free)
            ImmediateShow(free, next.handle, next.parms);
    }

    private void ImmediateShow(ModalDialog modal, int handle, ModalParams showParams)
    {
        modal.Object.Active = true;
        // Set before Show, since Dismiss and OnDeactivateModal use it to tell which entry the
        // dialog stands for.
        modal.handle = handle;
        modal.Show(showParams);
        if (modal.requiresSpinner)
            _spinner.Live()?.Show();
    }

    private void Dismiss(ModalDialog modal, ref int handle)
    {
        if (handle == 0)
            return;
        // Only an entry that this dialog holds touches the dialog. If 3 is on screen and 4 waits,
        // dismissing 4 merely takes it off the list.
        if (handle == modal.handle)
        {
            if (modal.isShowing)
                modal.Dismiss();
            modal.tryToDismiss = true;
        }
        // Needed even after the dialog was dismissed: a sign's entry is not removed by
        // OnDeactivateModal, nor is that of one still waiting.
        RemoveActiveModal(handle);
        handle = 0;
    }

    private void RemoveActiveModal(int handle) => _activeModals.RemoveAll(entry => entry.handle == handle);

    public readonly record struct ModalInfo(int handle, ModalSize size, ModalParams parms);
}
