namespace CorvaneVantorSDK;

public static class ScrollRectUtils
{
    /// <summary>To the left edge and the top.</summary>
    public static void ResetPosition(ScrollView scrollRect)
    {
        ArgumentNullException.ThrowIfNull(scrollRect);
        scrollRect.Stop();
        scrollRect.NormalizedPosition = Vector2.UnitY;
    }
}
