/*
 * Tells StackSettings how a move's start and end are given; Center is the default.
 */
namespace Tarvik.UIAnim;

public enum MoveType
{
    Center,
    Locator,
    Value,
}
