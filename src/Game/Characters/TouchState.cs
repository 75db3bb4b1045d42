namespace Heist;

public record struct TouchInfo(int fingerId, TouchPhase phase, Vector2 position);

/// <summary>The fingers that one player's control follows, with their touches of this frame and of the one before.</summary>
public sealed class TouchState
{
    private const int MAX_TOUCHES = 2;

    /// <summary>One bit for each finger that is being followed.</summary>
    public int mask;
    public int count;
    public TouchInfo[] current = new TouchInfo[MAX_TOUCHES];
    public TouchInfo[] previous = new TouchInfo[MAX_TOUCHES];

    public void AddTouch(TouchInfo t)
    {
        if (count < MAX_TOUCHES)
            current[count++] = t;
    }
}
