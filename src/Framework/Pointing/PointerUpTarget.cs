namespace Vq8;

/// <summary>The receiver of a <see cref="PointerUpProxy"/>.</summary>
public interface PointerUpTarget
{
    void OnPointerUp(PointerUpProxy proxy, PointerEvent data);
}
