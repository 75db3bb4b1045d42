namespace FE;

/// <summary>The cell of the clan's chat, with a look for each kind of line.</summary>
public sealed class ClanChatBubble : Component
{
    public ChatBubbleSide ourSide = null!;
    public ChatBubbleSide otherSide = null!;
    public ChatBubbleSide noSide = null!;
    public ChatBubbleSide system = null!;

    /// <summary>The list wants an answer to this; the content says all.</summary>
    public void ScrollCellIndex(int index) { }

    public void ScrollCellContent(object? data)
    {
        if (data is not ChatText line)
            return;

        ChatBubbleSide chosen = line.type switch
        {
            ChatText.Type.INFO => noSide,
            ChatText.Type.OTHER => otherSide,
            ChatText.Type.SYSTEM => system,
            _ => ourSide,
        };
        foreach (ChatBubbleSide side in (ReadOnlySpan<ChatBubbleSide>)[ourSide, otherSide, noSide, system])
        {
            if (side != chosen)
                side.Hide();
        }

        int[]? badge = line.mask != null ? PlayerProfile.instance.Live()?.clanBadge : null;
        chosen.DisplayMessage(line.title, line.message, line.mask?.icon, badge, line.partyID, line.timeStamp);
    }
}
