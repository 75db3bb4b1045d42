/*
 * Fills a tile with a commodity's picture, quantity, name and quality. Configure sets the texts at
 * once and asks for the sprite; OnSpriteLoaded then switches between the token and the item layout
 * and calls ShowToken or ShowItem. _commodity links the two steps, because the sprite may arrive
 * after the tile has been given something else. Many of the parts are optional and are skipped
 * where a layout lacks them.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The tile of one commodity in a bundle. A gadget is shown as its token.</summary>
public class IAPItem : Component
{
    public SceneObject _itemRoot = null!;
    public Image _itemImage = null!;
    public Image? _itemImageRifle;
    public Image? _itemImageBag;
    public Image? _itemImageShadow;
    public Image? _qualityImage;
    public Sprite _bronzeQuality = null!;
    public Sprite _silverQuality = null!;
    public Sprite _goldQuality = null!;
    public SceneObject _tokenRoot = null!;
    public Image _tokenRarity = null!;
    public Image _tokenImage = null!;
    public Sprite _commonRarity = null!;
    public Sprite _rareRarity = null!;
    public Sprite _epicRarity = null!;
    public Label? _quantity;
    public Label? _description;
    public Animator? _qualityShineAnimator;

    private Commodity? _commodity;

    public Commodity? commodity => _commodity;

    public bool isGadget => _commodity?.productType is ProductType.SniperGadget or ProductType.ThiefGadget;

    public virtual void Configure(Commodity commodity, int quantity)
    {
        _commodity = commodity;
        // A tile can be configured again, so the shine of the last commodity is turned off;
        // ShowItem turns it on where it is due.
        _qualityShineAnimator.Live()?.Object.Active = false;
        // For a currency pack the total is shown and not the number of packs: 3 packs of 500 show
        // 1500.
        ShowQuantity(commodity is CurrencySKU pack ? FormatCurrency(quantity * pack.amount) : quantity);
        // Cash gets no description, and line breaks in other names become spaces.
        _description
            .Live()
            ?.Text = commodity.productType switch
            {
                ProductType.Cash => "",
                ProductType.Gold => TextHelper.GetGeneralText("GOLD"),
                _ => commodity.name.ReplaceLineEndings(" "),
            };
        // Only decides whether the badge is visible; its sprite is set in ShowItem.
        _qualityImage
            .Live()
            ?.Object.Active =
                !isGadget && commodity.productType is not (ProductType.Bag or ProductType.Rifle or ProductType.Cash or ProductType.Gold);
        // Must come after _commodity is set, since OnSpriteLoaded compares the icon's name with
        // it.
        Core.instance.LoadSprite(commodity.icon, OnSpriteLoaded);
    }

    /// <summary>
    /// Takes an object because Configure passes either a formatted text or a plain number. The
    /// label is turned on again in case it was hidden.
    /// </summary>
    public void ShowQuantity(object amount)
    {
        _quantity.Live()?.Object.Active = true;
        _quantity.Live()?.Text = TextHelper.FormatGeneralText("ITEM_MULT_FMT_SMALL", amount);
    }

    private void OnSpriteLoaded(string name, Sprite? sprite)
    {
        // By the time the sprite arrives the tile may be gone or show another commodity. A late
        // sprite with another icon's name is dropped.
        if (this == null || _commodity?.icon != name)
            return;
        (_tokenRoot.Active, _itemRoot.Active) = (isGadget, !isGadget);
        if (isGadget)
            ShowToken(_commodity, sprite);
        else
            ShowItem(_commodity, sprite);
    }

    private void ShowToken(Commodity gadget, Sprite? sprite)
    {
        _tokenImage.Sprite = sprite;
        // Any rarity other than common and rare gets the epic frame.
        _tokenRarity.Sprite = gadget.rarity switch
        {
            Rarity.Common => _commonRarity,
            Rarity.Rare => _rareRarity,
            _ => _epicRarity,
        };
    }

    private void ShowItem(Commodity item, Sprite? sprite)
    {
        // Rifles and bags have an image of their own in some layouts; where it is absent, the
        // general image takes the sprite.
        Image shown = (
            item.productType switch
            {
                ProductType.Rifle => _itemImageRifle,
                ProductType.Bag => _itemImageBag,
                _ => null,
            }
        ).Live() ?? _itemImage;
        shown.Sprite = sprite;
        // Exactly the chosen image is left active, so that a reused tile does not keep the
        // previous one on top.
        foreach (Image? image in (ReadOnlySpan<Image?>)[_itemImage, _itemImageRifle, _itemImageBag])
            image.Live()?.Object.Active = image == shown;
        _itemImageShadow.Live()?.Sprite = sprite;
        _qualityImage
            .Live()
            ?.Sprite = item.quality switch
            {
                CommodityQuality.Bronze => _bronzeQuality,
                CommodityQuality.Silver => _silverQuality,
                _ => _goldQuality,
            };
        // Reserved for masks with dodgeAdrenaline above 1. The random starting point keeps several
        // such tiles from shining in step.
        if (item is ThiefMask { dodgeAdrenaline: > 1 } && _qualityShineAnimator != null)
        {
            _qualityShineAnimator.Object.Active = true;
            _qualityShineAnimator.Play("QualityShine", normalisedTime: Dice.Range(0f, 1f));
        }
    }
}
