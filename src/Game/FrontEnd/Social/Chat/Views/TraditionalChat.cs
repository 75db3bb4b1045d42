/*
 * Each step moves at most one queued line into the buffer and rebuilds the label.
 */
namespace FE;

/// <summary>Chat as the last few lines in one label.</summary>
public sealed class TraditionalChat : ChatView
{
    public int chatBufferLines = 6;
    public Label chatTextContainer = null!;

    private string?[] buffer = [];

    protected override void OnStart()
    {
        buffer = new string?[chatBufferLines];
        chatTextContainer.Text = "";
    }

    protected override void OnStep()
    {
        if (!textQueue.TryDequeue(out ChatText line))
            return;

        // One goes for each that comes, so the count stays fixed; null entries give blank rows and
        // keep the newest at the bottom.
        buffer = [.. buffer.Skip(1), line.message];
        chatTextContainer.Text = string.Concat(buffer.Select(entry => entry + '\n'));
    }
}
