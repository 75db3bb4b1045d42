/*
 * Connects the hub to the general chat channel and posts typed lines and notifications to its
 * ticker. Text comes from the prompt, which ReadKeyboard polls, or from the input field; both go
 * through PostChatMessage, which drops empty or muted text, shortens it and encodes it.
 */
namespace FE;

// The one line of the general chat.
public sealed partial class EnterVault
{
    public const string GeneralChatNameFormat = "general_{0}";

    public ChatView? _chatTicker;
    public Button _chatButton = null!;
    public TextInput? _chatInput;

    private TextPrompt? _keyboard;

    /// <summary>The text, or its beginning and the suffix when it has more than so many characters.</summary>
    internal static string Shorten(string text, int longest, string suffix)
    {
        if (text.Length <= longest)
            return text;
        // The suffix counts towards the limit: with longest 10 and a suffix of 3, 7 characters are
        // kept. A suffix longer than the limit is still returned whole.
        int kept = Math.Max(0, longest - suffix.Length);
        // A cut between the two halves of a surrogate pair would leave a broken character, so the
        // first half is dropped too and the result is one shorter.
        return text[..(kept > 0 && char.IsHighSurrogate(text[kept - 1]) ? kept - 1 : kept)] + suffix;
    }

    public void OnTickerClicked()
    {
        // The null test keeps a second prompt from opening over the first.
        if (!isDismissing && TextPrompt.IsSupported && _keyboard == null && !Profile.generalChatMute)
            _keyboard = TextPrompt.Open();
    }

    public void OnChatTextEntered(string message)
    {
        PostChatMessage(message);
        _chatInput.Live()?.Text = "";
    }

    public void OnNotificationShown(NotificationData data)
    {
        if (ChatHelper.Encode(data) is { } record)
            _chatTicker.Live()?.PostMessage(record);
    }

    private void JoinChat()
    {
        if (_chatTicker == null)
            return;
        if (Core.instance.Live()?.Switchboard.Live() is { Connected: false } switchboard)
            switchboard.AttemptConnect();

        // The last visit's lines would run on until the channel has answered, and then start again.
        _chatTicker.Clear();
        _chatTicker.JoinChat(ChatHelper.GeneralChannel(Profile.generalChatChannel));
    }

    private void ReadKeyboard()
    {
        if (_keyboard == null || _keyboard.Status == PromptStatus.Visible)
            return;
        // A prompt that ended in another state is dropped unposted. Forgetting it afterwards lets
        // the next click open a new one.
        if (_keyboard.Status == PromptStatus.Done)
            PostChatMessage(_keyboard.Text);
        _keyboard = null;
    }

    private void CloseKeyboard()
    {
        _keyboard.Live()?.Close();
        _keyboard = null;
    }

    private void PostChatMessage(string text)
    {
        // The mute is tested again, since it may have been set after the prompt opened.
        if (string.IsNullOrEmpty(text) || Profile.generalChatMute)
            return;
        text = Shorten(text, Constants.GameGlobals.maxCharactersTickerChat, TextHelper.GetGeneralText("CHAT_CONTINUATION"));
        if (ChatHelper.Encode(text, permitTags: false) is { } record)
            _chatTicker.Live()?.PostMessage(record);
    }
}
