using System.Security.Cryptography;

namespace Heist;

/// <summary>Who this device is to the server, and whether the last run ended well.</summary>
public static class DeviceHelper
{
    private const string DEVICE_ID_KEY = "shared:deviceid";
    private const string CRASH_KEY = "_crashed";

    private static bool? crashDetected;

    static DeviceHelper() =>
        World.ShuttingDown += () =>
        {
            if (crashDetected != null)
                Preferences.SetText(CRASH_KEY, "no");
            crashDetected = null;
        };

    /// <summary>The first question of a run also leaves the mark that only an orderly end takes away.</summary>
    public static bool CrashDetected => crashDetected ??= ExchangeCrashMark();

    /// <summary>Random, made once and kept in the key store.</summary>
    public static string GetDeviceId()
    {
        if (Keychain.Get(DEVICE_ID_KEY) == "")
            Keychain.Set(DEVICE_ID_KEY, RandomNumberGenerator.GetHexString(16, lowercase: true));
        return Keychain.Get(DEVICE_ID_KEY);
    }

    public static string GetDeviceHash(string salt) => Hashes.Md5OfAscii(GetDeviceId() + salt);

    public static string GetDeviceName() => string.Concat(DeviceFacts.Model.Where(char.IsAsciiLetterOrDigit));

    /// <summary>A desktop has no advertising id.</summary>
    public static string GetDeviceAdId() => "";

    public static string GetUserLanguage() => DeviceFacts.Language;

    /// <summary>A desktop has nothing that vibrates.</summary>
    public static void Vibrate(int msec) { }

    private static bool ExchangeCrashMark()
    {
        bool marked = Preferences.GetText(CRASH_KEY) == "yes";
        Preferences.SetText(CRASH_KEY, "yes");
        return marked;
    }
}
