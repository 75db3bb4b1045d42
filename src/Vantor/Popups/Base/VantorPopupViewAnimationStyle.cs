/*
 * Names the ways a view can move; the style set is searched by these values.
 */
namespace CorvaneVantorSDK;

public enum VantorPopupViewAnimationStyle
{
    Slide,
    Scale,
}
