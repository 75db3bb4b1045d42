namespace Vq8;

/// <summary>Forwards the release of a pointer.</summary>
public sealed class PointerUpProxy : PointerProxy<PointerUpProxy, PointerUpTarget>, IPointerUp
{
    public void OnPointerUp(PointerEvent pointer) => Receiver?.OnPointerUp(Topmost, pointer);
}
