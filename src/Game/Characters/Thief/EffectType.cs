namespace Heist;

/// <summary>The passing effects a thief can show. The numbers travel between peers.</summary>
public enum EffectType
{
    Heal,
    HealthBoost,
    AdrenalineBoost,
    StaminaBoost,
    Frozen,
    MiniMeShrink,
    MiniMeGrow,
    BigHeadInflate,
    BigHeadDeflate,
    Potion,
    Button,
    EMP,
    Disguise,
    MoneyExplode,
    SpeedBoost,
    NoEffect,
    Antidote,
    AntidotePulse,
    Nimble,
}
