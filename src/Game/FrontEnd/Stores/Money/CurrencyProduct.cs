/*
 * Fills one tile with a currency pack and switches its optional marks on and off. Configure stores
 * the sku, clears the selection and sets the icon, but leaves the popular, best-value and discount
 * marks as they were, so a tile that is used again needs those set anew.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The tile of one pack of a currency.</summary>
public class CurrencyProduct : Component
{
    public Label goldValue = null!;
    public Image icon = null!;
    public SceneObject? selected;
    public SceneObject? popularItem;
    public SceneObject? bestValueItem;
    public SceneObject? discountRoot;
    public Label? discountText;

    public CurrencySKU? sku { get; private set; }

    /// <summary>In gold.</summary>
    public float Price { get; protected set; }

    /// <summary>Cash for one gold.</summary>
    public float ExchangeRate { get; protected set; }

    public void Configure(CurrencySKU sku)
    {
        this.sku = sku;
        SetSelected(false);
        icon.ShowSprite(sku.iconName);
    }

    public void SetSelected(bool isSelected) => selected.Live()?.Active = isSelected;

    public void SetPopular(bool isPopular) => popularItem.Live()?.Active = isPopular;

    public void SetBestValue(bool isBestValue) => bestValueItem.Live()?.Active = isBestValue;

    public void SetDiscount(bool visible, float percentage)
    {
        discountRoot.Live()?.Active = visible;
        // Rounds to a whole percent, a half going to the even side: 24.6 shows 25, 12.5 shows 12.
        if (visible)
            discountText.Live()?.Text = TextHelper.FormatStoreText("CURRENCY_DISCOUNT_FMT", (int)MathF.Round(percentage));
    }
}
