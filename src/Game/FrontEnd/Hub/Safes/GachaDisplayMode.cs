/*
 * Fading and Focussing make GachaOverlay move its fader to 0 and to 1, after which it returns to
 * Idle.
 */
namespace FE;

public enum GachaDisplayMode
{
    Idle,
    Fading,
    Focussing,
    Completed,
}
