/*
 * Gives a script control of what surrounds the game, such as ads, store, analytics, sign-in,
 * notifications and content. The fault steps set a static Fault on a desktop service; others call
 * the game's helpers in place of the platform, as when a notification is opened or a push token
 * arrives. Steps that need a running component find it through Running, and those that show or
 * hide ads go through Adverts, so both fail with a message while the services are not there.
 */
using Ads;
using Heist;
using Vq8;

namespace Desktop;

/// <summary>The steps that make the desktop's services fail, and that do what the world outside would do to a phone.</summary>
internal static class PlatformSteps
{
    private static IAdsService Adverts => Service.activeService ?? throw new StepFailure("there is no ad service yet");

    [Step("platform adverts fault _", Prepares = true)]
    private static void HinderAdverts(AdMediation.Faults fault) => AdMediation.Fault = fault;

    [Step("platform adverts simulated", Prepares = true)]
    private static void SimulateAdverts() => AdsService.useSimulated = true;

    /// <summary>What becomes of it is logged, as in "Advert RV_Bags: Closed".</summary>
    [Step("platform adverts show _ _")]
    private static void ShowAdvert(AdType type, string placement)
    {
        // Taking Tell off before adding it keeps it subscribed just once however often the step
        // runs; without that, a second show would log each change twice. Taking it off when it is
        // not there, or from null, changes nothing.
        Adverts.OnRewardedVideoStateChanged = Adverts.OnRewardedVideoStateChanged - Tell + Tell;
        Adverts.OnInterstitialStateChanged = Adverts.OnInterstitialStateChanged - Tell + Tell;
        Adverts.OnOfferwallStateChanged = Adverts.OnOfferwallStateChanged - Tell + Tell;
        Action<string> show = type switch
        {
            AdType.RewardedVideo => Adverts.ShowRewardedVideo,
            AdType.Interstitial => Adverts.ShowInterstitial,
            AdType.Offerwall => Adverts.ShowOfferwall,
            _ => id => Adverts.ShowBanner(id, BannerPosition.Bottom),
        };
        show(placement);
    }

    [Step("platform adverts load")]
    private static void LoadInterstitial() => Adverts.LoadInterstitial();

    [Step("platform adverts hide _")]
    private static void HideBanner(string placement) => Adverts.HideBanner(placement);

    [Step("platform store fault _", Prepares = true)]
    private static void HinderStore(DesktopStore.Faults fault) => DesktopStore.Fault = fault;

    [Step("platform analytics fault _", Prepares = true)]
    private static void HinderAnalytics(AnalyticsClient.Faults fault) => AnalyticsClient.Fault = fault;

    /// <summary>The event file holds these events in this order, among others.</summary>
    [Step("platform analytics holds _")]
    private static void ExpectEvents(string[] names)
    {
        // What is still held back has to be in the file before it is read. A file that does not
        // exist counts as one without events, so the failure below names the missing event.
        AnalyticsClient.Flush();
        string[] lines = File.Exists(AnalyticsClient.FilePath) ? File.ReadAllLines(AnalyticsClient.FilePath) : [];
        List<string> events = [.. lines.Select(line => System.Text.Json.Nodes.JsonNode.Parse(line).Member("event").AsText())];
        int next = 0;
        foreach (string name in names)
        {
            // The search starts just after the last hit, so a name given twice needs two events.
            // With events a, b, a and names a, a, next goes from 0 to 1 and then to 3. IndexOf
            // gives -1 for a miss, which makes next 0, a value that no hit can leave.
            next = events.IndexOf(name, next) + 1;
            if (next == 0)
                throw new StepFailure($"no \"{name}\" in its place among {string.Join(", ", events)}");
        }
    }

    [Step("platform attribution link _", Prepares = true)]
    private static void FollowLink(string link) => MetaAnalytics.DeepLinkHandler.OnDeepLinkEvent(JsonRecords.Write(new { link }));

    [Step("platform attribution install _ _", Prepares = true)]
    private static void ReportInstall(string status, string link = "") =>
        MetaAnalytics.DeepLinkHandler.OnConversionData(JsonRecords.Write(new { zq_status = status, link }));

    [Step("platform notifications allowed _", Prepares = true)]
    private static void AllowNotifications(bool on) => DeviceHelper.activity.notificationsEnabled = on;

    /// <param name="type">"local" or "push".</param>
    [Step("platform notifications opened _ _ _", Prepares = true)]
    private static void OpenFromNotification(string type, string text, string payload = "") =>
        DeviceHelper.activity.OpenFromNotification(type, "", text, payload);

    [Step("platform notifications schedule _ _ _")]
    private static void Schedule(int seconds, string title, string text) =>
        NotificationHelper.SetLocalNotification(new(seconds, title, text));

    [Step("platform notifications push _ _ _")]
    private static void Push(string title, string text, string payload = "") => Running<NoticeBoard>().Push(title, text, payload);

    [Step("platform notifications token _")]
    private static void GivePushToken(string token) => Running<NotificationHelper>().OnPushToken(token);

    [Step("platform signin fault _", Prepares = true)]
    private static void HinderSignIn(GameServices.Faults fault) => GameServices.Fault = fault;

    /// <summary>Goes on with a new account of the same person.</summary>
    [Step("platform signin another")]
    private static void BeginAnotherAccount() =>
        Running<GooglePlayServicesHelper>().SwitchProfile("", "", done => Log.Info($"Account switch: {(done ? "done" : "failed")}"));

    /// <summary>Before the door. The game takes the consent for granted, and never asks by itself.</summary>
    [Step("platform signin ask")]
    private static void AskForConsent() => Running<FE.PostSignIn>()._loginContainer.Active = true;

    [Step("platform content fault _", Prepares = true)]
    private static void HinderContent(LocalContentHost.Faults fault) => LocalContentHost.Fault = fault;

    /// <summary>For the rest of this run a host on this machine is the content server, and has this file of the game's data.</summary>
    [Step("platform content serves _ as _", Prepares = true)]
    private static void ServeContent(string file, string path)
    {
        // Each call makes a host of its own with one file, which lives until ShuttingDown disposes
        // of it. The file is read once, here, so later changes to it are not served. The alias is
        // a function, so the host's address is read when the alias is used.
        var host = new LocalContentHost();
        host.Publish(path, File.ReadAllBytes(Path.Combine(DataFiles.Root, file)));
        Internet.Aliases[BuildVersion.CDN_URL] = () => host.Address.TrimEnd('/');
        World.ShuttingDown += host.Dispose;
    }

    [Step("platform mail _ _ _")]
    private static void Mail(string to, string subject, string body) => DeviceHelper.SendEmail(to, subject, body);

    private static T Running<T>()
        where T : Component => Scenes.Find<T>() ?? throw new StepFailure("the services have not started yet");

    /// <summary>
    /// A named method and not a lambda, because ShowAdvert can take it off again only if the
    /// delegates are equal, as two made from the same static method are.
    /// </summary>
    private static void Tell(AdState state, string placement) => Log.Info($"Advert {placement}: {state}");
}
