/*
 * Translates between the store's products, the receipt text and IReceipt. StorePayloadOf gives the
 * store a payload with the evid in it, ComposeReceipt takes it out of the finished product and
 * builds the text, and ReadReceipt turns that text into a receipt. Failures travel the same way as
 * text that starts with ErrorPrefix. The evid is carried as the third part of the developer
 * payload, so the order of those parts must stay.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vq8;

public sealed partial class IAP
{
    public const string ErrorPrefix = "error:";

    private const string PackageName = "game.moonlitvault";
    private const int TokenCharacters = 3;

    /// <summary>How a purchase went.</summary>
    public interface IReceipt
    {
        SKU? Product { get; }
        string ProductID { get; }
        string TransactionID { get; }
        string EVID { get; }
        string DeveloperPayload { get; }
        bool AutoRenewing { get; }
        bool Error { get; }
        string ErrorText { get; }
        bool Cancelled { get; }
        bool Developer { get; }
        string RawData { get; }
    }

    /// <summary>
    /// An unknown or null sku gives a receipt with no Product. For "user cancelled" the RawData is
    /// "error:user cancelled" and Cancelled is true. EVID stays empty, so such a receipt is not
    /// saved as paid.
    /// </summary>
    public IReceipt CreateErrorReceipt(string? sku, string errorText) =>
        new Receipt(FindSKU(sku, searchStore: false), sku ?? "", ErrorPrefix + errorText)
        {
            Error = true,
            ErrorText = errorText,
            Cancelled = errorText.Contains("cancel", StringComparison.Ordinal),
        };

    /// <summary>Null when the text is no JSON object, or has no such text in it.</summary>
    private static string? MemberOf(string? json, string name)
    {
        try
        {
            // Null is parsed as empty text, which throws and ends as null below. A member that is
            // a number or an object also gives null.
            return (JsonNode.Parse(json ?? "") as JsonObject)?[name] is JsonValue member && member.TryGetValue(out string? text)
                ? text
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// User 42 with token "abcdef" and evid "E7" gives "42:abc:E7". ReadReceipt splits this at the
    /// colons, so no part may contain one. A token shorter than three characters is taken whole.
    /// </summary>
    private static string DeveloperPayloadOf(string evid) =>
        $"{Dataset.userUniqueId}:{string.Concat(Dataset.userToken.Take(TokenCharacters))}:{evid}";

    private static string StorePayloadOf(string evid) =>
        new Json()
            .BeginObject()
            .Name("evid")
            .EscapedValue(evid)
            .Name("ts")
            .Value($"{TimeHelper.now}")
            .Name("developerPayload")
            .EscapedValue(DeveloperPayloadOf(evid))
            .EndObject()
            .ToString();

    /// <summary>The store's receipt as the server wants it: an object, a bar and the transaction's id.</summary>
    private static string ComposeReceipt(StoreProduct product)
    {
        // The receipt is JSON whose "Payload" is a text with JSON of its own inside, so it is
        // parsed in two steps.
        string? payload = MemberOf(product.Receipt, "Payload");
        // If the payload has no evid, the newest pending record is assumed: SaveToPrefs adds new
        // evids at the end of the list.
        string? evid = MemberOf(payload, "evid") ?? PendingEvids.LastOrDefault();
        if (evid == null)
            LogStoreError("No stored evid found locally");

        Json json = new Json().BeginObject();
        // With no evid at all the last part is empty. ReadReceipt then finds an empty EVID, and
        // OnPurchaseComplete does not save the receipt.
        json.Name("developerPayload").EscapedValue(MemberOf(payload, "developerPayload") ?? DeveloperPayloadOf(evid ?? ""));
        json.Name("orderId").EscapedValue(product.TransactionId);
        json.Name("productId").EscapedValue(product.Id);
        json.Name("packageName").Value(PackageName);
        json.Name("payload").EscapedValue(payload ?? "");
        json.Name("ts").Value(TimeHelper.now);
        return $"{json.EndObject()}|{product.TransactionId}";
    }

    private IReceipt ReadReceipt(string text)
    {
        if (text.StartsWith(ErrorPrefix, StringComparison.Ordinal))
            return CreateErrorReceipt(CurrentSku, text[ErrorPrefix.Length..]);

        // The last bar is the divider, since the JSON may hold bars too: {...}|T9 is cut before
        // "|T9". Without a bar the JSON is empty, and so are the ids read from it.
        string json = text[..Math.Max(0, text.LastIndexOf('|'))];
        string storeId = MemberOf(json, "productId") ?? "";
        string developerPayload = MemberOf(json, "developerPayload") ?? "";
        // The text carries the store's id. The receipt's ProductID becomes our own sku, which is
        // what KeepPaid searches by; an unknown product keeps the store's id.
        SKU? product = FindSKU(storeId, searchStore: true);
        return new Receipt(product, product?.sku ?? storeId, text)
        {
            TransactionID = MemberOf(json, "orderId") ?? "",
            DeveloperPayload = developerPayload,
            EVID = developerPayload.Split(':').ElementAtOrDefault(2) ?? "",
        };
    }

    public sealed record Receipt(SKU? Product, string ProductID, string RawData) : IReceipt
    {
        public string TransactionID { get; init; } = "";
        public string DeveloperPayload { get; init; } = "";
        public string EVID { get; init; } = "";
        public bool AutoRenewing { get; init; }
        public bool Error { get; init; }
        public string ErrorText { get; init; } = "";
        public bool Cancelled { get; init; }
        public bool Developer { get; init; }
    }
}
