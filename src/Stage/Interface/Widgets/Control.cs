namespace Stage;

/// <summary>A widget that the user operates. It is hit through its own graphic or those of its children, and has no look of its own.</summary>
public abstract class Control : Widget, IPointerDown, IPointerClick
{
    /// <summary>Off: visible and in the way, but inert.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Interactable, running, and in no group that refuses input.</summary>
    public bool IsUsable => Interactable && IsRunning && Group.AllAcceptInput(Object);

    public bool IsHovered => Pointers.Hovered == Object && IsUsable;

    public bool IsPressed => Pointers.IsPressing(Object) && IsUsable;

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (IsUsable)
            OnPress(pointer);
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Click();

    /// <summary>Does what a click does, if it is usable.</summary>
    public void Click()
    {
        if (IsUsable)
            OnClick();
    }

    protected virtual void OnPress(PointerEvent pointer) { }

    protected virtual void OnClick() { }
}
