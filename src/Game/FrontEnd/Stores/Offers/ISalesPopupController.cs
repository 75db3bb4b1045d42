using static Heist.Constants;

namespace FE;

/// <summary>One offer: what is in it, what it costs and how it is bought.</summary>
public interface ISalesPopupController
{
    string Header { get; }
    int ItemCount { get; }
    string PitchText { get; }
    Dictionary<Commodity, BundleContents> Contents { get; }
    PaymentModel PaymentModel { get; }

    /// <summary>How many times its price it is worth; "1" or empty says nothing.</summary>
    string Value { get; }
    TimeSpan timeRemaining { get; }
    bool shouldDisplayTimer { get; }
    bool OneTimeOnly { get; }

    void BuyBundle(HouseAdDefinition? referrer, ISalesPopupRecipient recipient);

    bool CanAffordBundle();

    bool BundleIsValid();

    void ConfigurePricing(SalesPriceButton buyButton);

    SalesPopupType GetAdvertType(List<SaleItem> saleItems);
}
