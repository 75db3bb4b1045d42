/*
 * Configure stores what to ask and Show puts it up. Both buttons and Hide end in Answer, which
 * closes the dialog, runs the chosen action and then reports that the popup is hidden.
 */
namespace Heist;

/// <summary>Stands in: a clan's gift or invitation is put as a plain question in the dialog.</summary>
public sealed class ClanInfoPopup : Component
{
    private FE.Core.ClanPopupInfo _info;
    private Action? _onHidden;
    /// <summary>
    /// The dialog's handle, passed by reference to Core; nonzero counts as showing.
    /// </summary>
    private int _modal;

    public bool isShowing => _modal != 0;

    public void Configure(FE.Core.ClanPopupInfo info, Action? onHiddenCallback) => (_info, _onHidden) = (info, onHiddenCallback);

    public void Show() =>
        FE.Core.instance.ShowModal(
            ref _modal,
            new ModalParams(
                ModalType.Message,
                Title: Markup.Escape(_info.fromName),
                Message: FE.TextHelper.GetGeneralText($"CLAN_NOTICE_{_info.mode}"),
                OnPositveAction: () => Answer(_info.onPositive),
                OnNegativeAction: () => Answer(_info.onNegative)
            )
        );

    public void Hide()
    {
        if (isShowing)
            Answer(null);
    }

    private void Answer(Action? answer)
    {
        FE.Core.instance.DismissModal(ref _modal);
        answer?.Invoke();
        _onHidden?.Invoke();
    }
}
