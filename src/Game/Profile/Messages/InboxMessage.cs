/*
 * Turns a server section into a message with a sender's name and a text in the player's language.
 * The constructor has Localise choose a volume, key and arguments by category, then takes the
 * sender apart. The lookup itself waits until ProcessedText is read. SetLocalisable can replace
 * the choice later, and a missing text or a malformed sender throws FormatException.
 */
namespace Heist;

/// <summary>A message with a sender and a text to show.</summary>
public class InboxMessage : RewardedMessage
{
    private const string SERVER_VOLUME = "server_messages_text";
    private const string UNKNOWN_TITLE = "????";

    private string? _volume;
    private string[]? _textParams;

    public InboxMessage(DataSection ds)
        : base(ds)
    {
        Localise(Text ?? throw new FormatException("it has no text"));
        string from = ds.Text("from", "");
        // "|42|Ann" splits into an empty piece, the id 42 and the name Ann. Without the leading
        // bar the whole value is the name and FromUserID stays null.
        if (from.StartsWith('|'))
        {
            // The name may hold bars of its own.
            (FromUserID, from) = from.Split('|', 3) is [_, var id, var name]
                ? (id, name)
                : throw new FormatException("the sender has no name");
        }
        From = string.IsNullOrEmpty(from) ? GetText("inbox_text", "ADMIN") : from;
    }

    public string From { get; }

    /// <summary>Null when no player sent it.</summary>
    public string? FromUserID { get; }

    /// <summary>Made anew on every read, so that it follows the language.</summary>
    public string ProcessedText => LocalisedText.Replace("\\n", "\n");

    private string LocalisedText
    {
        get
        {
            // Categories that Localise does not handle have no key, so their text is shown as the
            // server sent it.
            if (string.IsNullOrEmpty(_volume) || string.IsNullOrEmpty(TextKey))
                return Text!;
            return _textParams == null ? GetText(_volume, TextKey) : FormatText(_volume, TextKey, _textParams);
        }
    }

    public static string GetText(string volume, string key) => Texts.Get(volume, key);

    public static string FormatText(string volume, string key, string[] args) => Texts.Format(volume, key, [.. args]);

    public void SetLocalisable(string volume, [TextKey] string key, string[]? args)
    {
        _volume = volume;
        TextKey = key;
        _textParams = args;
    }

    private void Localise(string text)
    {
        // The end of a season or event has a second wording for a message that brings no items.
        string noReward = RawItemList.Count == 0 ? "_NO_REWARD" : "";
        switch (Category)
        {
            case "tb" or "tut" or "ofwl":
                // "vol:KEY,5,Ann" gives volume vol, key KEY and the arguments 5 and Ann. "KEY"
                // alone falls back to the server volume with null arguments.
                string[] pieces = text.Split(',');
                (string volume, string key) = pieces[0].Split(':') is [var first, var second, ..]
                    ? (first, second)
                    : (SERVER_VOLUME, pieces[0]);
                SetLocalisable(volume, key, pieces.Length > 1 ? pieces[1..] : null);
                break;
            case "sr":
                SetLocalisable(SERVER_VOLUME, "RANK_SEASON_END_MESSAGE" + noReward, [SeasonTitle()]);
                break;
            case "srr":
                SetLocalisable(SERVER_VOLUME, "RANK_SEASON_RANK_REWARD_MESSAGE", [SeasonTitle()]);
                break;
            case "ae":
                SetLocalisable(SERVER_VOLUME, "AFFILIATED_EVENT_END_MESSAGE" + noReward, [EventTitle()]);
                break;
            case "aep":
                SetLocalisable(SERVER_VOLUME, "AFFILIATED_EVENT_PARTICIPANT_END_MESSAGE" + noReward, [EventTitle()]);
                break;
        }

        // The season's reward popup reads the player's score and place from behind the id.
        string SeasonTitle() => Constants.GetSeason(Pieces(1)[0])?.title ?? UNKNOWN_TITLE;

        // The whole text is the event's id here, while a season's id is only the piece before the
        // first colon.
        string EventTitle() => Constants.FindAffiliatedEvent(text)?.Title ?? UNKNOWN_TITLE;
    }
}
