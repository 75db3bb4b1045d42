/*
 * Carries one offer to and from a stored section. WriteTo puts each value under its own key and
 * Read takes it back from the same key, so the two must change together.
 */
using static Heist.Constants;

namespace Server;

/// <summary>The terms of one offer of the black market.</summary>
internal sealed record MarketOffer(string Id, int Stock, PaymentModel Currency, int PriceBase, int PriceStep = 0)
{
    public bool IsBundle { get; init; }

    /// <summary>In percent. A bundle has the discount of its promotion instead.</summary>
    public int Discount { get; init; }

    public static MarketOffer Read(Section section) =>
        new(
            section["offerID"].AsText(),
            (int)section["maxAmount"].AsLong(),
            Enum.Parse<PaymentModel>(section["currency"].AsText()),
            (int)section["priceBase"].AsLong(),
            (int)section["priceStep"].AsLong()
        )
        {
            IsBundle = section["type"].AsLong() != 0,
            Discount = (int)section["discount"].AsLong(),
        };

    public void WriteTo(Section section)
    {
        section["offerID"] = Id;
        section["type"] = IsBundle;
        section["maxAmount"] = Stock;
        // Stored by name, so after a member of PaymentModel is renamed, Enum.Parse in Read throws
        // on offers that were saved under the old name.
        section["currency"] = Currency.ToString();
        section["priceBase"] = PriceBase;
        section["priceStep"] = PriceStep;
        section["discount"] = Discount;
    }
}
