namespace Vq8;

/// <summary>The receiver of a <see cref="PointerEnterProxy"/>.</summary>
public interface PointerEnterTarget
{
    void OnPointerEnter(PointerEnterProxy proxy, PointerEvent data);
}
