/*
 * Shows one stat on a line. If the value is empty and there is a full-width label, that label
 * takes the description and the narrow one is hidden.
 */
namespace FE;

public sealed class SalesPopupStatLineItem : Component
{
    public Image _statIcon = null!;
    public Label _statDesc = null!;
    public Label _statValue = null!;

    /// <summary>Over the whole width, for a stat without a value.</summary>
    public Label? _statDescFull;

    public void Show(SalesPopupFeatureItem.StatDisplayItem item)
    {
        Object.Active = true;
        // Both labels are switched each time, so a line can go from a stat with a value to one
        // without and back.
        if (_statDescFull != null)
        {
            (_statDescFull.Text, _statDescFull.Object.Active) = (item._desc, item._value == "");
            _statDesc.Object.Active = item._value != "";
        }
        (_statIcon.Sprite, _statDesc.Text, _statValue.Text) = item;
    }

    public void Hide() => Object.Active = false;
}
