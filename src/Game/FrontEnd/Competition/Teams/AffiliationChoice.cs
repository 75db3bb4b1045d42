/*
 * Offers one card for each side of the promoted event and sends the player's choice to the server.
 * PerformInvoke looks up the event and fills the cards; a click declares the side behind a waiting
 * modal, and the answer brings a notice whose button leaves the screen. With no event to be found,
 * OnShown leaves by itself.
 */
namespace FE;

/// <summary>Before a team event the player takes a side. Whatever the server answers, he goes on to the hub.</summary>
public sealed class AffiliationChoice : PlainScreen
{
    public AffiliateCard[] _cards = [];
    public Label _title = null!;

    private Constants.AffiliatedEvent? _event;
    private Constants.Affiliation? _selected;

    /// <summary>An event that has ended on the way here leaves nothing to choose.</summary>
    public override void OnShown()
    {
        base.OnShown();
        if (_event == null)
            StartRoutine(LeaveOnceSettled());
    }

    public void OnSelectedAffiliation(Constants.Affiliation side)
    {
        // The first click counts. Later ones are ignored until PerformInvoke clears the selection.
        if (_selected != null)
            return;
        _selected = side;
        // ShowModal receives this by reference and the reply passes it to DismissModal, so the
        // same variable ties the two calls to one modal.
        int waiting = 0;
        Core.instance.ShowModal(
            ref waiting,
            new ModalParams(
                ModalType.Status,
                ModalFeature.Spinner | ModalFeature.TitlePleaseWait,
                Message: $"WIP: affiliation mechanic {_event!.ID},{side.Fealty}"
            )
        );
        PlayerProfile.instance.DeclareAffiliation(_event.ID, side.Fealty, error =>
        {
            Core.instance.DismissModal(ref waiting);
            HandleAffiliationChoice(error);
        });
    }

    public void HandleAffiliationChoice(string? error)
    {
        // A null or empty error means success. Either notice gets Leave as its action, so a
        // refusal doesn't hold the player here.
        ModalParams notice = string.IsNullOrEmpty(error)
            ? new(ModalType.Status, ModalFeature.Accept, "SUCCESS", $"Joined {_selected!.Fealty}")
            : new(ModalType.Error, ModalFeature.Accept | ModalFeature.TitleError, Message: TextHelper.GetErrorText(error));
        Core.instance.ShowModal(notice with { OnPositveAction = Leave });
    }

    protected override void PerformInvoke()
    {
        base.PerformInvoke();
        (_event, _selected) = (Constants.FindPromotedEvent(TimeHelper.nowDT), null);
        if (_event == null)
            return;
        _title.Text = _event.Title;
        foreach ((AffiliateCard card, Constants.Affiliation side) in _cards.Zip(_event.Affiliations.Values))
            card.Initialise(side, OnSelectedAffiliation);
    }

    private void Leave() => eventListener.OnEvent(Noteable.AffiliationMade);

    private IEnumerator LeaveOnceSettled()
    {
        // Leaving waits until the director has finished changing to this screen. With no live
        // director the wait ends at once.
        yield return Wait.While(() => Director.instance.Live()?.isChangingScreen == true);
        Leave();
    }
}
