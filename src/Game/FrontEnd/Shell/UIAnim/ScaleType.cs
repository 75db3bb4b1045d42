namespace Tarvik.UIAnim;

public enum ScaleType
{
    /// <summary>One curve for both axes.</summary>
    Constrain,

    /// <summary>A curve for each.</summary>
    Seperate,
    Punch,
    Shake,
}
