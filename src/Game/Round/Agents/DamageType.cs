/*
 * Tells damage handlers what caused a hit, in one byte.
 */
namespace Heist;

public enum DamageType : byte
{
    None,
    Bullet,
    HeadShot,
    BagShot,
    Collision,
    Explosion,
    PoisonDOT,
    DiseaseDOT,
    DOT,
    UndergroundExplosion,
    Dumdum,
}
