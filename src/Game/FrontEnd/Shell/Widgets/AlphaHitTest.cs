namespace Heist;

/// <summary>Lets the pointer through the clear parts of its image.</summary>
public sealed class AlphaHitTest : Component
{
    public float alphaThreshold = 0.1f;

    protected override void OnStart() => Object.Get<Image>()?.LeastAlphaForHits = alphaThreshold;
}
