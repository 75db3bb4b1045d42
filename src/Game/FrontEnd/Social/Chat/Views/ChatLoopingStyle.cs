/*
 * Moves queued lines into a list that the recycling scroll list draws from. Each step first takes
 * over the queue, then decides in FollowEnd whether to glide towards the end. The canScroll flag
 * links the two: it also settles whether the list jumps to its end after old lines are dropped.
 */
namespace FE;

/// <summary>Chat as a recycling list that follows its end, unless the reader has scrolled away from it.</summary>
public sealed class ChatLoopingStyle : ChatView
{
    public const float SCROLL_RATE = 10;
    public const int MAX_LINES = 500;

    /// <summary>So many of the oldest go at once, since the list has to be laid out anew.</summary>
    private const int LINES_DROPPED = 100;

    public RecyclingList scrollList = null!;

    private readonly List<ChatText> lines = [];
    private bool canScroll = true;

    public int lineCount => lines.Count;

    /// <summary>
    /// The hidden height times the share still below: content 1000, viewport 400 and position 0.75
    /// leave 600 * 0.25 = 150.
    /// </summary>
    private float DistanceToEnd =>
        MathF.Max(0, scrollList.Content.Rect.Height - scrollList.Viewport.Rect.Height) * (1 - scrollList.VerticalPosition);

    public override void Clear()
    {
        textQueue.Clear();
        lines.Clear();
        scrollList.Clear();
        canScroll = true;
    }

    public override void DecodeChat(string senderID, object message, out ChatHelper.DecodedMessage decoded) =>
        ChatHelper.Decode(senderID, message, out decoded, prependName: false);

    public override void PostText(
        string text,
        bool resetQueue,
        string? senderName,
        Constants.ThiefMask? mask,
        string partyID,
        DateTime time,
        string? senderID = null
    )
    {
        base.PostText(text, resetQueue, senderName, mask, partyID, time, senderID);
        // The player's own line resumes following even if he had scrolled away; a line of another
        // leaves the flag as it was.
        canScroll |= IsLocalPlayer(senderID);
    }

    protected override void OnStep()
    {
        if (textQueue.Count > 0)
            TakeQueuedLines();
        FollowEnd();
    }

    private void TakeQueuedLines()
    {
        bool startsAfresh = lines.Count == 0;
        lines.AddRange(textQueue);
        textQueue.Clear();
        // The queue brings at most 100 lines, so 500 can grow to 600 and one drop is enough. A
        // reader who has scrolled away gets a Refresh instead of a jump to the end.
        if (lines.Count > MAX_LINES)
        {
            lines.RemoveRange(0, LINES_DROPPED);
            startsAfresh = canScroll;
        }

        (scrollList.Items, scrollList.TotalCount) = (lines, lines.Count);
        if (startsAfresh)
            scrollList.Refill(lines.Count - 1);
        else
            scrollList.Refresh();
    }

    private void FollowEnd()
    {
        const float Near = 0.5f;
        // Dragging is tested first, so that the list does not pull against the reader's hand.
        // Otherwise a step of 0.02 s covers a fifth of the remaining way, and the clamp keeps a
        // long step from overshooting.
        if (scrollList.IsDragging || scrollList.IsGliding)
            canScroll = false;
        else if (DistanceToEnd < Near)
            canScroll = true;
        else if (canScroll)
            scrollList.VerticalPosition = Maths.Lerp(scrollList.VerticalPosition, 1, Maths.Clamp01(Clock.Delta * SCROLL_RATE));
    }
}
