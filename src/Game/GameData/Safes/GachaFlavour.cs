namespace FE;

/// <summary>How the opening of a safe is staged.</summary>
public enum GachaFlavour
{
    Special,
    Deluxe,
    Legendary,
    Loot,
    Sniper,
    Thief,
    Solo,
    Bonus,
    Tutorial,
    Premium,
    PremiumMask,
    PremiumGadget,
    ClanJoin,
    Seasonal1,
}
