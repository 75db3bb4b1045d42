/*
 * Lets a choice be made by sliding a held pointer onto it or by pressing it in an open fan. Enter
 * and exit tell mainButton which choice lies under the pointer, and its release calls OnPressed; a
 * pointer down here calls OnPressed directly.
 */
namespace Heist;

/// <summary>One choice in the fan of a <see cref="VaultExpandButton"/>.</summary>
public class VaultExpandSubButton : Component, IPointerEnter, IPointerExit, IPointerDown
{
    public const string PRESSED = "pressed";
    public const string HIGHLIGHT = "highlight";

    public VaultExpandButton mainButton = null!;
    public Animator mainAnimator = null!;

    /// <summary>Is given this button's object.</summary>
    public EventList<SceneObject> onPressed = new();

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        Show(pressed: false, highlight: true);
        mainButton.OnSelectSubButton(this);
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        Show(pressed: false, highlight: false);
        // A neighbour may have been entered before this one is left, and its newer selection must
        // not be wiped.
        if (mainButton.selectedButton == this)
            mainButton.OnSelectSubButton(null);
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!mainButton.expanded)
            return;
        // Closing first also clears the selection, so the main button has nothing left to press a
        // second time.
        mainButton.OnCancelled(cancelAll: true);
        OnPressed();
    }

    public void OnPressed()
    {
        Show(pressed: true, highlight: false);
        onPressed.Raise(Object);
    }

    private void Show(bool pressed, bool highlight)
    {
        mainAnimator.SetBool(PRESSED, pressed);
        mainAnimator.SetBool(HIGHLIGHT, highlight);
    }
}
