using System.Security.Cryptography;

namespace Vq8;

/// <summary>What a phone's system would do for the game, done on a desktop. One lives for each run.</summary>
public sealed class DesktopActivity
{
    public const string OPT_OUT_KEY = "GDPR.optOut";

    private const string ADVERTISING_ID_KEY = "advertisingId";

    public bool gameServicesInstalled = true;
    public bool notificationsEnabled = true;

    /// <summary>A mail was put into the outbox, as this file.</summary>
    public event Action<string>? MailWritten;

    /// <summary>The game was opened from a notification while it ran.</summary>
    public event Action? Opened;

    /// <summary>Counts the times the game was opened from outside.</summary>
    public int intentNumber { get; private set; }

    public bool openedFromNotification => intentNumber > 0;
    public string notificationType { get; private set; } = "";
    public string notificationTitle { get; private set; } = "";
    public string notificationText { get; private set; } = "";
    public string notificationPayload { get; private set; } = "";

    /// <summary>Random and local. Opting out forgets it, so a player who opts in again gets another.</summary>
    public string advertisingId
    {
        get
        {
            if (Keychain.Get(OPT_OUT_KEY) == "1")
                Preferences.Delete(ADVERTISING_ID_KEY);
            else if (!Preferences.Has(ADVERTISING_ID_KEY))
                Preferences.SetText(ADVERTISING_ID_KEY, Guid.NewGuid().ToString());
            return Preferences.GetText(ADVERTISING_ID_KEY);
        }
    }

    public static string NewDeviceId() => RandomNumberGenerator.GetHexString(16, lowercase: true);

    public string getBackupValue(string key, string def) => KeyStore.Get(key, def);

    public void setBackupValue(string key, string value) => KeyStore.Set(key, value);

    public long elapsedRealtime() => (long)DeviceFacts.Uptime.TotalMilliseconds;

    public long millisecondsSinceActivityStart() => Clock.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Starts the game anew, within this process.</summary>
    public void startActivity() => Scenes.Load(Scenes.BootName);

    /// <summary>The window's notices have no settings but this one.</summary>
    public void openNotificationSettings() => notificationsEnabled = true;

    /// <summary>Answers what went wrong, or null.</summary>
    public string? sendEmail(string to, string subject, string body)
    {
        try
        {
            string file = Outbox.Write(to, subject, body);
            Debug.ILog($"A mail lies in the outbox: {file}");
            MailWritten?.Invoke(file);
            return null;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Debug.LogWarning($"The mail could not be written: {e.Message}");
            return e.Message;
        }
    }

    /// <param name="type">"local" or "push".</param>
    public void OpenFromNotification(string type, string title, string text, string payload)
    {
        intentNumber++;
        notificationType = type;
        notificationTitle = title;
        notificationText = text;
        notificationPayload = payload;
        Opened?.Invoke();
    }
}
