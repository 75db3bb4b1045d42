namespace Stage;

/// <summary>The pointer went down on it.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}
