/*
 * Picks the row component that fits the message at a given index, fills it and hides the one shown
 * before. ScrollCellIndex asks the screen for the message and the selection, and Use swaps the
 * rows. A row whose message is the selected one is handed back to the screen, which keeps its own
 * reference to it.
 */
using FE;

namespace Heist;

/// <summary>One place of the inbox's list. It holds a row of each kind, and shows the one that suits its message.</summary>
public sealed class InboxCell : Component
{
    public InboxSmallMessage letter = null!;
    public InboxClanRequestMessage request = null!;
    public InboxClanGiftMessage gift = null!;
    public InboxClanJoinGiftMessage joinGift = null!;

    private InboxScreenMessage? shown;

    private InboxScreen Inbox => field = field.Live() ?? Object.GetInParents<InboxScreen>()!;

    public void ScrollCellIndex(int index)
    {
        Message message = Inbox.MessageAt(index);
        (bool isSelected, InboxScreenMessage.OnSelected onSelected) = (message.Id == Inbox.selectedMessage?.Id, Inbox.OnSelectMessage);
        switch (message)
        {
            case ClanGiftMessage m:
                Use(gift).Init(m, isSelected, onSelected);
                break;
            case ClanJoinGiftMessage m:
                Use(joinGift).Init(m, isSelected, onSelected);
                break;
            case ClanRequestMessage m:
                Use(request).Init(m, isSelected, onSelected);
                break;
            default:
                // Whatever is left must be an InboxMessage, or the cast throws.
                Use(letter).Init((InboxMessage)message, isSelected, onSelected);
                break;
        }
        if (isSelected)
            Inbox.OnSelectedRowShown(shown!);
    }

    private T Use<T>(T row)
        where T : InboxScreenMessage
    {
        // A row of the same kind is refilled without being hidden; the new row is made active by
        // its Init, not here.
        if (shown != row)
            shown.Live()?.Object.Active = false;
        shown = row;
        return row;
    }
}
