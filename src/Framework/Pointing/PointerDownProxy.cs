namespace Vq8;

/// <summary>Forwards the press of a pointer.</summary>
public sealed class PointerDownProxy : PointerProxy<PointerDownProxy, PointerDownTarget>, IPointerDown
{
    public void OnPointerDown(PointerEvent pointer) => Receiver?.OnPointerDown(Topmost, pointer);
}
