/*
 * Adds a quality badge and a held quantity to the basic store row; Configure comes first, then
 * SetQuantity.
 */
using static Heist.Constants;

namespace FE;

/// <summary>A row of the mods list, with the mod's quality and the number held.</summary>
public sealed class ModCell : Cell
{
    public Image _quality = null!;
    public SceneObject _quantityRoot = null!;
    public Label _quantityLabel = null!;
    public Sprite _bronzeQuality = null!;
    public Sprite _silverQuality = null!;
    public Sprite _goldQuality = null!;

    public override void Configure(Commodity c)
    {
        base.Configure(c);
        // A reused row would otherwise keep the previous mod's number until SetQuantity is called.
        _quantityRoot.Active = false;
        UpdateQualityBadge();
    }

    public void SetQuantity(int quantity)
    {
        UpdateQualityBadge();
        _quantityRoot.Active = quantity >= 1;
        if (quantity >= 1)
            _quantityLabel.Text = quantity.ToString(Texts.NFI);
    }

    /// <summary>
    /// Whatever is neither bronze nor silver gets the gold sprite, also a row without a commodity.
    /// </summary>
    public void UpdateQualityBadge() =>
        _quality.Sprite = commodity?.quality switch
        {
            CommodityQuality.Bronze => _bronzeQuality,
            CommodityQuality.Silver => _silverQuality,
            _ => _goldQuality,
        };
}
