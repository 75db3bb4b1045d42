namespace FE;

/// <summary>One thing that a mask does, on a bar.</summary>
public sealed class MaskBoostSlot : Component
{
    public Image _icon = null!;
    public Image _barBkg = null!;
    public Label _desc = null!;
    public Label _value = null!;
    public Image? _barExtra;

    public void InitialiseSlot(SalesPopupFeatureItem.StatDisplayItem boost) => (_icon.Sprite, _desc.Text, _value.Text) = boost;
}
