/*
 * RefreshSizes runs whenever the element is resized. It works out one height from the item
 * template, the viewport and the spacing, and writes it to every item in the scroll content.
 * Nothing here watches the number of items, so call RefreshSizes after adding or removing some.
 */
namespace CorvaneVantorSDK;

/// <summary>Makes a list's items lower when the wanted number of them would not be in view.</summary>
public class VantorVerticalScrollRectItemSizer : Widget
{
    public LayoutSize? _itemTemplateLayoutElement;
    public float _targetItemsInViewport = 3;
    public ScrollView? _scrollRect;
    public StackLayout? _layoutGroup;

    public virtual void RefreshSizes()
    {
        if (_itemTemplateLayoutElement == null || _scrollRect == null || _layoutGroup == null)
        {
            Log.Warning($"{Name}'s VantorVerticalScrollRectItemSizer missing fields.", this);
            return;
        }

        float height = CalculatePreferredHeight();
        // The least height is capped at the new one, or it would keep the items from shrinking.
        float least = MathF.Min(_itemTemplateLayoutElement.Least.Y, height);
        foreach (SceneObject item in _scrollRect.Content.Object.Children)
        {
            LayoutSize? size = item.Get<LayoutSize>();
            if (size == null)
            {
                Log.Warning("Object doesn't have a LayoutElement component. Ignoring.", item);
                continue;
            }

            size.Preferred = size.Preferred with { Y = height };
            size.Least = size.Least with { Y = least };
        }
    }

    protected override void OnCreate() => Element.Resized += RefreshSizes;

    protected override void OnDestroy() => Element.Resized -= RefreshSizes;

    protected virtual float CalculatePreferredHeight()
    {
        float itemHeight = _itemTemplateLayoutElement!.Preferred.Y;
        // With fewer items than the target, the real number counts, so a short list is not shrunk
        // needlessly. The target may be a fraction, such as 2.5, to let a cut item hint at more.
        float count = MathF.Min(_targetItemsInViewport, _scrollRect!.Content.Object.Children.Count);
        float room = _scrollRect.Viewport.Rect.Height;
        float spacing = _layoutGroup!.Spacing;
        // With room 300, three items of 120 and spacing 10, the need is 380, so each gets 300 / 3
        // - 10 = 90. With no items the need is 0 and the division is not reached.
        return room < CalculateHeightWithSpacings(count, itemHeight, spacing) ? room / count - spacing : itemHeight;
    }

    /// <summary>
    /// Spacings lie between whole items: 3 items have 2, 2.5 items have 1, and fewer than 2 have
    /// none.
    /// </summary>
    protected virtual float CalculateHeightWithSpacings(float itemCount, float itemHeight, float itemSpacing) =>
        itemCount * itemHeight + MathF.Max(MathF.Floor(itemCount) - 1, 0) * itemSpacing;
}
