/*
 * Keeps the opt-out flag and the two accepted versions in the keychain as whole numbers written as
 * text. The setters store a choice first and then call SyncWithServer, whose message reads all
 * three back from the keychain. While the component exists, it also listens to UserData, and a
 * changed profile that disagrees with the device starts the same send. The two latest versions
 * live only in memory and go back to zero at shutdown.
 */
using System.Globalization;

namespace Vq8;

/// <summary>The player's privacy choices. The device's copy is the authority: where the server's differs, it is told again.</summary>
public sealed class GDPRHelper : Component
{
    public const string GDPR_OPT_OUT_KEY = DesktopActivity.OPT_OUT_KEY;
    public const string GDPR_TERMS_VERSION_KEY = "GDPR.termsVersion";
    public const string GDPR_FACEBOOK_VERSION_KEY = "GDPR.FBVersion";

    public Dataset? UserData;

    static GDPRHelper() => World.ShuttingDown += () => LatestTermsVersion = LatestFacebookTermsVersion = 0;

    public static GDPRHelper? instance { get; private set; }
    public static int LatestTermsVersion { get; set; }
    public static int LatestFacebookTermsVersion { get; set; }

    public static bool OptedOut => Keychain.Get(GDPR_OPT_OUT_KEY, "0") == "1";
    public static int AcceptedTermsVersion => Read(GDPR_TERMS_VERSION_KEY);
    public static bool TermsAccepted => AcceptedTermsVersion > 0;
    public static int FacebookAcceptedVersion => Read(GDPR_FACEBOOK_VERSION_KEY);
    /// <summary>
    /// While no latest version is known (0) this is false, whatever was accepted. With latest 2, an
    /// accepted 1 is false and an accepted 2 is true.
    /// </summary>
    public static bool FacebookTermsAccepted => LatestFacebookTermsVersion >= 1 && FacebookAcceptedVersion >= LatestFacebookTermsVersion;

    public static void OptOut(bool optOut)
    {
        if (optOut == OptedOut)
            return;
        Store(GDPR_OPT_OUT_KEY, optOut ? 1 : 0);
        SyncWithServer();
    }

    public static void SetTermsAccepted()
    {
        if (TermsAccepted)
            return;
        // Acceptance is recorded as version 1, replacing whatever the latest version was.
        LatestTermsVersion = 1;
        Store(GDPR_TERMS_VERSION_KEY, LatestTermsVersion);
        SyncWithServer();
    }

    public static void SetFacebookTermsAccepted()
    {
        if (FacebookTermsAccepted)
            return;
        // SetLatestFacebookTermsVersion has to come first: with the latest still 0, a 0 is stored
        // and the terms stay unaccepted.
        Store(GDPR_FACEBOOK_VERSION_KEY, LatestFacebookTermsVersion);
        SyncWithServer();
    }

    public static void SetLatestFacebookTermsVersion(int version) => LatestFacebookTermsVersion = version;

    /// <summary>
    /// The resets change only the device. The server hears of them with the next send.
    /// </summary>
    public static void ResetTerms() => Store(GDPR_TERMS_VERSION_KEY, 0);

    public static void ResetFacebook() => Store(GDPR_FACEBOOK_VERSION_KEY, 0);

    public static void ResetOptOut() => Store(GDPR_OPT_OUT_KEY, 0);

    public static void ResetUser()
    {
        ResetOptOut();
        ResetTerms();
        ResetFacebook();
    }

    /// <summary>Does nothing without a session and an account; the profile's next change makes up for it.</summary>
    public static void SyncWithServer()
    {
        if (instance.Live()?.UserData.Live() is { uniqueId: not "" } user && user.messenger.Live() is { connected: true })
            user.Send("gdpr", IfRefused.Unnoticed, WriteChoices, null);
    }

    protected override void OnCreate()
    {
        instance = this;
        // UserData must be set before this runs, or nothing is subscribed and a differing profile
        // goes unnoticed.
        UserData.Live()?.Subscribe(OnSectionChange);
    }

    protected override void OnDestroy()
    {
        instance = null;
        UserData.Live()?.Unsubscribe(OnSectionChange);
    }

    /// <summary>
    /// A missing or unreadable number counts as 0, which means not accepted.
    /// </summary>
    private static int Read(string key) => int.TryParse(Keychain.Get(key, "0"), CultureInfo.InvariantCulture, out int stored) ? stored : 0;

    private static void Store(string key, int value) => Keychain.Set(key, value.ToString(CultureInfo.InvariantCulture));

    private static void WriteChoices(Json json)
    {
        json.Name("optOut").Value(OptedOut ? 1 : 0);
        json.Name("fbVer").Value(FacebookAcceptedVersion);
        json.Name("termsVer").Value(AcceptedTermsVersion);
    }

    private static void OnSectionChange(SectionChange change, DataSection section)
    {
        if (change != SectionChange.Modified || section.id != "profile")
            return;
        section.Get("optOut", out int optOut);
        section.Get("termsVersion", out int termsVersion);
        section.Get("fbVersion", out int fbVersion);
        // Once the profile matches the device nothing more is sent, so an answering profile change
        // does not start an endless exchange.
        if ((optOut == 1) != OptedOut || termsVersion != AcceptedTermsVersion || fbVersion != FacebookAcceptedVersion)
            SyncWithServer();
    }
}
