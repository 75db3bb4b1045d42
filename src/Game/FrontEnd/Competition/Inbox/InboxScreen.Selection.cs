/*
 * Keeps track of which message is selected and which row, if any, shows it now, and sets the
 * buttons from that. A click on a row comes in through OnSelectMessage, and a cell that brings the
 * message back into sight through OnSelectedRowShown. Deleting and claiming call RevealSelectedRow
 * first, since they work through the row. ShowButtons reads the selection, the claim flags and the
 * list, so it has to run after a change to them.
 */
namespace FE;

// The selected message, and the six buttons that follow from it.
public sealed partial class InboxScreen
{
    public SceneObject deleteButtonObject = null!;
    public SceneObject claimButtonObject = null!;
    public SceneObject claimAllButtonObject = null!;
    public SceneObject declineClanButtonObject = null!;
    public SceneObject acceptClanButtonObject = null!;
    public SceneObject declineAllClanButtonObject = null!;
    public Button deleteButton = null!;
    public Button claimButton = null!;
    public Button claimAllButton = null!;
    public Button declineClanButton = null!;
    public Button acceptClanButton = null!;
    public Button declineAllClanButton = null!;
    public InboxMessagePopup messagePopup = null!;

    private bool selectionHasRewards;

    /// <summary>It is known by its id, and outlasts its row.</summary>
    public Message? selectedMessage { get; private set; }

    /// <summary>None while the selected message is scrolled out of sight.</summary>
    private InboxScreenMessage? selectedInboxScreenMessage
    {
        // The stored row counts only while it runs and still carries the selected message: if
        // message 5 is selected and its row has been reused for message 8, this reads as null.
        get => field != null && field.IsRunning && field.message!.Id == selectedMessage?.Id ? field : null;
        set;
    }

    public void OnSelectMessage(InboxScreenMessage? row)
    {
        // The old row is told first, while the selection still names its message; after the next
        // line the getter would no longer return it.
        selectedInboxScreenMessage.Live()?.OnSelect(false);
        (selectedInboxScreenMessage, selectedMessage) = (row, row.Live()?.message);
        // Kept apart from the row, so that the delete and claim buttons stay right while the row
        // is out of sight.
        selectionHasRewards = row.Live()?.hasRewards == true;
        ShowButtons();
    }

    public void OnSelectedRowShown(InboxScreenMessage row) => selectedInboxScreenMessage = row;

    /// <summary>Shows the whole of a letter.</summary>
    public void OnRead(InboxScreenMessage row)
    {
        if (row.isCelebrating || row.message is not InboxMessage letter)
            return;
        row.OnSelect(true);
        // Assigned and not added, so that opening one letter after another does not pile up
        // handlers.
        messagePopup.OnPopupClosed = () => isStale = true;
        messagePopup.ReplyClicked = message => StartRoutine(Reply(message));
        messagePopup.ShowMessage(letter);
    }

    /// <summary>Also declines a request.</summary>
    public void OnDeleteMessage()
    {
        if (RevealSelectedRow().Live() is { } row)
        {
            if (selectedMessage is ClanRequestMessage request)
                Profile.DeclineClanJoinRequest([request], null);
            row.OnDelete();
        }
        DropSelection();
        isStale = true;
    }

    /// <summary>For a message that has gone, which must not be marked as read any more.</summary>
    private void DropSelection()
    {
        // Cleared first, so that OnSelectMessage finds no old row to turn off; turning it off
        // would call ReadMessage for the message that has gone.
        selectedInboxScreenMessage = null;
        OnSelectMessage(null);
    }

    /// <summary>Whoever is refused finds what he has written when he has read why.</summary>
    private IEnumerator Reply(InboxMessage letter, string? text = "")
    {
        const int LongestReply = 140;
        var prompt = TextPrompt.Open(text, LongestReply);
        yield return Wait.While(() => prompt.Status == PromptStatus.Visible);
        text = prompt.Text;
        if (prompt.Status == PromptStatus.Done && !string.IsNullOrWhiteSpace(text))
            Profile.SendMessageToFriend(letter.FromUserID!, text, error => Requests.ShowError(error, WriteAgain));

        void WriteAgain()
        {
            if (IsAlive && IsRunning)
                StartRoutine(Reply(letter, text));
        }
    }

    /// <summary>Scrolls back to it, so that the player sees what he acts on.</summary>
    private InboxScreenMessage? RevealSelectedRow()
    {
        // Refilling from the message's index gives it a cell again, and that cell calls
        // OnSelectedRowShown, which sets the row returned below.
        if (selectedMessage != null && selectedInboxScreenMessage == null)
            SmallMessageContainer.Refill(listed.FindIndex(message => message.Id == selectedMessage.Id));
        return selectedInboxScreenMessage;
    }

    private void ShowButtons()
    {
        bool isSelected = selectedMessage != null;
        bool isRequest = selectedMessage is ClanRequestMessage;
        // A claim under way, of one row or of all, disables all six buttons.
        bool isFree = claimingRow == null && !isClaimingAll;
        deleteButtonObject.Active = claimButtonObject.Active = claimAllButtonObject.Active = !isRequest;
        declineClanButtonObject.Active = acceptClanButtonObject.Active = declineAllClanButtonObject.Active = isRequest;

        // A message with rewards can be claimed but not deleted; for one without, it is the other
        // way round.
        deleteButton.Interactable = isFree && isSelected && !selectionHasRewards;
        claimButton.Interactable = isFree && isSelected && selectionHasRewards;
        claimAllButton.Interactable =
            isFree
            && listed.Exists(static message =>
                message is ClanGiftMessage or ClanJoinGiftMessage or InboxMessage { RawItemList.Count: > 0 }
            );
        declineClanButton.Interactable = isFree && isSelected;
        // A full clan can still decline, but not accept.
        acceptClanButton.Interactable = isFree && isSelected && Profile.clanMembers.Count < Constants.GameGlobals.clanMaxMembers;
        declineAllClanButton.Interactable = isFree && listed.Exists(static message => message is ClanRequestMessage);
    }
}
