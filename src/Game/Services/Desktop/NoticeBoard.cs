/*
 * Feeds notices to the screen from one queue. Post and OnMailWritten add to it, and each OnStep
 * does one thing: it ages the notice on show, opens the next waiting one, or turns a due alarm
 * into a queued one.
 */
namespace Heist;

/// <summary>Shows, one after another, the reminders that fall due, the pushes that arrive and word of a mail in the outbox.</summary>
public sealed class NoticeBoard : Component
{
    private readonly Queue<(string Title, string Text, string Sound, Action? OnClick)> waiting = new();
    private Notice? showing;
    private bool hasFocus = true;

    /// <summary>Whatever the server pushes to a device arrives here.</summary>
    public void Push(string title, string text, string payload) => Post("push", title, text, payload);

    protected override void OnStart() => DeviceHelper.activity.MailWritten += OnMailWritten;

    protected override void OnAppFocus(bool focused) => hasFocus = focused;

    protected override void OnStep()
    {
        // Without focus the age grows by 0, so a notice does not run out unseen. An alarm is taken
        // only when nothing is showing or waiting.
        if (showing != null)
            showing.Age(hasFocus ? Clock.UnscaledDelta : 0);
        else if (waiting.TryDequeue(out (string Title, string Text, string Sound, Action? OnClick) next))
            showing = Notice.Show(next.Title, next.Text, next.Sound, next.OnClick);
        else if (AlarmReceiver.TakeDue() is { } alarm)
            Post("local", alarm.Title, alarm.Text, alarm.Payload, alarm.Sound);
    }

    private void Post(string type, string title, string text, string payload, string sound = "")
    {
        // Checked on arrival: what comes while notifications are off is dropped, not kept for
        // later. Mail does not pass through here.
        if (DeviceHelper.AreNotificationsEnabled())
            waiting.Enqueue((title, text, sound, () => DeviceHelper.activity.OpenFromNotification(type, title, text, payload)));
    }

    private void OnMailWritten(string file) =>
        waiting.Enqueue(
            (Texts.Get("desktop_text", "MAIL_TITLE"), Texts.Format("desktop_text", "MAIL_TEXT", Path.GetFileName(file)), "", null)
        );
}
