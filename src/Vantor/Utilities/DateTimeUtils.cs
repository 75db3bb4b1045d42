/*
 * Converts between the backend's text, DateTime, ticks and Unix milliseconds. The reading methods
 * all end in Parse, which gives null for a text it cannot read, and the public ones put a fallback
 * in its place. Backend texts use the invariant culture, display texts that of the device.
 */
using System.Globalization;

namespace CorvaneVantorSDK;

/// <summary>Points in time as the backend writes them.</summary>
public static class DateTimeUtils
{
    /// <summary>The short time is 0, the short date 1.</summary>
    public const string DisplayFormat = "{1} {0}";

    public const string Format = "yyyy-MM-dd HH:mm:ss";

    /// <summary>
    /// Its ticks are 0, so ParseTicks without a fallback gives 0 for an unreadable text.
    /// </summary>
    public static readonly DateTime DefaultFallbackDateTime = DateTime.MinValue;

    public static long ParseTicks(string? text) => ParseDateTime(text).Ticks;

    public static long ParseTicks(string? text, string? format, long fallback) => Parse(text, format)?.Ticks ?? fallback;

    public static DateTime ParseDateTime(string? text) => ParseDateTime(text, Format, DefaultFallbackDateTime);

    public static DateTime ParseDateTime(string? text, string? format, DateTime fallback) => Parse(text, format) ?? fallback;

    /// <summary>
    /// The format has 19 characters, so a dot at index 19 or later starts a fraction, and the first
    /// 19 characters are kept. A text with an earlier last dot is left whole.
    /// </summary>
    public static string StripFraction(string text) => text.LastIndexOf('.') >= Format.Length ? text[..Format.Length] : text;

    public static string ParseDateTimeString(long ticks) => ParseDateTimeString(new DateTime(ticks));

    /// <summary>
    /// A null format gives null, not the default format.
    /// </summary>
    public static string? ParseDateTimeString(long ticks, string? format) =>
        format == null ? null : new DateTime(ticks).ToString(format, CultureInfo.InvariantCulture);

    public static string ParseDateTimeString(DateTime dateTime) => dateTime.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>A value that is not marked as UTC counts as local time.</summary>
    public static long ParseUtcUnixTimeMilliseconds(DateTime dateTime) =>
        (dateTime.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static string GetDateTimeDisplayString(DateTime dateTime, string format = DisplayFormat) =>
        string.Format(format, dateTime.ToString("t", DeviceFacts.Culture), dateTime.ToString("d", DeviceFacts.Culture));

    /// <summary>
    /// The fraction is cut off whatever the format is, so a format that asks for one does not match
    /// a text in the backend's form.
    /// </summary>
    private static DateTime? Parse(string? text, string? format) =>
        text != null
        && DateTime.TryParseExact(StripFraction(text), format, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime read)
            ? read
            : null;
}
