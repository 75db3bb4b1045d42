/*
 * Shows one prize on a card that is used again from show to show. A Configure overload first
 * stores the kind of prize in _productType, _rarity and _isCurrency, because the picture, the
 * texts and the effect are chosen from these fields. It then fills the card and ends in Dress,
 * which clears what the last prize left behind and switches on one effect. After that GachaResults
 * calls ShowPresentation and HidePresentation, while OnClick turns the card.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The card of one prize. A click turns it over, to what the thing is about.</summary>
public sealed class GachaPrize : Component
{
    public const string ANIM_SHOW = "show";
    public const string ANIM_HIDE = "hide";

    /// <summary>
    /// These are positions in vfx_settings, so they must change together with that list's order: 0
    /// to 2 for quality, 3 to 5 for tokens by rarity, then gold and cash.
    /// </summary>
    private const int FIRST_TOKEN_EFFECT = 3;
    private const int GOLD_EFFECT = 6;
    private const int CASH_EFFECT = 7;
    private const int EFFECTS = 8;
    /// <summary>
    /// Both limits are inclusive: 50 gold still gets picture 1, and 51 gets picture 2.
    /// </summary>
    private const int SMALL_GOLD = 50;
    private const int SMALL_CASH = 10_000;
    private const int UNLOCK_SEEN = 2;

    public Animator _animator = null!;
    public Image _item = null!;
    public Image _item_token = null!;
    public SceneObject _tokens = null!;
    public SceneObject _token_common = null!;
    public SceneObject _token_rare = null!;
    public SceneObject _token_epic = null!;

    /// <summary>Bronze, silver and gold things; common, rare and epic tokens; gold; cash.</summary>
    public List<GachaVFXSettings> vfx_settings = [];
    public SceneObject _quantityRoot = null!;
    public Label _quantityLabel = null!;
    public Label _descriptionLabel = null!;
    public Image _quality = null!;
    public Sprite _bronzeQuality = null!;
    public Sprite _silverQuality = null!;
    public Sprite _goldQuality = null!;
    public Animator? _aboutAnimator;
    public Label? _aboutDescription;
    public SceneObject? _aboutBonus;
    public Badge? _newBadge;

    /// <summary>
    /// Starts as an empty setting rather than null, so Dress can use it without a check even when
    /// no effect fits.
    /// </summary>
    private GachaVFXSettings active_vfx_settings = new();
    private ProductType _productType;
    private Rarity _rarity;
    private bool _showing;
    private bool _isCurrency;

    private bool isToken => _productType is ProductType.SniperGadget or ProductType.ThiefGadget;

    private bool hasQuality => _productType is ProductType.RifleMod or ProductType.BagMod or ProductType.Mask;

    /// <summary>Of a gadget one wins tokens only.</summary>
    public static string NameOf(Commodity commodity) =>
        BlackMarketCellV2.IsGadget(commodity) ? TextHelper.FormatStoreText("GADGET_FMT_TOKENS", commodity.name) : commodity.name;

    public void Configure(ProductType productType, int quantity)
    {
        _productType = productType;
        // A used card may still hold a gadget's rarity, so it is set back before LoadPicture reads
        // it.
        _rarity = Rarity.Common;
        _isCurrency = true;
        LoadPicture(
            productType switch
            {
                ProductType.Gold => $"gacha_icon_gold_{(quantity <= SMALL_GOLD ? 1 : 2)}",
                ProductType.Cash => $"gacha_icon_cash_{(quantity <= SMALL_CASH ? 1 : 2)}",
                _ => "",
            }
        );
        _quantityLabel.Text = Texts.Number(quantity);
        _quantityRoot.Active = _quality.Object.Active = false;
        _descriptionLabel.Text = DescribeMoney(quantity);
        _aboutBonus.Live()?.Active = false;
        _newBadge.Live()?.Hide(quick: true);
        // For gold and cash the quality given here doesn't matter, since EffectFor looks at the
        // product type first.
        Dress(CommodityQuality.Bronze);
    }

    public void Configure(Commodity commodity, int quantity)
    {
        (_productType, _rarity) = (commodity.productType, commodity is GadgetData ? commodity.rarity : Rarity.Common);
        _isCurrency = _productType is ProductType.Gold or ProductType.Cash;
        LoadPicture(_isCurrency ? $"gacha_{commodity.icon}" : commodity.icon);
        _quantityLabel.Text = TextHelper.FormatGeneralText("ITEM_MULT_FMT_SMALL", quantity);
        // A single thing shows no count. Money shows none either, as its amount stands in the
        // description.
        _quantityRoot.Active = quantity >= 2 && !_isCurrency;
        _quality.Sprite = commodity.quality switch
        {
            CommodityQuality.Bronze => _bronzeQuality,
            CommodityQuality.Silver => _silverQuality,
            _ => _goldQuality,
        };

        // Cards are used again: one that has shown money has its mark switched off.
        (_quality.Object.Active, _quality.Enabled) = (true, hasQuality);
        // A currency pack is described by its whole worth: 3 packs of 100 read as 300.
        _descriptionLabel.Text = commodity is CurrencySKU pack ? DescribeMoney(quantity * pack.amount) : NameOf(commodity);
        // Money leaves the old text in place, which stays unseen because OnClick sends no show
        // trigger for it.
        if (!_isCurrency)
            _aboutDescription.Live()?.Text = commodity.description;
        _aboutBonus.Live()?.Active = commodity is ThiefMask { Boost: not 0 };
        _newBadge.Live()?.SetShown((isToken || _productType == ProductType.Mask) && NeedsNewBadge(commodity));
        Dress(commodity.quality);
    }

    public void OnClick()
    {
        // A card without an about side can't be turned, and _showing then stays false.
        if (_aboutAnimator == null)
            return;
        _showing = !_showing;
        Pointers.Renew(Object);
        if (!_isCurrency)
            _aboutAnimator.SetTrigger(_showing ? ANIM_SHOW : ANIM_HIDE);
        // The opposite trigger may still be waiting from a quick earlier click, and would turn the
        // card back if it were left set.
        _aboutAnimator.ResetTrigger(_showing ? ANIM_HIDE : ANIM_SHOW);
        if (_showing)
            _newBadge.Live()?.Hide(quick: false);
    }

    public void ShowPresentation() => _animator.SetTrigger(ANIM_SHOW);

    public void HidePresentation()
    {
        // The front and the about side have separate animators, so both are told to hide. _showing
        // is left as it is until Dress resets it for the next prize.
        _animator.SetTrigger(ANIM_HIDE);
        _aboutAnimator.Live()?.SetTrigger(ANIM_HIDE);
        _aboutAnimator.Live()?.ResetTrigger(ANIM_SHOW);
    }

    /// <summary>
    /// New means that both records agree: GadgetsSeen is missing, lacks the product or holds 0, and
    /// the inventory's signal is not 2. An item that isn't in the inventory gives null, which
    /// differs from 2 and so still counts as new.
    /// </summary>
    private static bool NeedsNewBadge(Commodity item) =>
        PlayerProfile.instance.GadgetsSeen?.GetValueOrDefault(item.productID) is null or 0
        && item.GetPlayerInventoryItem()?.unlockSignal != UNLOCK_SEEN;

    /// <summary>
    /// A card without an about side gets the bare amount, the other kind a price tag. _productType
    /// must be set before the call.
    /// </summary>
    private string DescribeMoney(int amount) =>
        _aboutAnimator == null ? FormatCurrency(amount)
        : _productType == ProductType.Cash ? PriceTags.Cash(amount)
        : PriceTags.Gold(amount);

    /// <summary>
    /// Reads isToken and _rarity, so both Configure overloads store these first. Tokens and other
    /// prizes have separate images, and the sprite goes to the one that has just been switched on.
    /// </summary>
    private void LoadPicture(string name)
    {
        (_tokens.Active, _item.Object.Active) = (isToken, !isToken);
        _token_common.Active = _rarity == Rarity.Common;
        _token_rare.Active = _rarity == Rarity.Rare;
        _token_epic.Active = _rarity == Rarity.Epic;
        (isToken ? _item_token : _item).ShowSprite(name);
    }

    private void Dress(CommodityQuality quality)
    {
        _showing = false;
        _aboutAnimator.Live()?.ResetTrigger(ANIM_SHOW);
        _aboutAnimator.Live()?.ResetTrigger(ANIM_HIDE);
        // Every effect is switched off, not just the last active one, so effects left on in the
        // scene go out too.
        foreach (GachaVFXSettings effect in vfx_settings)
            effect.Deactivate();
        // With fewer than 8 settings, or for a kind without an effect, the card gets an empty
        // setting: nothing lights up and the text takes the default colour.
        active_vfx_settings =
            vfx_settings.Count >= EFFECTS && EffectFor(quality) is { } index ? vfx_settings[index] : new GachaVFXSettings();
        _descriptionLabel.Colour = active_vfx_settings.text_color;
        active_vfx_settings.Activate();
    }

    /// <summary>
    /// Gives the position in vfx_settings, or null for a prize without an effect. A token whose
    /// rarity is two steps above Common gets 3 + 2 = 5.
    /// </summary>
    private int? EffectFor(CommodityQuality quality) =>
        _productType switch
        {
            ProductType.Gold => GOLD_EFFECT,
            ProductType.Cash => CASH_EFFECT,
            _ when isToken => FIRST_TOKEN_EFFECT + (_rarity - Rarity.Common),

            // The finest things are dressed at least as well as gold ones.
            _ when hasQuality => Math.Min((int)quality, (int)CommodityQuality.Gold),
            _ => null,
        };
}
