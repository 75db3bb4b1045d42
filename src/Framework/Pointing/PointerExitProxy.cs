/*
 * Reports a pointer's exit under the topmost proxy, if its receiver is live.
 */
namespace Vq8;

/// <summary>Forwards a pointer's leaving.</summary>
public sealed class PointerExitProxy : PointerProxy<PointerExitProxy, PointerExitTarget>, IPointerExit
{
    public void OnPointerExit(PointerEvent pointer) => Receiver?.OnPointerExit(Topmost, pointer);
}
