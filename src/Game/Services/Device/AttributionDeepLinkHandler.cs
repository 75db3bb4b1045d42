/*
 * Finds the action in a JSON link report and raises OnEventReceived with its name in lower case.
 * OnConversionData limits by a stored count how many install reports are looked at, and passes
 * them on to OnDeepLinkEvent. That method tries the flat form first and then the parameters within
 * a long link. A promo code is also kept in Preferences, where GetPromoData finds it, even in a
 * later run, until ResetPromoData deletes it.
 */
using System.Text.Json;

namespace Vq8;

/// <summary>Turns the links by which the game was reached into its own actions. Links may carry codes, so none is logged as it came.</summary>
public sealed class AttributionDeepLinkHandler
{
    private const string NAME = nameof(AttributionDeepLinkHandler);
    private const string FIRST_LAUNCH_KEY = "zqdeeplink:firstlaunch";
    private const string PROMO_KEY = "zqdeeplink:promo";
    private const int MOST_CONVERSION_REPORTS = 3;

    public OnEvent? OnEventReceived;

    public delegate void OnEvent(string kind);

    /// <summary>An organic install is looked at in three reports, since its campaign may be learnt late; an attributed one in one.</summary>
    public void OnConversionData(string data)
    {
        int count = Preferences.GetInt(FIRST_LAUNCH_KEY);
        // An unreadable report returns before the count is raised, so it uses up no attempt.
        if (count >= MOST_CONVERSION_REPORTS || Read<ConversionData>(data) is not { } conversion)
            return;

        // Organic reports move the count from 0 through 1 and 2 to 3; another status sets it to 3
        // at once, and later reports are ignored.
        count = conversion.zq_status == "Organic" ? count + 1 : MOST_CONVERSION_REPORTS;
        Debug.Infof(NAME + ":OnConversionData (1st launch/ attempt {0}) got: {1}.", count, conversion.zq_status);
        Preferences.SetInt(FIRST_LAUNCH_KEY, count);
        Preferences.Flush();
        OnDeepLinkEvent(data);
    }

    public void OnDeepLinkEvent(string data)
    {
        DeepLinkData? link = Read<DeepLinkData>(data);
        // Unreadable data and an empty action both lead to the long form. Extract gives an object
        // even for an empty link, so link is not null from here on.
        if (string.IsNullOrEmpty(link?.zq_tarvik_action))
            link = Extract(Read<DeepLinkLongData>(data)?.link ?? "");
        Debug.Infof(NAME + ":OnDeepLinkEvent got: {0}.", $"action '{link.zq_tarvik_action}', campaign '{link.campaign}'");
        if (link.zq_tarvik_action == "")
            return;

        // Invariant, so that "PROMOTION" does not get a dotless i on a Turkish system and
        // listeners can compare the kind with plain text.
        string kind = link.zq_tarvik_action.ToLowerInvariant();
        if (kind == "promo")
            HandlePromoEvent(link);
        else if (kind == "followers" && string.IsNullOrEmpty(link.zq_tarvik_param1))
            Debug.LogError(NAME + " failed to get friendID: Code missing or bad.");
        // Raised even when the code was missing or refused, so a listener to "promo" must be ready
        // for GetPromoData to give null or a promo stored earlier.
        OnEventReceived?.Invoke(kind);
    }

    public PromoData? GetPromoData() => Preferences.GetText(PROMO_KEY) is { Length: > 0 } stored ? Read<PromoData>(stored) : null;

    public void ResetPromoData()
    {
        Preferences.Delete(PROMO_KEY);
        Preferences.Flush();
    }

    /// <summary>
    /// Malformed JSON gives null instead of an exception, since the text comes from outside the
    /// game.
    /// </summary>
    private static T? Read<T>(string json)
        where T : class
    {
        try
        {
            return JsonRecords.Read<T>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static DeepLinkData Extract(string link) =>
        new()
        {
            c = ValueAfter("&c=", link),
            campaign = ValueAfter("&c=", link),
            zq_tarvik_action = ValueAfter("zq_tarvik_action=", link),
            zq_tarvik_param1 = ValueAfter("zq_tarvik_param1=", link),
            zq_tarvik_param2 = ValueAfter("zq_tarvik_param2=", link),
        };

    /// <summary>
    /// Takes the text between the marker and the next "&amp;": "&amp;c=" in
    /// "zq_tarvik_action=promo&amp;c=spring&amp;d=1" gives "spring". A marker that is not there
    /// gives "", and percent escapes stay as they are.
    /// </summary>
    private static string ValueAfter(string marker, string link) => link.Split(marker, 2) is [_, var rest] ? rest.Split('&')[0] : "";

    private static void HandlePromoEvent(DeepLinkData link)
    {
        if (!PromoData.IsWellFormed(link.zq_tarvik_param1))
        {
            Debug.LogError(NAME + " failed to register promo event: Code missing.");
            return;
        }

        // JSON can set the second parameter to null in spite of its default, hence the fallback.
        var promo = new PromoData { code = link.zq_tarvik_param1, extraData = link.zq_tarvik_param2 ?? "" };
        Preferences.SetText(PROMO_KEY, JsonRecords.Write(promo));
        Preferences.Flush();
        Debug.Infof(NAME + " promo event stored: Code '{0}' - ExtraData '{1}'.", AnalyticsJson.MASK, promo.extraData);
    }

    public sealed class ConversionData
    {
        public string zq_status = "";
    }

    public sealed class DeepLinkData
    {
        public string c = "";
        public string campaign = "";
        public string zq_tarvik_action = "";
        public string zq_tarvik_param1 = "";
        public string zq_tarvik_param2 = "";
    }

    public sealed class DeepLinkLongData
    {
        public string link = "";
    }

    /// <summary>
    /// Stored as JSON by HandlePromoEvent and read back by GetPromoData. IsWellFormed accepts
    /// "AB-12" and refuses "AB 12", an empty code and null.
    /// </summary>
    public sealed class PromoData
    {
        public string code = "";
        public string extraData = "";

        /// <summary>A code from a link gets the check that a typed one gets.</summary>
        public static bool IsWellFormed(string? code) => code is { Length: > 0 } && code.All(c => char.IsAsciiLetterOrDigit(c) || c == '-');
    }
}
