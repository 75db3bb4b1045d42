/*
 * Builds the JSON bodies that the request methods fill further before SendPostRequest adds the
 * common members.
 */
using System.Text.Json.Nodes;

namespace CorvaneVantorSDK;

public sealed partial class VantorServerAPI
{
    /// <summary>
    /// A null ID still leaves the member in the body, as a JSON null; ForUserIfKnown leaves it out.
    /// </summary>
    private static JsonObject ForUser(string? userId) => new() { [ParameterKeys.UserId] = userId };

    /// <summary>To a request without a user the backend answers with a new one.</summary>
    private static JsonObject ForUserIfKnown(string? userId) => string.IsNullOrEmpty(userId) ? [] : ForUser(userId);

    private static JsonObject ForCampaign(string? userId, string? campaignId) =>
        new() { [ParameterKeys.UserId] = userId, [ParameterKeys.CampaignId] = campaignId };

    /// <summary>
    /// Null becomes an empty array, so the member is still sent.
    /// </summary>
    private static JsonArray ArrayOf(IEnumerable<string>? texts) => [.. (texts ?? []).Select(text => (JsonNode?)text)];

    /// <summary>
    /// Changes the given body and returns the same object, which lets calls be nested.
    /// </summary>
    private static JsonObject WithIfSet(JsonObject body, string key, string? text)
    {
        if (!string.IsNullOrWhiteSpace(text))
            body[key] = text;
        return body;
    }

    private JsonObject WithCountry(JsonObject body) => WithIfSet(body, ParameterKeys.Country, Config.CountryOverride);
}
