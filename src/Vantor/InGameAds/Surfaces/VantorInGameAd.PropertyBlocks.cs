/*
 * Shares blocks of shader inputs between ads and counts how many ads use each. ApplyPropertyBlock
 * looks for a block with the ad's transition type and overlay, or makes one, and swaps it for the
 * ad's former block. ReleasePropertyBlock gives up the ad's share but leaves the renderer alone,
 * so Release clears the renderer's properties itself.
 */
namespace CorvaneVantorSDK;

// Surfaces with the same transition and overlay share one block of shader inputs.
public sealed partial class VantorInGameAd
{
    public static readonly PropertyId OverlayTexId = "_OverlayTex";
    public static readonly PropertyId OverlayTexEnabledId = "_OverlayTexEnabled";

    private static readonly PropertyId TransitionId = "_Transition";

    private static readonly List<PropertyBlockInfo> PropertyBlockInfos = [];

    private PropertyBlockInfo? _propertyBlockInfo;

    private void ApplyPropertyBlock()
    {
        Texture? overlay = OverlayTexture.Live();
        PropertyBlockInfo? info = PropertyBlockInfos.Find(live => live.TransitionType == TransitionType && live.OverlayTexture == overlay);
        if (info == null)
            PropertyBlockInfos.Add(info = new PropertyBlockInfo(TransitionType, overlay));
        // Configuring again with the same inputs must not count this ad twice.
        if (info == _propertyBlockInfo)
            return;

        // This has to come before the assignment below, as it sets the field to null.
        ReleasePropertyBlock();
        info.ReferenceCount++;
        Renderer!.SetProperties(info.PropertyBlock);
        _propertyBlockInfo = info;
    }

    private void ReleasePropertyBlock()
    {
        // With two ads on one block, the first release takes the count from 2 to 1 and the second
        // to 0, which drops the block from the list.
        if (_propertyBlockInfo != null && --_propertyBlockInfo.ReferenceCount == 0)
            PropertyBlockInfos.Remove(_propertyBlockInfo);
        _propertyBlockInfo = null;
    }

    private sealed class PropertyBlockInfo
    {
        public PropertyBlockInfo(VantorTextureTransitionType transitionType, Texture? overlayTexture)
        {
            (TransitionType, OverlayTexture) = (transitionType, overlayTexture);
            PropertyBlock.Set(TransitionId, (float)transitionType);
            PropertyBlock.Set(OverlayTexEnabledId, overlayTexture != null ? 1 : 0);
            if (overlayTexture != null)
                PropertyBlock.Set(OverlayTexId, overlayTexture);
        }

        public PropertyBlock PropertyBlock { get; } = new();

        public VantorTextureTransitionType TransitionType { get; }

        public Texture? OverlayTexture { get; }

        public int ReferenceCount { get; set; }
    }
}
