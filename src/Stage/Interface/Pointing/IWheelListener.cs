namespace Stage;

/// <summary>The wheel was turned over it; positive is away from the user.</summary>
public interface IWheelListener
{
    void OnWheel(float notches);
}
