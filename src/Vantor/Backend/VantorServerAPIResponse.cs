using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

/// <summary>The envelope of a reply. Whatever comes that is none reads as <see cref="VantorConnectResponseCode.EUnknown"/>.</summary>
public sealed class VantorServerAPIResponse
{
    public VantorServerAPIResponse(VantorConnectResponseCode responseCode, string message) =>
        (ResponseCode, Message) = (responseCode, message);

    public VantorServerAPIResponse(string? body)
    {
        if (string.IsNullOrWhiteSpace(body))
            return;
        try
        {
            Json = JsonTree.ParseWhole(body);
        }
        catch (JsonException exception)
        {
            Log.Exception(exception);
        }

        if (Json == null)
            return;
        ResponseCode = ParseResponseCode(Json.Field(Keys.ResponseCode));
        Message = Json.Text(Keys.Message);
    }

    public JsonNode? Json { get; }
    public VantorConnectResponseCode ResponseCode { get; } = VantorConnectResponseCode.EUnknown;
    public string? Message { get; } = "";

    internal JsonNode? Data => Json.Field(Keys.Data);
    internal string? UserId => Json.Text(Keys.UserId);
    internal bool IsOk => ResponseCode == VantorConnectResponseCode.IOk;

    /// <summary>I_OK, iok and 1000 are all the same.</summary>
    public static VantorConnectResponseCode ParseResponseCode(JsonNode? node)
    {
        string text = node.Text() ?? "";
        string name = text.Replace("_", "");
        if (int.TryParse(name, CultureInfo.InvariantCulture, out int number))
            return (VantorConnectResponseCode)number;

        // The parser would take a comma for a list of flags and make a third code of two.
        if (!name.Contains(',') && Enum.TryParse(name, ignoreCase: true, out VantorConnectResponseCode code))
            return code;
        return text.StartsWith('i') ? VantorConnectResponseCode.IUnknown : VantorConnectResponseCode.EUnknown;
    }

    internal VantorAPIResponse<T> With<T>(T? data) => new(ResponseCode, Message, data);
}
