/*
 * Looks up localised texts and puts them on labels, talky texts and inputs. The calls of each
 * family fix the volume and pass through GetText or FormatText to Texts, so a change in those two
 * reaches every lookup by key. The Set and Format calls that take a control only assign the
 * finished string, so the control keeps it until the next call. The timers at the end choose a key
 * or a pattern by the size of the time span.
 */
namespace FE;

/// <summary>The front end's way to the localised texts, a family of calls for each volume.</summary>
public static class TextHelper
{
    /// <summary>
    /// These names are handed to Texts as they stand, so each must match the name under which its
    /// volume is known there.
    /// </summary>
    public const string General = "general_text";
    public const string Store = "store_text";
    public const string Profile = "profile_text";
    public const string Errors = "error_codes_text";
    public const string EndOfRound = "eor_text";
    public const string Options = "options_text";
    public const string ClanRegions = "clan_regions";
    public const string Leaderboards = "leaderboards_text";

    /// <summary>
    /// The key goes on unchecked, null included; what a missing text looks like is decided in
    /// Texts.
    /// </summary>
    public static string GetText(string volume, string? key) => Texts.Get(volume, key);

    /// <summary>
    /// Taking the arguments as a span lets a call pass them without allocating an array, though
    /// numbers are still boxed as objects. Their order must match the placeholders of the localised
    /// text.
    /// </summary>
    public static string FormatText(string volume, string? key, params ReadOnlySpan<object?> args) => Texts.Format(volume, key, args);

    public static string GetGeneralText(string? key) => GetText(General, key);

    public static string FormatGeneralText(string? key, params ReadOnlySpan<object?> args) => FormatText(General, key, args);

    public static void SetGeneralText(Label label, string? key) => label.Text = GetGeneralText(key);

    public static void FormatGeneralText(Label label, string? key, params ReadOnlySpan<object?> args) =>
        label.Text = FormatGeneralText(key, args);

    public static string GetStoreText(string? key) => GetText(Store, key);

    public static string FormatStoreText(string? key, params ReadOnlySpan<object?> args) => FormatText(Store, key, args);

    public static void SetStoreText(Label label, string? key) => label.Text = GetStoreText(key);

    public static void FormatStoreText(Label label, string? key, params ReadOnlySpan<object?> args) =>
        label.Text = FormatStoreText(key, args);

    /// <summary>
    /// Same lookup as for a label; only the control that receives the string differs.
    /// </summary>
    public static void SetStoreText(TalkyText talky, string? key) => talky.text = GetStoreText(key);

    public static void FormatStoreText(TalkyText talky, string? key, params ReadOnlySpan<object?> args) =>
        talky.text = FormatStoreText(key, args);

    public static void SetStoreText(TextInput input, string? key) => input.Text = GetStoreText(key);

    public static void FormatStoreText(TextInput input, string? key, params ReadOnlySpan<object?> args) =>
        input.Text = FormatStoreText(key, args);

    public static string GetProfileText(string? key) => GetText(Profile, key);

    public static string FormatProfileText(string? key, params ReadOnlySpan<object?> args) => FormatText(Profile, key, args);

    public static void SetProfileText(Label label, string? key) => label.Text = GetProfileText(key);

    public static void FormatProfileText(Label label, string? key, params ReadOnlySpan<object?> args) =>
        label.Text = FormatProfileText(key, args);

    public static string GetEORText(string? key) => GetText(EndOfRound, key);

    public static string FormatEORText(string? key, params ReadOnlySpan<object?> args) => FormatText(EndOfRound, key, args);

    public static void SetEORText(Label label, string? key) => label.Text = GetEORText(key);

    public static void FormatEORText(Label label, string? key, params ReadOnlySpan<object?> args) => label.Text = FormatEORText(key, args);

    public static string GetOptionsText(string? key) => GetText(Options, key);

    public static string FormatOptionsText(string? key, params ReadOnlySpan<object?> args) => FormatText(Options, key, args);

    public static void SetOptionsText(Label label, string? key) => label.Text = GetOptionsText(key);

