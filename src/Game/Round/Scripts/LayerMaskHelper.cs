/*
 * Answers whether a mask holds a layer by asking the mask.
 */
namespace Heist;

public static class LayerMaskHelper
{
    public static bool MaskContainsLayer(LayerMask mask, int layer) => mask.Has(layer);
}
