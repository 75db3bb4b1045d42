/*
 * Passes reminders to AlarmReceiver and keeps the due times of the unique ones in the preferences,
 * with a list of their ids so that cancelling can find them. As a component it repeats the check
 * for an opening notification whenever the activity is opened, paused or changes focus. A push
 * token is held in a routine until the messenger is connected, and one token at most is sent per
 * component.
 */
namespace Vq8;

/// <summary>Schedules reminders, knows whether one opened the game, and tells the server where pushes go.</summary>
public sealed partial class NotificationHelper : Component
{
    private const string UNIQUE_IDS_KEY = "notifications:unique";
    private const int PUSH_TOKEN_WAIT = 15000;

    public ServerMessenger? messenger;

    private bool _pushTokenReported;

    public static void SetLocalNotification(LocalNotificationParams param, NotificationChannelParams? channelParams = null)
    {
        NotificationChannelParams channel = channelParams ?? new NotificationChannelParams("", "", "");
        AlarmReceiver.startAlarm(
            param.title,
            param.text,
            param.secondsFromNow,
            param.payload,
            param.audioPath,
            param.vibrate,
            channel.channelId,
            channel.channelName,
            channel.channelDescription
        );
    }

    /// <summary>Does nothing while an earlier one with this id is still to come.</summary>
    public static void SetUniqueLocalNotification(string id, LocalNotificationParams param)
    {
        // The id itself is the preference key, so it must not equal a key used for something else.
        if (Preferences.Has(id) && Preferences.GetFloat(id) > TimeHelper.now)
            return;
        // Due times are in milliseconds: 60 seconds from now is now + 60000. The long factor
        // prevents overflow, as 3,000,000 seconds would already exceed an int.
        Preferences.SetFloat(id, TimeHelper.now + param.secondsFromNow * 1000L);
        // The ids are separated by line breaks, so an id must not contain one. Union keeps a
        // repeated id from being listed twice.
        Preferences.SetText(UNIQUE_IDS_KEY, string.Join('\n', UniqueIds().Union([id])));
        SetLocalNotification(param, null);
    }

    public static void CancelAllLocalNotifications()
    {
        CheckIfOpenedFromNotification();
        AlarmReceiver.cancelAll();

        // A due time that outlived its reminder would keep the next one from being scheduled.
        foreach (string id in UniqueIds())
            Preferences.Delete(id);
        // Goes last, being the only record of which ids have a due time to delete.
        Preferences.Delete(UNIQUE_IDS_KEY);
    }

    public static bool AreNotificationsEnabled() => DeviceHelper.AreNotificationsEnabled();

    public static void OpenNotificationSettings() => DeviceHelper.activity.openNotificationSettings();

    /// <summary>Nobody has to be asked here.</summary>
    public static void RegisterForNotifications() { }

    public void OnPushToken(string token)
    {
        if (!_pushTokenReported)
            StartRoutine(ReportPushToken(token));
    }

    protected override void OnStart()
    {
        DeviceHelper.activity.Opened += CheckAgain;
        CheckIfOpenedFromNotification();
    }

    /// <summary>
    /// Runs on pausing and on resuming alike; the intent number keeps the second check from
    /// reporting the same opening.
    /// </summary>
    protected override void OnAppPause(bool paused) => CheckAgain();

    protected override void OnAppFocus(bool focused) => CheckAgain();

    private static string[] UniqueIds() => Preferences.GetText(UNIQUE_IDS_KEY).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    private IEnumerator ReportPushToken(string token)
    {
        while (messenger == null || !messenger.connected)
            yield return null;
        // Several tokens may have been waiting, since OnPushToken starts a routine for each until
        // one is reported. The first to get here is sent and the others stop.
        if (_pushTokenReported)
            yield break;

        // Set before sending, and the answer is ignored, so a failed report is not repeated.
        _pushTokenReported = true;
        Json json = messenger.GetJsonBuilder();
        json.BeginObject().Name("pushToken").Value(token).EndObject();
        messenger.Send("register push token", json, PUSH_TOKEN_WAIT, (_, _) => { });
        messenger.AddJsonBuilder(json);
    }

    /// <summary>
    /// Create it with the constructor: a default value skips the initializers and leaves the
    /// strings null.
    /// </summary>
    public struct LocalNotificationParams(int secondsFromNow, string title, string text)
    {
        public int secondsFromNow = secondsFromNow;
        public string title = title;
        public string text = text;

        /// <summary>Handed back when the game is opened from the notification.</summary>
        public string payload = "";
        public string audioPath = "";
        public bool vibrate;
        public bool showBadge;
    }

    public sealed class NotificationChannelParams(string id, string name, string description)
    {
        public string channelId = id;
        public string channelName = name;
        public string channelDescription = description;
    }
}
