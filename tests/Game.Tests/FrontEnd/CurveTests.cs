/*
 * Checks the easing curves and the cubic spline against values worked out by hand. Both are plain
 * calculations without a stage.
 */
using FE;

namespace Heist.Tests;

public sealed class CurveTests
{
    /// <summary>
    /// The curve falls from 6 to 2 over a duration of 2. Quad with Out at a quarter of the time has
    /// covered 1 - 0.75² = 0.4375 of the way, which gives 6 - 1.75 = 4.25.
    /// </summary>
    [Theory]
    [InlineData(Easing.Func.Linear, (Easing.Ease)7, 0.25f, 0.25f)]
    [InlineData(Easing.Func.Quad, Easing.Ease.Out, 0.25f, 0.4375f)]
    [InlineData(Easing.Func.Cubic, Easing.Ease.InOut, 0.75f, 0.9375f)]
    [InlineData(Easing.Func.Quintic, Easing.Ease.In, 0.5f, 0.03125f)]
    [InlineData(Easing.Func.Sine, Easing.Ease.Out, 0.5f, 0.70711f)]
    [InlineData(Easing.Func.Circular, Easing.Ease.InOut, 0.3f, 0.1f)]
    public void ACurveRunsFromItsBeginningToItsEndAlsoDownwards(Easing.Func family, Easing.Ease ease, float time, float share)
    {
        Easing.Method curve = Easing.GetFunction(family, ease)!;

        Assert.Equal(6, curve(0, 2, 6, 2), 1e-4f);
        Assert.Equal(6 - 4 * share, curve(2 * time, 2, 6, 2), 1e-3f);
        Assert.Equal(2, curve(2, 2, 6, 2), 1e-4f);
    }

    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(0.5f, 0.5f, 0.6875f)]
    [InlineData(1, 1, 1)]
    [InlineData(5, 2, 0)]
    public void ASplineBendsThroughItsPointsAndStopsAtItsEnds(float t, float x, float y)
    {
        var spline = new CubicSpline
        {
            _controlPoints = [.. Enumerable.Range(0, 3).Select(i => new ControlPoint { _abcissa = i, _ordinate = new(i, i % 2, 0) })],
        };
        // Evaluate relies on the derivatives, so they are computed once the points are set.
        spline.UpdateDerivatives();

        spline.Evaluate(t, out Vector3 position, out Vector3 tangent);

        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, 0), position), 1e-5f);
        // The points rise to x = 1 and fall after it; rounding lets a tangent of almost zero at
        // the peak count as zero.
        Assert.Equal(Math.Sign(1 - x), Math.Sign(MathF.Round(tangent.Y, 4)));
    }
}
