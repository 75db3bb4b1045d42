/*
 * Flags that choose the gestures to look for; Everything has the same value as Swipe.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorGestureType
{
    None = 0,
    Swipe = 1,
    Everything = 1,
}
