namespace Heist;

/// <summary>The numbers of a bag with its mods fitted.</summary>
public sealed class Bag
{
    public int capacity;

    /// <summary>The share of the loss from a shot into the bag that it prevents.</summary>
    public float toughness;

    public float dripRate;
    public float weight;
    public float staminaDrainMult;
    public float jumpStaminaDrainMult;
    public float adrenalineGainMult;
    public float adrenalineDrainMult;
    public float gadgetCoolDownMult;
    public float runSpeedMult;
}
