/*
 * The area is read at creation and at each step, and the anchors are written when it differs from
 * the one last applied, so a rotated screen is followed.
 */
namespace CorvaneVantorSDK;

/// <summary>Anchors its element to the part of the screen that nothing hides.</summary>
public class VantorSafeArea : Widget
{
    private Rect _safeArea;

    protected override void OnCreate() => UpdateSafeArea();

    protected override void OnStep() => UpdateSafeArea();

    protected virtual void UpdateSafeArea()
    {
        Rect area = GetSafeArea();
        if (area != _safeArea)
            ApplySafeArea(area);
    }

    protected virtual Rect GetSafeArea() => Screen.SafeArea;

    protected virtual void ApplySafeArea(Rect area)
    {
        // Anchors are fractions of the screen: on 1000 by 2000, an area from (0, 100) to (1000,
        // 1900) gives (0, 0.05) and (1, 0.95).
        Element.AnchorMin = area.Min / Screen.Size;
        Element.AnchorMax = area.Max / Screen.Size;
        _safeArea = area;
    }
}
