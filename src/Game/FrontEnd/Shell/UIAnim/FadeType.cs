namespace Tarvik.UIAnim;

public enum FadeType
{
    /// <summary>From opaque to clear.</summary>
    Fade,
    Show,
    Curve,
}
