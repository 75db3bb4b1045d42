namespace Stage;

/// <summary>The press that it got has ended, wherever the pointer is now.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}
