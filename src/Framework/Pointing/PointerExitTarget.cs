namespace Vq8;

/// <summary>The receiver of a <see cref="PointerExitProxy"/>.</summary>
public interface PointerExitTarget
{
    void OnPointerExit(PointerExitProxy proxy, PointerEvent data);
}
