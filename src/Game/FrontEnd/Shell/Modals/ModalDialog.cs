/*
 * Fills one reusable dialog from a ModalParams, brings it in and out through the animator's show
 * flag, and runs the action that was chosen. Show sets texts, buttons and value and raises the
 * flag; the animation then calls OnShown, which makes the buttons live. An answer lowers the flag
 * through Hide, which keeps the action until OnHidden runs it, unless the dialog is Sticky.
 * OnHidden then starts the delayed shutdown of the object, so the flag, and not isShowing, tells
 * whether the dialog is still wanted.
 */
namespace Heist;

/// <summary>The front end's one kind of question or report. Its animation tells it when it has come in and when it has gone.</summary>
[Order(StepOrder.Dialogs)]
public class ModalDialog : Component
{
    private const float SOUND_DELAY = 0.5f;
    private const float SHUTDOWN_DELAY = 0.1f;

    private static readonly AnimName _idShow = "show";

    /// <summary>
    /// In these tables order is precedence, as FirstText takes the first match: Yes together with
    /// Accept reads MODAL_YES.
    /// </summary>
    private static readonly (ModalFeature, string)[] TitleKeys =
    [
        (ModalFeature.TitleError, "MODAL_TITLE_ERROR"),
        (ModalFeature.TitlePleaseWait, "MODAL_TITLE_PLEASE_WAIT"),
        (ModalFeature.TitleConfirm, "MODAL_TITLE_CONFIRM"),
    ];

    private static readonly (ModalFeature, string)[] PositiveKeys =
    [
        (ModalFeature.Ok, "MODAL_OK"),
        (ModalFeature.Yes, "MODAL_YES"),
        (ModalFeature.Accept, "MODAL_ACCEPT"),
    ];

    private static readonly (ModalFeature, string)[] NegativeKeys =
    [
        (ModalFeature.Refuse, "MODAL_REFUSE"),
        (ModalFeature.Reject, "MODAL_REJECT"),
        (ModalFeature.No, "MODAL_NO"),
    ];

    public bool tryToDismiss;
    public bool requiresSpinner;
    public int handle;
    public Action<ModalDialog>? onDeactivate;

    internal Label _title = null!;
    internal Label _message = null!;
    internal Label? _positiveButtonLabel;
    internal Label? _negativeButtonLabel;
    internal Label? _currencyAmount;
    internal Colour _cashColor = new(0, 1, 0);
    internal Colour _goldColor = Colour.FromBytes(255, 235, 4);
    internal SceneObject? _buttonAcceptRoot;
    internal SceneObject? _buttonCancelRoot;
    internal SceneObject? _buttons;
    internal Button? _buttonAccept;
    internal Button? _buttonCancel;
    internal UISpotEffectOnCue? _onMessageSpot;
    internal UISpotEffectOnCue? _onErrorSpot;
    internal SceneObject? _currencyGroup;
    internal SceneObject? _cashSymbol;
    internal SceneObject? _goldSymbol;
    internal SceneObject? _levelSymbol;

    private Action? _onAccept;
    private Action? _onRefuse;
    private Action? _onHidden;
    /// <summary>
    /// True from OnShown to OnHidden, so that a Show on a dialog already in view leaves its buttons
    /// live instead of waiting for OnShown.
    /// </summary>
    private bool _showing;

    /// <summary>From <see cref="Show"/> until a moment after it has gone.</summary>
    public bool isShowing => Object.ActiveInWorld;

    /// <summary>What it was last asked to show.</summary>
    public ModalParams invoked { get; private set; }

    /// <summary>It was the back key that answered it, or the end of its screen, and not one of its buttons.</summary>
    public bool wasBackedOut { get; private set; }

    private ModalType _invokedType => invoked.Type;

    private Animator _animator => Object.Get<Animator>()!;

    public void Show(ModalParams modal)
    {
        ModalFeature features = WithImpliedButtons(modal);
        (invoked, wasBackedOut) = (modal, false);
        _title.Text = string.IsNullOrEmpty(modal.Title) ? FirstText(features, TitleKeys) : modal.Title;
        _message.Text = modal.Message ?? "";
        requiresSpinner = features.HasFlag(ModalFeature.Spinner);
        // A shutdown still waiting from the last hide would switch off the dialog now being shown.
        StopRoutine(nameof(DelayedShutdown));
        Object.Active = true;

        _positiveButtonLabel.Live()?.Text = FirstText(features, PositiveKeys);
        _negativeButtonLabel.Live()?.Text = FirstText(features, NegativeKeys);
        (_onAccept, _onRefuse) = (modal.OnPositveAction, modal.OnNegativeAction);
        ShowButtons((features & ModalFeature.AnyPositive) != 0, (features & ModalFeature.AnyNegative) != 0);
        SetClickable(_showing);
        ShowValue(features, modal.Value);

        _animator.SetBool(_idShow, true);
        if (!features.HasFlag(ModalFeature.Muted))
            StartRoutine(Routines.After(SOUND_DELAY, PlaySound));
    }

    /// <summary>Hides it without running either action.</summary>
    public void Dismiss()
    {
        // Once the flag is down an answer may be waiting in _onHidden, and a second Hide would
        // overwrite it with null and lose its action.
        if (_animator.GetBool(_idShow))
            Hide(null);
    }

    /// <summary>Refuses a question, as the back key does. What cannot be refused stays.</summary>
    public void BackOut()
    {
        if (!invoked.IsQuestion || !_animator.GetBool(_idShow))
            return;
        // Set before the refusal, so that the action can already read it.
        wasBackedOut = true;
        OnRefuse();
    }

