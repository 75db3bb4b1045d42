/*
 * Names the kinds of floating marker; the values count up from 0 in this order.
 */
namespace Heist;

public enum ThreeDeeMarkerType
{
    Full,
    Half,
    DestructibleFull,
    DestructibleHalf,
    Exit,
    Action,
    Destination,
}
