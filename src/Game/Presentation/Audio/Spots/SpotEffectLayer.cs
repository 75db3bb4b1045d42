namespace Heist;

/// <summary>A kind of level sound of which only a few may play at once.</summary>
public enum SpotEffectLayer
{
    None,
    Birds,
    Radio,
    Truck,
}
