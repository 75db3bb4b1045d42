/*
 * Polls the store late in each step, gathers all that decides the buttons into one Choices value,
 * and rewrites texts, icons and visibility only when that value differs from the last one. The
 * parts view and the gear view share the equip button, while each has its own sell button.
 */
using FE;
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

/// <summary>Shows those buttons for owned gear that belong to the view, with what they would cost or bring.</summary>
public sealed class GearActionsLook : Component
{
    private Choices? shown;

    public BagRifleStore Store { get; set; } = null!;

    public FaceButton Equip { get; set; } = null!;

    public PriceButton AddPlace { get; set; } = null!;

    public FaceButton Sell { get; set; } = null!;

    public FaceButton SellPart { get; set; } = null!;

    protected override void OnLateStep()
    {
        bool isForParts = BagRifleStore.modMode;
        FaceButton sell = isForParts ? SellPart : Sell;
        Constants.Commodity? chosen = isForParts ? Store.selectedMod.Live()?.commodity : Store.selectedGear.Live()?.commodity;
        Constants.ProductBundle? place = isForParts ? Store.nextUpgrade : null;
        // This is set before the early return, because what the player can afford may change while
        // the choices stay equal.
        AddPlace.IsTooDear = place != null && !Store.CanAfford(place);

        // The price is part of the value, so a new price for the same place still refreshes the
        // label. Without a place it is 0, and the button is hidden.
        var now = new Choices(
            isForParts,
            Sellable: sell.Interactable ? chosen : null,
            Equip.Interactable,
            place,
            Price: place != null ? Store.PriceOf(place) : 0
        );
        // Records compare by value. On the first run shown is null, which equals no value, so the
        // buttons are written at least once.
        if (now == shown)
            return;
        shown = now;

        (Store.upgradeButton.Object.Active, AddPlace.Object.Active) = (!isForParts, place != null);
        (Sell.Object.Active, SellPart.Object.Active) = (!isForParts, isForParts);
        Equip.Label.Text =
            isForParts ? Text["FIT"].Text
            : Equip.Interactable ? TextHelper.GetStoreText("EQUIP")
            : Text["IN_USE"].Text;
        AddPlace.Price.Text = Constants.FormatCurrency(now.Price);
        AddPlace.Currency.Sprite = Icons.Get(place?.paymentModel == Constants.PaymentModel.Gold ? "money_gold" : "money_cash");
        sell.Label.Text = now.Sellable is { } thing
            ? Texts.Format("workshop_text", "SELL_FOR", PriceTags.Cash(Constants.ComputeResalePrice(thing, 1)))
            : Text["SELL"].Text;
    }

    private readonly record struct Choices(
        bool IsForParts,
        Constants.Commodity? Sellable,
        bool CanEquip,
        Constants.ProductBundle? Place,
        int Price
    );
}
