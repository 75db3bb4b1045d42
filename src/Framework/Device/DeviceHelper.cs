namespace Vq8;

/// <summary>Everything that the game asks of the machine it runs on.</summary>
public static partial class DeviceHelper
{
    public const string MEDIA_MOUNTED = "mounted";
    public const string MEDIA_MOUNTED_RO = "mounted_ro";

    private const string DEVICE_ID_KEY = "shared:deviceid";
    private const string CRASH_KEY = "_crashed";
    private const int HEAP_RESERVE = 30 << 20;

    public static EmailSendCallback? onEmailSend;

    private static DesktopActivity? currentActivity;
    private static bool crashDetected;
    private static bool heapInitialized;

    static DeviceHelper() => World.ShuttingDown += EndRun;

    /// <summary>The error is null when the mail was handed over.</summary>
    public delegate void EmailSendCallback(string? error);

    /// <summary>The first use of a run also leaves the mark that only an orderly end takes away.</summary>
    public static DesktopActivity activity => currentActivity ?? BeginRun();

    public static bool CrashDetected => activity != null && crashDetected;

    public static long uptime => activity.elapsedRealtime();

    public static long millisecondsSinceStart => activity.millisecondsSinceActivityStart();

    /// <summary>Random, made once and kept in the key store.</summary>
    public static string GetDeviceId()
    {
        if (Keychain.Get(DEVICE_ID_KEY) == "")
            Keychain.Set(DEVICE_ID_KEY, DesktopActivity.NewDeviceId());
        return Keychain.Get(DEVICE_ID_KEY);
    }

    public static string GetDeviceHash(string salt) => Hashes.Md5OfAscii(GetDeviceId() + salt);

    public static string GetDeviceName() => string.Concat(DeviceFacts.Model.Where(char.IsAsciiLetterOrDigit));

    /// <summary>A made-up name, always the same for this device, that tells nothing about it or its user.</summary>
    public static string GetDeviceAlias()
    {
        string[] manners = ["Quiet", "Sly", "Nimble", "Velvet", "Dapper", "Lucky", "Foggy", "Sleepy"];
        string[] creatures = ["Fox", "Magpie", "Otter", "Moth", "Ferret", "Badger", "Cat", "Heron"];
        byte[] hash = Convert.FromHexString(GetDeviceHash("alias"));
        return $"{manners[hash[0] % manners.Length]} {creatures[hash[1] % creatures.Length]}";
    }

    /// <summary>Asked anew each time, because it goes away when the player opts out.</summary>
    public static string GetDeviceAdId() => activity.advertisingId;

    /// <summary>The server reads texts too, so this begins no run.</summary>
    public static string GetUserLanguage() => DeviceFacts.Language;

    public static string GetUserLanguageCode(bool lowerCase) => GetUserLanguageCode(GetUserLanguage(), lowerCase);

    public static string GetUserLanguageCode(string languageInput, bool lowerCase)
    {
        string code = languageInput[..Math.Min(2, languageInput.Length)];
        return lowerCase ? code.ToLowerInvariant() : code;
    }

    public static bool IsPlayServicesInstalled() => activity.gameServicesInstalled;

    public static void MakePlayServicesAvailable() => activity.gameServicesInstalled = true;

    public static Rect GetDeviceSafeArea() => Screen.SafeArea;

    public static void SendEmail(string to, string subject, string body) => OnSendEmail(activity.sendEmail(to, subject, body));

    public static void OnSendEmail(string? error) => onEmailSend?.Invoke(error);

    public static bool IsEmailAvailable() => true;

    /// <summary>No shop is there to review the game in.</summary>
    public static void RequestReview() { }

    /// <summary>The desktop keeps no log of its own for us.</summary>
    public static void Log(string text) { }

    public static string GetExternalStorageState() => MEDIA_MOUNTED;

    public static string GetObbPath() =>
        $"{Folders.Persistent}/Android/obb/{BuildVersion.BUNDLE_ID}/main.{BuildVersion.version}.{BuildVersion.BUNDLE_ID}.obb";

    public static bool RunningOnAndroid() => OperatingSystem.IsAndroid();

    public static bool IsSilentOn() => DeviceFacts.RingerSilent;

    public static float GetMediaVolume() => DeviceFacts.SystemVolume;

    public static bool AreNotificationsEnabled() => activity.notificationsEnabled;

    public static bool IsVibrateOn() => false;

    /// <summary>A desktop has nothing that vibrates.</summary>
    public static void Vibrate(int msec) { }

    public static bool IsOtherAudioPlaying() => false;

    /// <summary>Grows the heap once, so that play does not have to.</summary>
    public static void InitializeHeap()
    {
        if (heapInitialized)
            return;
        heapInitialized = true;
        GC.KeepAlive(GC.AllocateUninitializedArray<byte>(HEAP_RESERVE));
        GC.Collect();
    }

    private static DesktopActivity BeginRun()
    {
        crashDetected = Preferences.GetText(CRASH_KEY) == "yes";
        Preferences.SetText(CRASH_KEY, "yes");
        return currentActivity = new DesktopActivity();
    }

    private static void EndRun()
    {
        if (currentActivity != null)
            Preferences.SetText(CRASH_KEY, "no");
        currentActivity = null;
        onEmailSend = null;
        journal = null;
    }
}
