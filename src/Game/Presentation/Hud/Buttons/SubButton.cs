/*
 * Tells its toggle button when the pointer enters or leaves, and runs OnClick when pressed
 * directly. A slide that ends on it gets to OnClick through SubButtonToggleBtn.OnPointerUp
 * instead, so both ways check interactable before the call.
 */
namespace Heist;

/// <summary>One choice in the fan of a <see cref="SubButtonToggleBtn"/>.</summary>
public abstract class SubButton : Component, IPointerEnter, IPointerExit, IPointerDown
{
    /// <summary>
    /// Shared with SubButtonToggleBtn, so that the fan and its opener take hits alike.
    /// </summary>
    internal const float LEAST_ALPHA = 0.5f;

    public SubButtonToggleBtn toggleButton = null!;
    public Image? image;
    public bool useEventAlphaThreshold = true;
    public bool interactable = true;

    public virtual void OnPointerEnter(PointerEvent pointer) => toggleButton.SelectButton(this);

    public virtual void OnPointerExit(PointerEvent pointer) => toggleButton.DeselectButton(this);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (interactable)
            OnClick();
    }

    public abstract void OnClick();

    protected override void OnCreate()
    {
        if (useEventAlphaThreshold)
            image.Live()?.LeastAlphaForHits = LEAST_ALPHA;
    }
}
