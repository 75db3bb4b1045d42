/*
 * Accepts or declines the players who ask to join the clan. Accepting sends the selected request
 * and, once it is answered, deletes it and marks the list stale, unless the error leaves it open.
 * Declining all asks for confirmation first. The list itself is rebuilt by the screen's next
 * steps, which look at isStale.
 */
namespace FE;

// The leader's answers to those who ask to join.
public sealed partial class InboxScreen
{
    private const string JoinedElsewhere = "clan_cannot_join";

    /// <summary>The request stays when the server could not take the player in but may later.</summary>
    public void OnAcceptClanRequest()
    {
        if (selectedMessage is not ClanRequestMessage request || !Profile.inClan)
            return;
        Core.instance.ShowCommunicatingModal();
        Profile.AcceptClanJoinRequest(request.requestPlayerID, OnAnswer);

        void OnAnswer(string? error)
        {
            Core.instance.DismissCommunicatingModal();
            if (!string.IsNullOrEmpty(error))
                Debug.LogWarning($"AcceptClanJoinRequest: {error}");
            // This error is told and then falls through to the deletion, since the request can no
            // longer succeed; other errors return before it.
            if (error == JoinedElsewhere)
            {
                Core.instance.ShowSmallModal(
                    new ModalParams(ModalType.Error, ModalFeature.Ok, TextHelper.GetStoreText("CLAN_ALREADY_JOINED"), "")
                );
            }
            else if (!string.IsNullOrEmpty(error))
            {
                Requests.ShowError(error);
                return;
            }
            // This is the request that was sent, even if another message has been selected since.
            Profile.DeleteMessage(request);
            isStale = true;
        }
    }

    public void OnDeclineAllRequests() =>
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Error,
                ModalFeature.Ok | ModalFeature.Refuse,
                TextHelper.GetStoreText("CLAN_CONFORM_DECLINE_ALL"),
                "",
                OnPositveAction: DeclineAll
            )
        );

    private void DeclineAll()
    {
        Core.instance.ShowCommunicatingModal();
        // Takes the requests from the profile and not from the list, so those that the list left
        // out are declined too.
        Profile.DeclineClanJoinRequest([.. Profile.ClanRequestMessages.Values], Core.instance.DismissCommunicatingModal);
        isStale = true;
    }
}
