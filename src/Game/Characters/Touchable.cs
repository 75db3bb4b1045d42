namespace Heist;

/// <summary>A player's control that is handed the touches of a frame one by one.</summary>
public interface Touchable
{
    void HandleTouch(TouchState state, int index);
}
