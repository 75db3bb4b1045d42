namespace Stage;

/// <summary>A pressed pointer has come over it: just before a press, or while sliding.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}
