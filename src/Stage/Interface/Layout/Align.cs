namespace Stage;

/// <summary>A place along an axis, in reading order: left or top first.</summary>
public enum Align
{
    Start,
    Middle,
    End,
}
