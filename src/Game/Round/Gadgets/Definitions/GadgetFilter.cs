namespace Heist;

/// <summary>The shelves of the gadget shop.</summary>
public enum GadgetFilter
{
    status,
    disguise,
    ammo,
    trap,
    support,
    any,
}
