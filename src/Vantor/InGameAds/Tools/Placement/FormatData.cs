namespace CorvaneVantorSDK;

/// <summary>What an ad format is to the placement tool.</summary>
/// <param name="PreviewMaterial">Shown on the surface until it has an ad.</param>
/// <param name="PreviewMaterialLoaded">Nobody needs to look for the material any more.</param>
/// <param name="TextureId">Names the group that the surface joins.</param>
/// <param name="TextureRegion">In pixels; it gives the surface its proportions and its part of the preview.</param>
public readonly record struct FormatData(Material? PreviewMaterial, bool PreviewMaterialLoaded, string TextureId, IntRect TextureRegion);
