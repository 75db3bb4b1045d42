/*
 * Passes four fields to the shader properties of an image's material. OnEnable gives the image a
 * copy of its own, and OnLateStep writes the fields to that copy.
 */
using System.Runtime.CompilerServices;

namespace Heist;

/// <summary>Hands its fields, which an animator moves, to a private copy of its image's material.</summary>
public sealed class OverlayValueAnimator : Component
{
    private static readonly PropertyId Alpha = "_OverlayAlpha";
    private static readonly PropertyId OffsetX = "_OverlayOffsetX";
    private static readonly PropertyId OffsetY = "_OverlayOffsetY";
    private static readonly PropertyId Tint = "_Color";

    public float overlayAlpha = 1;
    public float overlayOffsetX = 0.5f;
    public float overlayOffsetY = 0.5f;
    public Colour overlayTintColor = Colour.White;

    private Material? overlayMaterial;

    public bool hasMaterial => overlayMaterial != null;

    protected override void OnEnable()
    {
        Image? image = Object.Get<Image>();
        if (image == null || image.Material == null)
        {
            // From here hasMaterial is false and OnLateStep writes nothing.
            overlayMaterial = null;
        }
        else if (image.Material != overlayMaterial)
        {
            // Without a copy the values would show on everything that shares the material. When
            // enabled again the image still holds this copy, so no second one is made.
            overlayMaterial = image.Material = image.Material.Copy();
            overlayMaterial.Name += $" {RuntimeHelpers.GetHashCode(overlayMaterial)}";
        }
        // Writes the values at once, without waiting for the next late step.
        OnLateStep();
    }

    protected override void OnLateStep() =>
        overlayMaterial
            .Live()
            ?.Set(Alpha, overlayAlpha)
            .Set(OffsetX, overlayOffsetX)
            .Set(OffsetY, overlayOffsetY)
            .Set(Tint, overlayTintColor);
}
