namespace Heist;

/// <summary>Lists whose rows are made once and filled again.</summary>
internal static class ReusedRows
{
    /// <summary>Item n goes into child n, which is made when it is missing. The children left over are put to sleep.</summary>
    public static void Fill<TRow, TItem>(this SceneObject container, TRow template, IEnumerable<TItem> items, Action<TRow, TItem> show)
        where TRow : Component
    {
        Pointers.Renew(container);
        int used = 0;
        foreach (TItem item in items)
        {
            SceneObject row = used < container.Children.Count ? container.Children[used] : template.Object.Clone(container);
            row.Active = true;
            show(row.Get<TRow>()!, item);
            used++;
        }
        container.KeepFirst(used);
    }

    public static void KeepFirst(this SceneObject container, int count)
    {
        for (int i = count; i < container.Children.Count; i++)
            container.Children[i].Active = false;
    }

    /// <summary>A panel for each amount by product id; gadgets are shown at their first level.</summary>
    public static void ShowRewards(this SceneObject container, RewardPanel template, IEnumerable<KeyValuePair<string, int>> rewards) =>
        container.Fill(template, rewards, static (panel, reward) => panel.Setup(reward.Key, reward.Value, level: 1));
}
