/*
 * Init fills the labels and restarts the clock, and OnStep adds the time of each frame to
 * TimeShown. Nothing here compares that with TimeToShowSeconds. Hide only raises OnHidden; the
 * handler in Notifications then unsubscribes and destroys the panel.
 */
namespace FE;

/// <summary>Shows one notification and counts its time; its owner decides when that is up.</summary>
public sealed class NotificationPanel : Component
{
    public NotificationTypes Type;
    public Label Title = null!;
    public Label Message = null!;
    public Image Icon = null!;
    public float TimeToShowSeconds;

    public event Action<NotificationPanel>? OnHidden;

    public float TimeShown { get; private set; }

    public void Init(NotificationData data)
    {
        (Title.Text, Message.Text) = (data.Title, data.Message);
        // Without an icon in the data, the panel keeps the sprite it has.
        if (data.Icon != null)
            Icon.Sprite = data.Icon;
        (TimeToShowSeconds, TimeShown) = (data.TimeToShowSeconds, 0);
    }

    public void Hide() => OnHidden?.Invoke(this);

    protected override void OnStep() => TimeShown += Clock.Delta;
}
