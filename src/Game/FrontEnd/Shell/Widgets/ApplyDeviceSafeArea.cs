/*
 * Works out the allowed area in each step and, when it has changed, turns it into anchors for the
 * rectangle. An axis that is not applied spans the whole screen.
 */
namespace Heist;

/// <summary>Keeps a rectangle of the screen's size out of the display's notches and corners.</summary>
public sealed class ApplyDeviceSafeArea : Component
{
    public Element rectToAdjust = null!;
    public bool applyX = true;
    public bool applyY;

    private Rect lastArea;

    public static Rect SafeArea => DeviceHelper.GetDeviceSafeArea();

    protected override void OnEnable()
    {
        // Once adjusted, the rectangle may rightly be smaller than the screen, so its size is
        // checked only before that.
        bool wasAdjusted = lastArea != default;
        if (!wasAdjusted && Vector2.Distance(rectToAdjust.ScreenRect.Size, Screen.Size) > 1)
            Debug.LogWarning("ApplyDeviceSafeArea only makes sense on a screen sized object....");
    }

    protected override void OnStep()
    {
        Rect safe = SafeArea;
        var area = new Rect(
            applyX ? safe.X : 0,
            applyY ? safe.Y : 0,
            applyX ? safe.Width : Screen.Width,
            applyY ? safe.Height : Screen.Height
        );
        if (area == lastArea)
            return;
        lastArea = area;
        // Anchors are fractions: an area starting at 100 on a screen 2000 wide gives 0.05.
        rectToAdjust.AnchorMin = area.Min / Screen.Size;
        rectToAdjust.AnchorMax = area.Max / Screen.Size;
    }
}
