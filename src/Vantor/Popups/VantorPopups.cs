namespace CorvaneVantorSDK;

/// <summary>The open popups of both families. One that was destroyed while open does not count, so it cannot block the game for good.</summary>
public static class VantorPopups
{
    public static VantorPopupsLogFlags LogFlags;

    static VantorPopups() => World.ShuttingDown += () => Popups.Clear();

    /// <summary>Oldest first.</summary>
    public static List<Component?> Popups { get; set; } = [];

    private static Component? Topmost => Popups.FindLast(static popup => popup != null);

    public static bool IsAPopupActive() => Topmost != null;

    public static bool IsTopmostPopup(Component? popup) => popup != null && ReferenceEquals(Topmost, popup);

    public static bool Contains(Component popup) => Popups.Contains(popup);

    public static void Push(Component popup)
    {
        ArgumentNullException.ThrowIfNull(popup);
        Popups.Add(popup);
        LogStack(VantorPopupsLogFlags.Push, "Pushed", popup);
    }

    public static void Remove(Component popup)
    {
        ArgumentNullException.ThrowIfNull(popup);
        Popups.Remove(popup);
        LogStack(VantorPopupsLogFlags.Remove, "Removed", popup);
    }

    /// <summary>One above every open popup that tells its order; no override when none does.</summary>
    public static int GetSortingOrderOverrideForNewPopup() =>
        Popups
            .Where(popup => popup != null)
            .OfType<IVantorSortingOrderable>()
            .Select(popup => popup.GetSortingOrder())
            .Where(order => order != VantorPopupConstants.NoSortingOrder)
            .Select(order => order + 1)
            .DefaultIfEmpty(VantorPopupConstants.NoSortingOrderOverride)
            .Max();

    private static void LogStack(VantorPopupsLogFlags flag, string verb, Component popup)
    {
        if (!LogFlags.HasFlag(flag))
            return;
        IEnumerable<string> lines = Popups.Where(open => open != null).Select(open => $"- {open!.GetType().Name}").Reverse();
        LogUtils.Log("#66CCFF", nameof(VantorPopups), $"{verb} {popup.GetType().Name}.\nCurrent stack:\n{string.Join('\n', lines)}");
    }
}
