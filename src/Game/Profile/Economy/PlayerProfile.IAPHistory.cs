namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>A purchase for real money; its date is local.</summary>
    public readonly record struct IAPHistory(
        string? ReceiptName,
        DateTime PurchaseDate,
        string ID,
        string? CurrencyCode,
        float PriceAmount,
        float PriceGBP
    );
}
