/*
 * Shows one bet with its reward, currency and terms, and tints its button to tell whether it is
 * the one held. EventBookie fills it through SetBet, then calls Select or Deselect after each
 * choice.
 */
using static Heist.Constants;

namespace Heist;

/// <summary>One bet: what must happen, and what it pays.</summary>
public sealed class EventBookieBetOption : Component
{
    public Button button = null!;
    public Label betText = null!;
    public Label rewardText = null!;
    public Label termsText = null!;
    public SceneObject cashSymbol = null!;
    public SceneObject goldSymbol = null!;

    public BetDef bet { get; private set; }

    /// <summary>Its price is the stake.</summary>
    public ProductBundle prod { get; private set; } = null!;

    /// <summary>
    /// Needs a bet whose bundle can be fetched, since prod is read at once. EventBookie.Offer drops
    /// the others beforehand.
    /// </summary>
    public void SetBet(BetDef b)
    {
        (bet, prod, Name) = (b, FetchBundle(b.pid)!, $"Bet {b.id}");
        betText.Text = b.FormattedText();
        rewardText.Text = prod.CreatePricingString(marketMode: false, b.odds, salePCT: 0);
        goldSymbol.Active = prod.paymentModel == PaymentModel.Gold;
        // Every payment model other than gold gets the cash symbol.
        cashSymbol.Active = !goldSymbol.Active;
        termsText.Text = Texts.Format("goals_text", "BET_TERMS", b.FormattedDesc(), FE.PriceTags.Of(prod.paymentModel, prod.baseCost));
    }

    public void Select() => button.Object.Get<Image>()!.Colour = Colour.White;

    public void Deselect() => button.Object.Get<Image>()!.Colour = new Colour(0.5f, 0.5f, 0.5f);
}
