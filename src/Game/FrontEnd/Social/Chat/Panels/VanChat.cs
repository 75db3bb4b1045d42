namespace FE;

/// <summary>The talk of a party in its van. Its view is cleared when it is left, not when it is joined.</summary>
public sealed class VanChat : BaseChat
{
    public override string GetChannelName() => ChatHelper.VanChannel(PlayerProfile.instance.Party.partyID);

    public override void JoinChat() => _chatView.Live()?.Open(GetChannelName(), chatInput, OnChatStringSubmit);

    public override void LeaveChat()
    {
        _chatView.Live()?.Clear();
        base.LeaveChat();
    }
}
