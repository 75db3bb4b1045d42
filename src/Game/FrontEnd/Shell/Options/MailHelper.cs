/*
 * Builds the support mail from localised texts with a block of player and device facts between
 * them, and hands it to the device's mail program. TrySendEmail does the whole job, while
 * AppendUserData and AppendUserID add their parts to a builder that the caller owns. SupportCode
 * packs the account's state and purchase count into the number that follows the player's nick.
 */
using System.Text;

namespace FE;

/// <summary>Writes a mail to the support, with what they need to find the player.</summary>
public static class MailHelper
{
    public const string InfoBegin = "EMAIL_INFO_1";
    public const string InfoEnd = "EMAIL_INFO_2";

    public static string GetText(string key) => TextHelper.GetGeneralText(key);

    /// <summary>
    /// Returns false, with nothing built, when the device has no mail. True says only that the mail
    /// was handed over.
    /// </summary>
    public static bool TrySendEmail(string toKey, string subjectKey, string bodyKey)
    {
        if (!DeviceHelper.IsEmailAvailable())
            return false;
        StringBuilder body = new StringBuilder(GetText(bodyKey)).Append(GetText(InfoBegin));
        AppendUserData(body);
        // The texts may hold a backslash and an n as two characters. The replacement turns them
        // into real line breaks across the whole body, so it has to come after the last Append.
        body.AppendLine(GetText(InfoEnd)).Replace(@"\n", "\n");
        DeviceHelper.SendEmail(GetText(toKey), TextHelper.FormatGeneralText(subjectKey, Dataset.userAssistId), body.ToString());
        return true;
    }

    public static void AppendUserData(StringBuilder text)
    {
        string connection = Internet.Reachability switch
        {
            Reachability.None => "none",
            Reachability.Carrier => "mobile",
            Reachability.Other => "wifi",
            _ => "unknown",
        };
        AppendUserID(text);
        text.AppendLine($"User ID: {Dataset.userUniqueId}");
        text.AppendLine($"Device ID: {DeviceHelper.GetDeviceId()}");
        text.AppendLine($"Game Version: {BuildVersion.gameVersion}");
        text.AppendLine($"Platform: {DeviceFacts.Platform}");
        text.AppendLine($"Device Model: {DeviceFacts.Model}");
        text.AppendLine($"OS Version: {DeviceFacts.SystemText}");
        text.AppendLine($"Connection: {connection}");

        // The support's form has this line, but a live session's id is a secret.
        if (Meta.Instance != null && Meta.Instance.Messenger != null)
            text.AppendLine("Session: none");
    }

    public static void AppendUserID(StringBuilder text)
    {
        // Before the profile is initialized nothing is read from it, and the line ends in
        // "????#0". A missing purchase history counts as 0.
        PlayerProfile player = PlayerProfile.instance;
        text.Append("User ID: ");
        text.AppendLine(
            PlayerProfile.initialized
                ? $"{player.nick}#{SupportCode(player.accountEnabled, player.IAPHistoryEntries?.Count ?? 0)}"
                : "????#0"
        );
    }

    /// <summary>Bit 8 is the account's state, bits 9 to 16 count the purchases, and the lowest byte checks both.</summary>
    internal static int SupportCode(bool isEnabled, int purchases)
    {
        int enabled = isEnabled ? 1 : 0;
        int count = Math.Min(purchases, byte.MaxValue);
        // An enabled account with 3 purchases gives 3 << 9 = 1536, plus 256, plus the check 1 + 3
        // = 4, so 1796. With 255 purchases the check is 256, of which the lowest byte is 0.
        return count << 9 | enabled << 8 | (byte)(enabled + count);
    }
}
