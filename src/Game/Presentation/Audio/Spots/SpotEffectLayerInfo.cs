namespace Heist;

/// <summary>How many sounds of a layer play and how many may; true while there is room.</summary>
public record struct SpotEffectLayerInfo(byte count, byte max)
{
    public static implicit operator SpotEffectLayerInfo(byte max) => new(0, max);

    public static implicit operator bool(SpotEffectLayerInfo info) => info.count < info.max;

    public static SpotEffectLayerInfo operator ++(SpotEffectLayerInfo info) => info with { count = unchecked((byte)(info.count + 1)) };

    public static SpotEffectLayerInfo operator --(SpotEffectLayerInfo info) => info with { count = unchecked((byte)(info.count - 1)) };
}
