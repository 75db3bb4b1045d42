namespace FE;

/// <summary>Stands in: there is no chat service to connect to.</summary>
public sealed class ChatSwitchboard : Component
{
    public bool Connected => false;

    public void AttemptConnect() { }
}
