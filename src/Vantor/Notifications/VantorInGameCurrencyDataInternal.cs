/*
 * Reads a currency's name and icon address from JSON in the constructor, and requests the icon
 * itself only when GetIconTexture is called.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorInGameCurrencyDataInternal : VantorInGameCurrencyData
{
    private readonly string? _iconUrl;

    public VantorInGameCurrencyDataInternal(JsonNode? json)
    {
        // A null node throws here, before anything is read from it.
        ArgumentNullException.ThrowIfNull(json);
        name = json.Text(Keys.CurrencyName);
        _iconUrl = json.NullableText(Keys.CurrencyImage);
    }

    public override string? name { get; set; }

    public string? GetIconUrl() => _iconUrl;

    public override void GetIconTexture(string? cookie, VantorConnect.OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_iconUrl, cookie, onGet);
}
