/*
 * Options of a disguise, combined as bits: 5 is WalkUpright with BlockRemoval.
 */
namespace Heist;

[Flags]
public enum DisguiseFlags
{
    WalkUpright = 1,
    NoAdrenaline = 2,
    BlockRemoval = 4,
    NoThump = 8,
    NoHoldStill = 16,
}
