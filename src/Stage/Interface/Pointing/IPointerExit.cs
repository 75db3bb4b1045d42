namespace Stage;

/// <summary>A pressed pointer has left it: just after a release, or while sliding.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
