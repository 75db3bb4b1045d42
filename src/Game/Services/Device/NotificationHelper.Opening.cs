/*
 * Asks the activity whether a notification opened the game and keeps the answer in static fields.
 * The public properties read it through Examined, which makes the check on first use, and
 * CheckAgain discards it so that the activity is asked anew. The number of the last examined
 * intent keeps one intent from counting twice.
 */
namespace Vq8;

// Whether a notification opened the game. Each opening is reported once, until the focus next changes.
public sealed partial class NotificationHelper
{
    public static NotificationOpenCallback? onNotificationOpen;

    private static int intentNumberForNotificationInfo;
    private static bool haveCheckedIfOpenedFromNotification;
    private static Opening opening = new();

    static NotificationHelper() =>
        World.ShuttingDown += () =>
        {
            onNotificationOpen = null;
            intentNumberForNotificationInfo = 0;
            haveCheckedIfOpenedFromNotification = false;
            opening = new();
        };

    public delegate void NotificationOpenCallback(bool isPush, bool isLaunch);

    public static bool openedFromNotification => Examined.IsLocal || Examined.IsPush;
    public static bool openedNotificationIsLocal => Examined.IsLocal;
    public static string openedNotificationPayload => Examined.Payload;
    public static string openedNotificationTitle => Examined.Title;
    public static string openedNotificationText => Examined.Text;

    private static Opening Examined
    {
        get
        {
            CheckIfOpenedFromNotification();
            return opening;
        }
    }

    private static void CheckAgain()
    {
        haveCheckedIfOpenedFromNotification = false;
        CheckIfOpenedFromNotification();
    }

    private static void CheckIfOpenedFromNotification()
    {
        if (haveCheckedIfOpenedFromNotification)
            return;
        haveCheckedIfOpenedFromNotification = true;
        // Only the two flags are cleared; payload, title and text of the last opening stay
        // readable.
        opening = opening with { IsLocal = false, IsPush = false };

        DesktopActivity activity = DeviceHelper.activity;
        // After intent 3 was examined, another check that still finds 3 stops here with both flags
        // false, while 4 is examined.
        if (activity.intentNumber == intentNumberForNotificationInfo)
            return;
        intentNumberForNotificationInfo = activity.intentNumber;
        if (!activity.openedFromNotification)
            return;

        string type = activity.notificationType;
        // Stored before the callback runs, so a handler can read the properties. A type other than
        // these two leaves both flags false but still invokes the callback.
        opening = new Opening(
            type == "local",
            type == "push",
            activity.notificationPayload,
            activity.notificationTitle,
            activity.notificationText
        );
        onNotificationOpen?.Invoke(opening.IsPush, true);
    }

    private sealed record Opening(bool IsLocal = false, bool IsPush = false, string Payload = "", string Title = "", string Text = "");
}