    public static void FormatOptionsText(Label label, string? key, params ReadOnlySpan<object?> args) =>
        label.Text = FormatOptionsText(key, args);

    public static string GetLeaderboardsText(string? key) => GetText(Leaderboards, key);

    public static string FormatLeaderboardsText(string? key, params ReadOnlySpan<object?> args) => FormatText(Leaderboards, key, args);

    public static void SetLeaderboardsText(Label label, string? key) => label.Text = GetLeaderboardsText(key);

    public static void FormatLeaderboardsText(Label label, string? key, params ReadOnlySpan<object?> args) =>
        label.Text = FormatLeaderboardsText(key, args);

    /// <summary>
    /// Error texts have no call that fills a label. The caller gets the string, and FormatErrorCode
    /// is the variant with arguments.
    /// </summary>
    public static string GetErrorText(string? key) => GetText(Errors, key);

    public static string FormatErrorCode(string? key, params ReadOnlySpan<object?> args) => FormatText(Errors, key, args);

    public static string GetClanRegion(string? key) => GetText(ClanRegions, key);

    public static void SetClanRegion(Label label, string? key) => label.Text = GetClanRegion(key);

    /// <summary>A remaining time in its two largest units.</summary>
    public static string FormatTimer(TimeSpan span) =>
        span switch
        {
            { Days: >= 2 } => FormatGeneralText("VAULT_SAFESLOT_TIMELEFT_DAYS", span.Days),
            { Days: 1 } => FormatGeneralText("VAULT_SAFESLOT_TIMELEFT_DAY_HOURS", span.Days, span.Hours),
            { Hours: >= 1 } => FormatGeneralText("VAULT_SAFESLOT_TIMELEFT_HM", span.Hours, span.Minutes),
            _ => FormatGeneralText("VAULT_SAFESLOT_TIMELEFT_MS", span.Minutes, span.Seconds).TrimStart(),
        };

    /// <summary>The day of a moment, and a clock for the last hours: the day is not the same everywhere.</summary>
    public static string FormatMoment(DateTime moment, DateTime now, int clockHours)
    {
        // Negative once the moment has passed. Both times must be of the same kind, as the
        // subtraction ignores time zones.
        TimeSpan left = moment - now;
        // The order of the cases matters. With clockHours at 48, 49 hours left give the date,
        // while exactly 48 still give a clock. A moment that has passed stays at zeros, so no
        // minus signs appear. Beyond one day the days get a field of their own: 25 hours read
        // "01:01:00:00". Exactly 24 hours fall to the last case, which counts total hours, and
        // read "24:00:00".
        return left.TotalHours > clockHours ? TextBible.instance.GetDate(moment)
            : left < TimeSpan.Zero ? "00:00:00"
            : left.TotalDays > 1 ? $"{left.Days:d2}:{left.Hours:d2}:{left.Minutes:d2}:{left.Seconds:d2}"
            : $"{(int)left.TotalHours:d2}:{left.Minutes:d2}:{left.Seconds:d2}";
    }

    /// <summary>The wait for a free case or the next gift, in hours however many they are.</summary>
    public static string FormatNextCase(TimeSpan left) =>
        left < TimeSpan.FromHours(1)
            ? FormatGeneralText("VAULT_SAFEWIDGET_NEXT_IN_MS", left.Minutes, left.Seconds)
            : FormatGeneralText("VAULT_SAFEWIDGET_NEXT_IN_HM", (int)left.TotalHours, left.Minutes);

    /// <summary>
    /// FormatTimer drops the smaller units without rounding: 2 days and 5 hours pass only the 2, 27
    /// hours pass 1 and 3, and 90 minutes pass 1 and 30. The label does not count down by itself,
    /// so the caller has to set it again as time runs.
    /// </summary>
    public static void SetTimer(Label label, TimeSpan span) => label.Text = FormatTimer(span);

    /// <summary>
    /// Gives the same result as SetTimer, to which it forwards.
    /// </summary>
    public static void SetTime(Label label, TimeSpan span) => SetTimer(label, span);
}
