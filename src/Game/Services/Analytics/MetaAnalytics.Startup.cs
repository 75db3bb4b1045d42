/*
 * Reports moments of a run by filling an AnalyticsPayload and passing it to SendEvent, which sends
 * or queues it. OpenGate calls three of the reports in a fixed order: device facts first, app
 * start once the service is ready or given up on, and the opening notification once the player
 * profile is initialised. A report that sends builds a new payload through Fields, Here or Timed,
 * so no two events share one.
 */
namespace Heist;

// The start of a run, the screens visited, links followed and levels reached.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// In characters, counted back from the end of the text.
    /// </summary>
    private const int LONGEST_VENDOR = 512;

    /// <summary>
    /// The first step of OpenGate, so the event waits in the queue; the hardware facts in it are
    /// those read at this call.
    /// </summary>
    public static void ReportAnalyticsInitialised()
    {
        AnalyticsPayload payload = Fields("device_cpu_cores", Environment.ProcessorCount);
        payload.Add("device_cpu_frequency", DeviceFacts.ProcessorMegahertz);
        payload.Add("device_cpu_type", DeviceFacts.Processor);
        payload.Add("device_memory", DeviceFacts.MemoryMegabytes);
        payload.Add("device_screen_height", Screen.Height);
        payload.Add("device_screen_width", Screen.Width);
        payload.Add("internet_reachability", DescribeReachability());
        // The graphics details go in as a string that itself holds JSON, not as a nested object.
        SendEvent("analyticsInitialised", payload.With(AddSessionInfo).With("device_graphics", JsonText(DescribeGraphics)));
    }

    public static void ReportAppStart() => SendEvent("appStart", Timed().With(AddSessionInfo));

    public static void ReportPlayerInitialized()
    {
        // A run that was not opened from a notification sends nothing.
        if (!NotificationHelper.openedFromNotification)
            return;
        AnalyticsPayload payload = Fields("notify_type", NotificationHelper.openedNotificationIsLocal ? "local" : "push");
        payload.With("notify_text", NotificationHelper.openedNotificationText).With(AddSessionInfo).With(AddUserInfo);
        // An empty payload leaves the key out instead of sending empty text.
        if (NotificationHelper.openedNotificationPayload != "")
            payload.Add("notify_payload", NotificationHelper.openedNotificationPayload);
        SendEvent("notificationOpen", payload);
    }

    public static void ReportMetagameInitialised()
    {
        // Meta.Instance must be set by now, because it is used without a test.
        AnalyticsPayload payload = Fields("isDeveloper", Meta.Instance!.FindDataSet(Meta.USER_DATA).dev)
            .With("timeSinceStartup", GetTimeSinceStartup());
        SendEvent("metagameInitialised", payload.With(AddABGroups).With(AddSessionInfo).With(AddUserInfo).With(AddSocialIDs));
    }

    public static void OnEnterScreen(string? id, bool wasBack) =>
        SendEvent("uiEnterScreen", Timed().With("UILocation", id).With("uiBack", wasBack));

    public static void OnOpenURL(string? url) => SendEvent("openURL", Here().With("UIAction", url));

    public static void OnCompletePromoAction(IReadOnlyList<string?> actions)
    {
        // Null and empty actions are left out of this text, but the count below is of the whole
        // list. The actions "store", "" and "pack" give a UIAction of store and pack and a
        // productID of pack, while "store" alone gives unknown.
        string named = JsonText(json => json.ArrayValue(actions.Where(action => !string.IsNullOrEmpty(action))));
        SendEvent("uiPromoClick", Here().With("UIAction", named).With("productID", actions.Count >= 2 ? actions[^1] : UNKNOWN));
    }

    public static void OnClickOfferwall() => SendEvent("uiOfferwallClick", Here().With("UIAction", "uiOfferwallClick"));

    public static void OnLevelUp(int startLevel, int endLevel) =>
        SendEvent("levelUp", Fields("levelUpName", $"level_{endLevel}").With("startLevel", startLevel).With("endLevel", endLevel));

    /// <summary>Has no event.</summary>
    public static void On25RoundsPlayed() { }

    private static AnalyticsPayload Timed() => Fields("timeSinceStartup", GetTimeSinceStartup());

    private static string DescribeReachability() =>
        Internet.Reachability switch
        {
            Reachability.Other => "wifi",
            Reachability.Carrier => "mobile",
            Reachability.None => NONE,
            _ => UNKNOWN,
        };

    private static void DescribeGraphics(Json json)
    {
        DeviceFacts.GraphicsDetails card = DeviceFacts.GraphicsCard;
        json.BeginObject();
        json.Name("id").Value(card.Id);
        json.Name("name").Value(DeviceFacts.Graphics);
        json.Name("type").Value(card.Api);
        // Keeps the tail of a long text: with 600 characters the range starts at 600 - 512 = 88,
        // and with 100 it starts at 0, because a negative start would throw.
        json.Name("vendor").Value(card.Vendor[Math.Max(0, card.Vendor.Length - LONGEST_VENDOR)..]);
        json.Name("vendorid").Value(card.VendorId);
        json.Name("vrs").Value(card.Version);
        json.Name("mem").Value(card.MemoryMegabytes);
        json.Name("shaderlvl").Value(card.ShaderLevel);
        json.Name("maxtexture").Value(card.LargestTexture);
        json.EndObject();
    }
}
