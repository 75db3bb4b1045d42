/*
 * Puts the first entry of the contents on a fixed large tile and the others on copies of a
 * template in a row. The row is destroyed and rebuilt at each configuration, while the large tile
 * is reused, and hidden when the contents are empty.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The first thing of the offer large, the others in a row.</summary>
public sealed class SalesPopupLayoutNormal : SalesPopupLayout
{
    public IAPItem _bonusItemTemplate = null!;
    public SalesPopupFeatureItem _featuredItemDisplay = null!;
    public SceneObject _bonusItemRoot = null!;
    public Label _pitch = null!;

    private Commodity? _featuredItem;

    protected override void ConfigureItemDisplay()
    {
        _bonusItemRoot.DestroyChildren();
        _featuredItem = _controller.Contents.Keys.FirstOrDefault();
        _featuredItemDisplay.Object.Active = _featuredItem != null;
        foreach ((Commodity item, BundleContents amount) in _controller.Contents)
        {
            IAPItem tile = item == _featuredItem ? _featuredItemDisplay : _bonusItemTemplate.CopyUnder(_bonusItemRoot);
            tile.Configure(item, amount.quantity);
        }
        // The pitch appears for a lone item, when the row stays empty.
        _pitch.Object.Active = _controller.ItemCount == 1;
        if (_pitch.Object.Active)
            _pitch.Text = _controller.PitchText;
    }
}
