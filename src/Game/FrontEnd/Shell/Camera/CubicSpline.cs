/*
 * Evaluates a smooth curve through a list of control points. UpdateDerivatives checks the points
 * and solves for the second derivative at each, storing it in _tangent. Evaluate then finds the
 * segment that holds t and blends its two ends with those values, so it relies on
 * UpdateDerivatives having run since the last change.
 */
namespace FE;

/// <summary>A natural cubic spline through points of strictly rising parameter.</summary>
public sealed class CubicSpline : Asset
{
    private const float LEAST_SPEED = 1e-5f;

    public List<ControlPoint> _controlPoints = [];

    public float startsAt => _controlPoints.Count > 0 ? _controlPoints[0]._abcissa : 0;
    public float endsAt => _controlPoints.Count > 0 ? _controlPoints[^1]._abcissa : 0;

    /// <summary>To be called whenever the points have changed.</summary>
    public void UpdateDerivatives()
    {
        List<ControlPoint> points = _controlPoints;
        if (points.Count == 0 || points.Zip(points.Skip(1)).Any(pair => pair.Second._abcissa <= pair.First._abcissa))
            throw new InvalidOperationException("A spline needs points of strictly rising parameter.");

        float[] factors = new float[points.Count];
        var sums = new Vector3[points.Count];
        // The forward sweep of a tridiagonal system: it states each inner second derivative as
        // factors[i] times the next one plus sums[i]. Entry 0 stays zero, which makes the curve's
        // start free of bending. For values 0, 1, 0 at 0, 1, 2 the middle gets factor -0.25 and
        // sum -3.
        for (int i = 1; i < points.Count - 1; i++)
        {
            float span = points[i + 1]._abcissa - points[i - 1]._abcissa;
            float share = (points[i]._abcissa - points[i - 1]._abcissa) / span;
            float pivot = share * factors[i - 1] + 2;
            factors[i] = (share - 1) / pivot;
            sums[i] = (6 * (Slope(points[i], points[i + 1]) - Slope(points[i - 1], points[i])) / span - share * sums[i - 1]) / pivot;
        }

        points[^1]._tangent = Vector3.Zero;
        // Runs backwards because each value needs the one after it. In the same example the last
        // is 0, so the middle becomes -3 and the first 0.
        for (int i = points.Count - 2; i >= 0; i--)
            points[i]._tangent = factors[i] * points[i + 1]._tangent + sums[i];
    }

    public void Evaluate(float t, out Vector3 position, out Vector3 tangent)
    {
        // A lone point makes no segment, and h below would be 0.
        if (_controlPoints.Count == 1)
        {
            (position, tangent) = (_controlPoints[0]._ordinate, _controlPoints[0]._tangent);
            return;
        }

        t = Math.Clamp(t, startsAt, endsAt);
        (ControlPoint low, ControlPoint high) = SegmentAt(t);
        float h = high._abcissa - low._abcissa;
        // The weights of the two ends, which add up to 1.
        float a = (high._abcissa - t) / h;
        float b = (t - low._abcissa) / h;
        // A straight line between the ends plus a cubic term that vanishes at both. In the example
        // above, t = 0.5 gives 0.5 on the line and 0.1875 from the bend, so 0.6875.
        position =
            a * low._ordinate + b * high._ordinate + ((a * a * a - a) * low._tangent + (b * b * b - b) * high._tangent) * (h * h / 6);
        Vector3 derivative = Slope(low, high) + ((3 * b * b - 1) * high._tangent - (3 * a * a - 1) * low._tangent) * (h / 6);
        // A direction of length 1, or zero where the curve all but stands still and has no
        // direction to normalise.
        tangent = derivative.Length() > LEAST_SPEED ? Vector3.Normalize(derivative) : Vector3.Zero;
    }

    /// <summary>A point of the curve in the parent's space; the tangent takes on its scale.</summary>
    public void Evaluate(SceneObject? parent, float t, out Vector3 position, out Vector3 tangent)
    {
        Evaluate(t, out position, out tangent);
        if (parent != null)
            (position, tangent) = (Vector3.Transform(position, parent.LocalToWorld), Vector3.TransformNormal(tangent, parent.LocalToWorld));
    }

    private static Vector3 Slope(ControlPoint from, ControlPoint to) => (to._ordinate - from._ordinate) / (to._abcissa - from._abcissa);

    private (ControlPoint Low, ControlPoint High) SegmentAt(float t)
    {
        (int low, int high) = (0, _controlPoints.Count - 1);
        // Halves the range until low and high are neighbours. A t right on an inner point falls in
        // the segment that starts there, and endsAt stays in the last one.
        while (high - low > 1)
        {
            int middle = (high + low) / 2;
            if (t < _controlPoints[middle]._abcissa)
                high = middle;
            else
                low = middle;
        }
        return (_controlPoints[low], _controlPoints[high]);
    }
}
