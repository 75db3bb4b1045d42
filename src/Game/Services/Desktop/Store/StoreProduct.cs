namespace Heist;

/// <summary>A product as the store lists it. One that the store does not sell has no price and is not available.</summary>
public sealed record StoreProduct(string Id, bool IsSubscription = false)
{
    public string Title { get; init; } = "";
    public string Description { get; init; } = "";
    public decimal Price { get; init; }
    public string PriceText { get; init; } = "";
    public string CurrencyCode { get; init; } = "";
    public bool AvailableToPurchase => Price > 0;

    /// <summary>Of a paid purchase: a JSON object whose member "Payload" is the text that the purchase was started with.</summary>
    public string Receipt { get; init; } = "";
    public string TransactionId { get; init; } = "";
}
