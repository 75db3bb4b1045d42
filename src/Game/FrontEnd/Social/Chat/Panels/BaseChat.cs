/*
 * Routes what a player types into a channel that the subclass names. JoinChat opens the view and
 * hooks the field to OnChatStringSubmit, whose lines go out through the view's PostTyped;
 * LeaveChat undoes both. Without a live view, posting and leaving do nothing.
 */
namespace FE;

/// <summary>Ties a field and a view to a channel.</summary>
public abstract class BaseChat : Component
{
    public Font _chatValidationFont = Font.Regular;
    public char _invalidChatCharacter = ChatHelper.InvalidCharacter;
    public ChatView? _chatView;
    public TextInput chatInput = null!;

    public abstract string GetChannelName();

    public virtual void JoinChat()
    {
        Debug.Log("trying to join chat");
        if (_chatView == null)
        {
            // With no view the field is still hooked up, so a submitted line empties it though
            // nothing is sent. Removing the old handlers first keeps a second join from submitting
            // twice.
            chatInput.Submitted.RemoveAll();
            chatInput.Submitted.Add(OnChatStringSubmit);
            return;
        }

        _chatView.Clear();
        Debug.Log("joined chat");
        _chatView.Open(GetChannelName(), chatInput, OnChatStringSubmit);
    }

    public virtual void LeaveChat() => _chatView.Live()?.Close(chatInput);

    public void OnChatStringSubmit(string text)
    {
        PostChatMessage(text);
        chatInput.Text = "";
    }

    public void PostChatMessage(string text)
    {
        Debug.Log("post chat message");
        _chatView.Live()?.PostTyped(text, _chatValidationFont, _invalidChatCharacter, permitTags: false);
    }

    public void PostStatusMessage(string text) =>
        _chatView.Live()?.PostTyped(text, _chatValidationFont, _invalidChatCharacter, permitTags: true);

    /// <summary>For this player's eyes only.</summary>
    public void ShowStatusMessage(string text) =>
        _chatView.Live()?.PostText(text, resetQueue: false, null, null, "", TimeHelper.nowLocalDT);
}
