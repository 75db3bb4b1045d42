namespace Vq8;

/// <summary>The receiver of a <see cref="PointerAftertouch"/>.</summary>
public interface PointerAftertouchTarget
{
    void OnPointerAftertouchBegin(PointerAftertouch a);

    /// <param name="thru">The pointer was released before the hold began.</param>
    void OnPointerAftertouchEnd(PointerAftertouch a, PointerEvent data, bool thru);
}
