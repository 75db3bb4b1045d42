/*
 * Keeps child i of the content showing item i, and asks for more when the list is pulled past its
 * end.
 */
namespace FE;

/// <summary>An endless list with an object for every item.</summary>
public sealed class UnlimitedScrollList : UnlimitedScrollListBase
{
    public ScrollView scrollRect = null!;
    public SceneObject listItemPrefab = null!;

    private SceneObject content => scrollRect.Content.Object;

    /// <param name="position">1 at the top, 0 at the end.</param>
    public void OnScroll(Vector2 position)
    {
        float item = 1f / content.Children.Count;
        debugPos.Live()?.Text = $"{position.Y:F3} : {item:F3}";
        // With 20 items one is worth 0.05, so the pull must pass -0.1.
        if (position.Y < -PULL * item)
            GetMoreData();
    }

    protected override void GenerateItems()
    {
        for (int i = 0; i < scrollData.Count; i++)
        {
            // Existing children are refilled, and only missing ones cloned.
            SceneObject item = i < content.Children.Count ? content.Children[i] : listItemPrefab.Clone(content);
            item.Send(nameof(UnlimitedScrollItem.ScrollCellContent), scrollData[i], receiverRequired: true);
        }
    }

    protected override void ClearItems()
    {
        content.DestroyChildren();
        // Detaching empties the child list at once, so GenerateItems cannot reuse objects being
        // destroyed.
        content.DetachChildren();
    }
}
