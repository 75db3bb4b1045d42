/*
 * Turns an event into the text that AnalyticsClient appends to its file. Line writes the time, the
 * name and the payload; WritePayload masks by key and hands each value to WriteValue, which picks
 * the JSON form by runtime type and calls WritePayload again for nested parameters, so the masking
 * reaches those as well. The client runs this on a background thread after the event was raised.
 * The methods share one Json builder, so each must close what it opens.
 */
using System.Globalization;

namespace Heist;

/// <summary>Writes an analytics event as one line of JSON, with its secrets masked.</summary>
public static class AnalyticsJson
{
    public const string MASK = "********";

    /// <summary>
    /// Compared exactly, case included; a new secret field needs its own name here.
    /// </summary>
    private static readonly string[] SecretKeys = ["clientSession", "promoCode", "prizeCode", "RedemptionCode"];

    public static string Line(DateTime time, string name, AnalyticsPayload payload)
    {
        Json json = new Json().BeginObject();
        WriteValue(json.Name("time"), time);
        WritePayload(json.Name("event").Value(name).Name("payload"), WithoutRedeemedCode(payload));
        return json.EndObject().ToString();
    }

    /// <summary>The reward of a promo code is named after the code.</summary>
    private static AnalyticsPayload WithoutRedeemedCode(AnalyticsPayload payload)
    {
        // Changes the payload's own reward object and not a copy. Both conditions must hold: a
        // reason of promoCode and a reward made of parameters.
        if (payload.GetValueOrDefault("reason") is "promoCode" && payload.GetValueOrDefault("reward") is AnalyticsParams reward)
            reward.parameters["rewardName"] = MASK;
        return payload;
    }

    private static void WritePayload(Json json, AnalyticsPayload payload)
    {
        json.BeginObject();
        // Keys come from callers and are escaped, unlike the fixed names used elsewhere in this
        // class. Under clientSession the value "disconnected" stays readable, while other text,
        // and null too, becomes the mask.
        foreach ((string key, object? value) in payload)
            WriteValue(json.Name(Json.Escape(key)), SecretKeys.Contains(key) && value is not MetaAnalytics.DISCONNECTED ? MASK : value);
        json.EndObject();
    }

    private static void WriteValue(Json json, object? value)
    {
        switch (value)
        {
            case float number:
                // JSON has no form for NaN or infinity, so these become 0. The invariant culture
                // keeps the decimal point on machines whose language writes a comma.
                json.Verbatim(float.IsFinite(number) ? number.ToString("R", CultureInfo.InvariantCulture) : "0");
                break;
            case Enum member:
                // Sends the number; a caller that wants the name must pass text.
                json.Value(Convert.ToInt64(member, CultureInfo.InvariantCulture));
                break;
            case DateTime moment:
                // The K adds Z to a UTC time.
                json.Value(moment.ToString("yyyy-MM-ddTHH:mm:ss.fffK", CultureInfo.InvariantCulture));
                break;
            case List<string?> texts:
                json.BeginArray();
                texts.ForEach(text => WriteValue(json, text));
                json.EndArray();
                break;
            case AnalyticsProduct product:
                WriteProduct(json, product);
                break;
            case AnalyticsParams nested:
                // The inner payload sits under a "parameters" name, so this object is opened here
                // and closed after WritePayload has closed its own.
                WritePayload(json.BeginObject().Name("parameters"), nested.parameters);
                json.EndObject();
                break;
            default:
                // Null matches no case above and comes here too.
                json.Value(value);
                break;
        }
    }

    private static void WriteProduct(Json json, AnalyticsProduct product)
    {
        json.BeginObject();
        WriteCurrencies(json.Name("virtualCurrencies"), product.virtualCurrencies);
        WriteCurrencies(json.Name("realCurrencies"), product.realCurrencies);
        json.Name("items").BeginArray();
        foreach ((string id, string type, int amount) in product.items)
            json.BeginObject().Name("id").Value(id).Name("type").Value(type).Name("amount").Value(amount).EndObject();
        json.EndArray().EndObject();
    }

    private static void WriteCurrencies(Json json, List<KeyValuePair<string, int>> currencies)
    {
        // Gold of 5 becomes [{"Key":"gold","Value":5}], and an empty list becomes an empty array.
        json.BeginArray();
        foreach ((string name, int amount) in currencies)
            json.BeginObject().Name("Key").Value(name).Name("Value").Value(amount).EndObject();
        json.EndArray();
    }
}