    public void OnAccept() => Answer(ref _onAccept);

    public void OnRefuse() => Answer(ref _onRefuse);

    public void OnShown()
    {
        SetClickable(true);
        _showing = true;
    }

    public void OnHidden()
    {
        // The action runs only now, with the dialog out of view, and may call Show again; the flag
        // is therefore tested after it.
        FE.Callbacks.RunOnce(ref _onHidden);
        _showing = false;

        // The action may have shown the dialog anew, with buttons of its own.
        if (_animator.GetBool(_idShow))
            return;
        // Both buttons are active when DelayedShutdown triggers their Reset; the next Show picks
        // its own again.
        ShowButtons(true, true);
        SetClickable(true);
        StartRoutine(DelayedShutdown());
        onDeactivate?.Invoke(this);
    }

    protected override void OnStep()
    {
        // The key is the dialog's even while its buttons are inert: nothing under it is to act on it.
        if (!Input.TakeBack() || !_animator.GetBool(_idShow))
            return;
        // Refusing comes before accepting, so the key accepts only where no cancel button can be
        // pressed, as in a plain report.
        if (CanPress(_buttonCancel, _buttonCancelRoot))
            BackOut();
        else if (CanPress(_buttonAccept, _buttonAcceptRoot))
            OnAccept();
    }

    /// <summary>
    /// An action without a button to run it gets one: Ok with a negative action keeps Ok and gains
    /// Refuse, 1 | 8 = 9.
    /// </summary>
    private static ModalFeature WithImpliedButtons(ModalParams modal)
    {
        ModalFeature features = modal.Features;
        if ((features & ModalFeature.AnyPositive) == 0 && modal.OnPositveAction != null)
            features |= ModalFeature.Accept;
        if ((features & ModalFeature.AnyNegative) == 0 && modal.OnNegativeAction != null)
            features |= ModalFeature.Refuse;
        return features;
    }

    /// <summary>
    /// Without a match Find returns a default pair, whose Key is null, and the text is empty.
    /// </summary>
    private static string FirstText(ModalFeature features, (ModalFeature Flag, string Key)[] keys) =>
        Array.Find(keys, entry => features.HasFlag(entry.Flag)).Key is { } key ? Texts.Get("general_text", key) : "";

    private static bool CanPress(Button? button, SceneObject? root) => button != null && root != null && root.Active && button.Interactable;

    private void Answer(ref Action? action)
    {
        // A Sticky dialog runs the action at once and stays up; the others leave first.
        if (_invokedType == ModalType.Sticky)
            FE.Callbacks.RunOnce(ref action);
        else
            Hide(action);
    }

    private void Hide(Action? then)
    {
        // Inert buttons keep a second press from answering again on the way out.
        SetClickable(false);
        _onHidden = then;
        _animator.SetBool(_idShow, false);
        // A disabled animator plays nothing that could call OnHidden, so it is called here.
        if (!_animator.Enabled)
            OnHidden();
    }

    private void ShowButtons(bool positive, bool negative)
    {
        _buttonAcceptRoot.Live()?.Active = positive;
        _buttonCancelRoot.Live()?.Active = negative;
        _buttons.Live()?.Active = positive || negative;
    }

    private void SetClickable(bool clickable)
    {
        _buttonAccept.Live()?.Interactable = clickable;
        _buttonCancel.Live()?.Interactable = clickable;
    }

    private void ShowValue(ModalFeature features, int value)
    {
        if (_currencyGroup == null)
            return;

        // One kind of value is shown at most: cash goes before gold, and gold before level.
        bool cash = features.HasFlag(ModalFeature.CashValue);
        bool gold = !cash && features.HasFlag(ModalFeature.GoldValue);
        bool level = !cash && !gold && features.HasFlag(ModalFeature.LevelValue);
        // HasFlag with two flags is true only if both are set.
        if (features.HasFlag(ModalFeature.CashValue | ModalFeature.GoldValue))
            Debug.LogError("Dialog cannot support cash and gold display. Choose one.");

        _currencyGroup.Active = cash || gold || level;
        _cashSymbol.Live()?.Active = cash;
        _goldSymbol.Live()?.Active = gold;
        _levelSymbol.Live()?.Active = level;
        if (!_currencyGroup.Active || _currencyAmount == null)
            return;

        // A level takes the gold colour too. A value of 0 reads as free, unless it is a level.
        _currencyAmount.Colour = cash ? _cashColor : _goldColor;
        _currencyAmount.Text =
            level ? Texts.Format("general_text", "LEVEL_SHORTEST", value)
            : value == 0 ? Texts.Get("store_text", "FREE")
            : Constants.FormatCurrency(value);
    }

    /// <summary>A question is no alarm, whatever its type.</summary>
    private void PlaySound()
    {
        // Read after the sound's delay, so it goes by the buttons on view then. An error that can
        // be refused sounds like a message.
        bool asks = _buttonCancelRoot.Live() is { Active: true };
        if (_invokedType == ModalType.Error && !asks)
            _onErrorSpot.Live()?.CueWithName("onError");
        else if (_invokedType is ModalType.Message or ModalType.Error)
            _onMessageSpot.Live()?.CueWithName("onMessage");
    }

    private IEnumerator DelayedShutdown()
    {
        _buttonAccept.Live()?.Object.Get<Animator>()?.SetTrigger("Reset");
        _buttonCancel.Live()?.Object.Get<Animator>()?.SetTrigger("Reset");
        // Leaves the buttons' animators a moment to act on Reset before the object goes inactive.
        yield return Wait.Seconds(SHUTDOWN_DELAY);
        Object.Active = false;
    }
}
