/*
 * Reports a pointer entering any chained element as an entry into the topmost proxy.
 */
namespace Vq8;

/// <summary>Forwards a pointer's arrival.</summary>
public sealed class PointerEnterProxy : PointerProxy<PointerEnterProxy, PointerEnterTarget>, IPointerEnter
{
    public void OnPointerEnter(PointerEvent pointer) => Receiver?.OnPointerEnter(Topmost, pointer);
}
