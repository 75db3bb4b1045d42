namespace Heist;

/// <summary>One participant of a match, as the round is told about him.</summary>
public partial struct MatchPersona
{
    public int rank;
    public int level;
    public int health;
    public int stamina;
    public float maxAdrenaline;
    public float damageScale;
    public float accuracyScale;
    public float fireRateScale;
    public string? boostOneType;
    public float boostOneValue;
    public string? boostTwoType;
    public float boostTwoValue;
}
