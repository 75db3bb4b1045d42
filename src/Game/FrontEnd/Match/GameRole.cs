/*
 * Tells which side a persona plays, in one byte, with None as the default value 0.
 */
namespace Heist;

public enum GameRole : byte
{
    None,
    Sniper,
    Thief,
}
