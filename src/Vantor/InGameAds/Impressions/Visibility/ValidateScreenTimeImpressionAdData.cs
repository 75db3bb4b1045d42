/*
 * Bundles an ad's box, side flags and transform for one visibility evaluation, and moves the box
 * corners into world space as it is built. The world corners are filled once here, while the
 * visibility test writes the screen corners for one camera after another. Building another
 * instance overwrites the world corners that an earlier one shows.
 */
namespace CorvaneVantorSDK;

/// <summary>An ad surface as the visibility test needs it. All trackers share the two buffers, so it holds for one evaluation.</summary>
public readonly struct ValidateScreenTimeImpressionAdData
{
    private static readonly Vector3[] TempCorners = new Vector3[MathUtils.CornerCount];
    private static readonly Vector3[] TempCorners2 = new Vector3[MathUtils.CornerCount];

    public ValidateScreenTimeImpressionAdData(VantorInGameAd ad)
        : this(ad.Object, ad.LocalBounds, ad.LocalBoundsCorners, ad.ApproximateCubeSideFlags) { }

    public ValidateScreenTimeImpressionAdData(
        SceneObject transform,
        Bounds localBounds,
        Vector3[]? localBoundsCorners,
        int approximateCubeSideFlags
    )
    {
        Transform = transform;
        LocalBounds = localBounds;
        LocalBoundsCorners = localBoundsCorners ?? [];
        ApproximateCubeSideFlags = approximateCubeSideFlags;
        // Without enough corners the loop never runs and the buffer keeps the previous ad's
        // points, so Valid has to be checked before they are read.
        for (int i = 0; Valid && i < MathUtils.CornerCount; i++)
            TempCorners[i] = transform.ToWorldPoint(LocalBoundsCorners[i]);
    }

    public bool Valid => LocalBoundsCorners is { Length: >= MathUtils.CornerCount };

    public SceneObject Transform { get; }

    public Bounds LocalBounds { get; }

    public Vector3[] LocalBoundsCorners { get; }

    public Vector3[] TempWorldBoundsCorners => TempCorners;

    /// <summary>Filled anew for each camera.</summary>
    public Vector3[] TempScreenBoundsCornersStorage => TempCorners2;

    public int ApproximateCubeSideFlags { get; }
}
