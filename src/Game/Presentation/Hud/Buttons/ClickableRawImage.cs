namespace Heist;

/// <summary>A picture that tells when the pointer goes down on it, and up again.</summary>
public sealed class ClickableRawImage : RawImage, IPointerDown, IPointerUp
{
    private bool _clickedDown;

    public EventList<PointerEvent>? OnClickDown { get; set; } = new();

    public EventList<PointerEvent>? OnClickUp { get; set; } = new();

    public void OnPointerDown(PointerEvent pointer)
    {
        _clickedDown = true;
        OnClickDown?.Raise(pointer);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (_clickedDown)
            OnClickUp?.Raise(pointer);
        _clickedDown = false;
    }
}
