namespace CorvaneVantorSDK;

/// <summary>The popups' words, from the SDK's own table.</summary>
internal static class PopupTexts
{
    public static string Get(string key) => L10n.TextBible.GetTranslation(key);

    public static string Format(string key, params ReadOnlySpan<object?> values) => string.Format(Get(key), values);

    /// <summary>UTC ticks as the player's clock and calendar would show them.</summary>
    public static string Moment(long ticks, string format = DateTimeUtils.DisplayFormat) =>
        DateTimeUtils.GetDateTimeDisplayString(
            new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc).ToLocalTime(),
            format
        );
}
