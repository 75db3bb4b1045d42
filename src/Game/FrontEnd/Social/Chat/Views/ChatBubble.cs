namespace FE;

/// <summary>A bubble of the column: the player's own lines on the right, all others on the left.</summary>
public sealed class ChatBubble : Component
{
    public SceneObject LeftSide = null!;
    public SceneObject RightSide = null!;
    public Label LeftMessage = null!;
    public Label RightMessage = null!;

    public void Setup(ChatText line)
    {
        bool isOwn = line.type == ChatText.Type.YOU;
        (LeftSide.Active, RightSide.Active) = (!isOwn, isOwn);
        (isOwn ? RightMessage : LeftMessage).Text = line.message ?? "";
    }
}
