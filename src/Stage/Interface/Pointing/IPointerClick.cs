namespace Stage;

/// <summary>The pointer went down and up on it, and nobody else took the drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
