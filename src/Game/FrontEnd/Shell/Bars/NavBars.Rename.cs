/*
 * Carries a rename from the button to the server's answer. The name comes either from the device's
 * prompt, which PollKeyboard watches at each step, or from the dialogue's own field through
 * OnRenameDoneEditor; both store it in _newPlayerName and call ConfirmRename. Accepting the price
 * leads to PayForRename, which sends the name by AttemptRename or first has money fetched.
 * OnPlayerRenamed then reports anything but success. isRenaming is set by the button and cleared
 * when the attempt is dropped or sent.
 */
namespace FE;

// A rename is typed, confirmed with its price, paid for (by way of a store, if need be) and sent.
public sealed partial class NavBars
{
    internal Animator _renameDialogue = null!;

    /// <summary>The dialogue's own field. Where it is active, the device is not asked for a keyboard.</summary>
    internal SceneObject _editorOnlyRename = null!;
    internal TextInput _editorOnlyRenameText = null!;

    private TextPrompt? _keyboard;
    private string _newPlayerName = "";

    public bool isRenaming { get; private set; }

    /// <summary>
    /// The constants must hold this bundle: ConfirmRename reads its payment model even when the
    /// rename is free.
    /// </summary>
    private static Constants.ProductBundle renameBundle => Constants.FetchBundle(Constants.GameGlobals.playerRenameBundleID)!;

    private static bool isRenamePaidInCash => renameBundle.paymentModel == Constants.PaymentModel.Cash;

    /// <summary>
    /// A free rename counts as affordable without a look at the funds.
    /// </summary>
    public static bool CanAffordToRename() =>
        !Constants.GameGlobals.ShouldChargeForRename()
        || Constants.HasSufficientFundsFor(renameBundle, Constants.PurchaseType.Default, null);

    public void OnRenameButton()
    {
        isRenaming = true;
        _newPlayerName = PlayerProfile.instance.nick ?? "";
        // A prompt that is already open is kept, not opened twice.
        if (_keyboard == null && !_editorOnlyRename.Active && TextPrompt.IsSupported)
            _keyboard = TextPrompt.Open();
        ShowRenameDialogue(true);
    }

    public void ShowRenameDialogue(bool show)
    {
        // The animator is told only while its object is active and it is initialised; otherwise
        // the request is dropped.
        if (_renameDialogue != null && _renameDialogue.Object.ActiveInWorld && _renameDialogue.IsInitialised)
            _renameDialogue.SetBool(_idShow, show);
    }

    public void OnRenameDoneEditor()
    {
        // Only the dialogue closes here. isRenaming stays true, as the confirmation is still to
        // come.
        ShowRenameDialogue(false);
        _newPlayerName = _editorOnlyRenameText.Text;
        ConfirmRename();
    }

    public void CancelRename()
    {
        // With no prompt open and the own field inactive this does nothing, so a confirmation that
        // follows a closed prompt keeps its isRenaming.
        if (_keyboard == null && !_editorOnlyRename.Active)
            return;
        _keyboard.Live()?.Close();
        _keyboard = null;
        ShowRenameDialogue(false);
        isRenaming = false;
    }

    public void ConfirmRename()
    {
        // Spaces around the name do not make it new: " Ann " typed by Ann ends the rename without
        // a question.
        if (_newPlayerName.Length == 0 || _newPlayerName.Trim() == PlayerProfile.instance.nick)
        {
            isRenaming = false;
            return;
        }
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Error,
                ModalFeature.Accept | ModalFeature.Cancel | (isRenamePaidInCash ? ModalFeature.CashValue : ModalFeature.GoldValue),
                TextHelper.GetProfileText("RENAME_CONFIRMATION_HEADER"),
                TextHelper.GetProfileText("RENAME_CONFIRMATION"),
                Constants.GameGlobals.ShouldChargeForRename() ? renameBundle.PriceNow() : 0,
                PayForRename,
                () => isRenaming = false
            )
        );
    }

    /// <summary>From here on there is nothing left to cancel. The next rename must wait, for this one may end the free ones.</summary>
    public void AttemptRename()
    {
        isRenaming = false;
        // Without a ticket from BeginOrder nothing is sent.
        if (PlayerProfile.instance == null || Core.instance.BeginOrder() is not { } ticket)
            return;
        PlayerProfile.instance.RenamePlayer(_newPlayerName.Trim(), false, (error, result) =>
        {
            // The waiting modal is dismissed only if EndOrder accepts this ticket, but the outcome
            // is reported either way.
            if (Core.EndOrder(ticket))
                Core.instance.DismissCommunicatingModal();
            OnPlayerRenamed(error, result);
        });
    }

    /// <summary>
    /// Success is no error together with the result "OK", and shows nothing. No error with another
    /// result is titled as a rejection, an error as a failure; in both the result serves as the
    /// code for the text.
    /// </summary>
    public void OnPlayerRenamed(string? error, string? result)
    {
        isRenaming = false;
        bool hasFailed = !string.IsNullOrEmpty(error);
        if (!hasFailed && result == "OK")
            return;

        // A request that failed as a whole has no code of its own.
        string code = string.IsNullOrEmpty(result) ? "ERR_UNKNOWN" : result;
        string title = TextHelper.GetProfileText(hasFailed ? "RENAME_ERROR_TITLE" : "RENAME_REJECTED");
        Core.instance.Live()?.ShowModal(new ModalParams(ModalType.Error, ModalFeature.Ok, title, TextHelper.GetErrorText(code)));
    }

    /// <summary>
    /// When funds are short, ConfirmRename is handed on as the way back, so the player is asked
    /// again before paying.
    /// </summary>
    private void PayForRename()
    {
        if (CanAffordToRename())
            AttemptRename();
        else
            Core.instance.FetchMoney(renameBundle.paymentModel, ConfirmRename);
    }

    private void PollKeyboard()
    {
        // Goes on only when the prompt has been finished or cancelled; no prompt, or one still
        // open, ends the poll here.
        if (_keyboard.Live() is not { Status: PromptStatus.Done or PromptStatus.Cancelled } closed)
            return;
        // Dropped at once so that the next step does not handle the same prompt again.
        _keyboard = null;
        ShowRenameDialogue(false);
        if (closed.Status == PromptStatus.Done)
        {
            _newPlayerName = closed.Text;
            ConfirmRename();
        }
        else
        {
            isRenaming = false;
        }
    }
}
