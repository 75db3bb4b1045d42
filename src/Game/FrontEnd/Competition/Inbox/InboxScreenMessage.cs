using FE;

namespace Heist;

/// <summary>A row of the inbox. It is used for one message after another as the list scrolls.</summary>
public class InboxScreenMessage : Component
{
    public Label timeStamp = null!;
    public Label fromText = null!;
    public Label messageText = null!;
    public Image background = null!;
    public Button selectionButton = null!;

    /// <summary>The first is the colour of every row that is not selected.</summary>
    public Colour unread = new(0.7f, 0.9f, 0.7f);
    public Colour selected = Colour.White;

    private OnSelected? onSelected;

    public delegate void OnSelected(InboxScreenMessage? row);

    public Message? message { get; private set; }

    public bool hasRewards { get; protected set; }

    /// <summary>From the start of a claim to the end of its celebration.</summary>
    public bool isCelebrating { get; protected set; }

    public static string FormatText(string key, params ReadOnlySpan<object?> args) => Texts.Format("inbox_text", key, args);

    public void Init(Message m, bool isSelected, OnSelected? callback)
    {
        (message, onSelected) = (m, callback);
        Object.Active = selectionButton.Interactable = true;
        timeStamp.Text = TimeHelper.MillisecondsSinceEpochToLocalTime(m.Timestamp).ToString("g", DeviceFacts.Culture);
        background.Colour = isSelected ? selected : unread;
    }

    public void OnClick() => OnSelect(true);

    public void OnSelect(bool select)
    {
        if (select)
            onSelected?.Invoke(this);
        if (PlayerProfile.instance.Live() is { } profile && message != null)
        {
            profile.ReadMessage(message);
            Core.instance.Live()?.navBars.UpdateLabels(profile);
        }
        background.Colour = select ? selected : unread;
    }

    public void OnDelete()
    {
        selectionButton.Interactable = false;
        PlayerProfile.instance.DeleteMessage(message!);
    }

    public virtual void OnClaim(InboxScreen.DoneCelebrating? callback) => callback?.Invoke(this);

    /// <summary>The line breaks are put in first, so that a name cannot bring its own.</summary>
    protected static string ServerText(string key, string? name = null) =>
        string.Format(null, Texts.Get("server_messages_text", key).Replace("\\n", "\n"), name);

    /// <summary>An unknown mask leaves the image hidden.</summary>
    protected static void ShowMask(Image image, string maskID) => image.ShowSpriteIfAny(Constants.FindMask(maskID)?.icon);
}
