/*
 * Each step takes one queued line, pushes out the top entry of the buffer and redraws the column.
 */
namespace FE;

/// <summary>Chat as a fixed column of bubbles, the newest at the bottom.</summary>
public sealed class ChatiMessageStyle : ChatView
{
    public int chatBufferLines = 6;
    public ChatBubble[] bubblePool = [];

    private ChatText[]? buffer;

    public override void Clear()
    {
        textQueue.Clear();
        // Fresh entries have a null message, which turns their bubbles off in Show.
        Show(new ChatText[chatBufferLines]);
    }

    protected override void OnStep()
    {
        if (textQueue.TryDequeue(out ChatText line))
            Show([.. (buffer ?? new ChatText[chatBufferLines]).Skip(1), line]);
    }

    private void Show(ChatText[] lines)
    {
        buffer = lines;
        // Zip stops at the shorter of the two, so surplus bubbles or lines are left alone.
        foreach ((ChatBubble bubble, ChatText line) in bubblePool.Zip(lines))
        {
            bubble.Object.Active = !string.IsNullOrEmpty(line.message);
            bubble.Setup(line);
        }
    }
}
