using static Heist.Constants;

namespace FE;

/// <summary>Hears how the purchase of an offer went. A bundle's safe comes before the result, a gold pack's after it.</summary>
public interface ISalesPopupRecipient
{
    void OnPurchasedBundle(string? error, bool cancelled);

    void OnReceiveGachaContent(GachaFlavour flavour, int cash, int gold, Dictionary<Commodity, int>? items);
}
