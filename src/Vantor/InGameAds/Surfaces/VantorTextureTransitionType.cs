namespace CorvaneVantorSDK;

/// <summary>How one ad gives way to the next. The transition shader knows them by these numbers.</summary>
public enum VantorTextureTransitionType
{
    Push = 0,
    Blinds = 1,
    Dots = 2,
    Fade = 3,
    Doors = 4,
    Pixels = 5,
    CircleOutIn = 6,
    HexagonOutIn = 7,
    Zoom = 8,
}
