/*
 * Sends each listed scroll view to its left edge and top, skipping null entries.
 */
namespace CorvaneVantorSDK;

public class VantorScrollRectReset : Component
{
    public ScrollView?[] _scrollRects = [];

    public virtual void ResetPositions()
    {
        foreach (ScrollView? scrollRect in _scrollRects)
        {
            if (scrollRect != null)
                ScrollRectUtils.ResetPosition(scrollRect);
        }
    }
}
