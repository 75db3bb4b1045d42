namespace Vq8;

/// <summary>The receiver of a <see cref="PointerDownProxy"/>.</summary>
public interface PointerDownTarget
{
    void OnPointerDown(PointerDownProxy proxy, PointerEvent data);
}
