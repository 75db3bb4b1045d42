namespace Heist;

/// <summary>What an area effect does to those inside it.</summary>
public enum AreaEffectType : byte
{
    Explosion,
    Freeze,
    StaminaDrain,
    OilSlick,
    Poison,
    Disease,
    Caltrops,
    Boogie,
    BigHead,
    Thumper,
    SoundDetection,
    Antidoted,
}
