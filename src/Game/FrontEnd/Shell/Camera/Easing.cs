/*
 * Maps a time within a duration to a value between begin and end. GetFunction picks one of the
 * public curves, and each of those turns the time into a share, shapes it and scales the result.
 * In holds the one formula for each curved family, while Out and InOut are derived from it by
 * mirroring. There is no state, so the methods can be handed round as delegates.
 */
namespace FE;

/// <summary>Easing curves by family and direction. The time is not clamped: callers keep it between 0 and the duration.</summary>
public static class Easing
{
    /// <summary>
    /// The duration must not be 0, since the curves divide by it. End may lie below begin, and the
    /// value then falls.
    /// </summary>
    public delegate float Method(float t, float dur, float begin, float end);

    public enum Func
    {
        Linear,
        Quad,
        Cubic,
        Quartic,
        Quintic,
        Sine,
        Circular,
    }

    public enum Ease
    {
        In,
        Out,
        InOut,
    }

    /// <summary>
    /// Linear ignores the direction. An undefined family, or an undefined direction for a curved
    /// one, gives null, which the caller has to deal with.
    /// </summary>
    public static Method? GetFunction(Func f, Ease e) =>
        f switch
        {
            Func.Linear => Linear,
            Func.Quad => Choose(e, QuadEaseIn, QuadEaseOut, QuadEaseInOut),
            Func.Cubic => Choose(e, CubicEaseIn, CubicEaseOut, CubicEaseInOut),
            Func.Quartic => Choose(e, QuarticEaseIn, QuarticEaseOut, QuarticEaseInOut),
            Func.Quintic => Choose(e, QuinticEaseIn, QuinticEaseOut, QuinticEaseInOut),
            Func.Sine => Choose(e, SineEaseIn, SineEaseOut, SineEaseInOut),
            Func.Circular => Choose(e, CircularEaseIn, CircularEaseOut, CircularEaseInOut),
            _ => null,
        };

    /// <summary>
    /// At time 0.5 of 2, from 10 to 20, the share is 0.25 and the result 12.5.
    /// </summary>
    public static float Linear(float t, float dur, float begin, float end) => begin + (end - begin) * (t / dur);

    public static float QuadEaseIn(float t, float dur, float begin, float end) => begin + (end - begin) * In(Func.Quad, t / dur);

    public static float QuadEaseOut(float t, float dur, float begin, float end) => begin + (end - begin) * Out(Func.Quad, t / dur);

    public static float QuadEaseInOut(float t, float dur, float begin, float end) => begin + (end - begin) * InOut(Func.Quad, t / dur);

    public static float CubicEaseIn(float t, float dur, float begin, float end) => begin + (end - begin) * In(Func.Cubic, t / dur);

    public static float CubicEaseOut(float t, float dur, float begin, float end) => begin + (end - begin) * Out(Func.Cubic, t / dur);

    /// <summary>
    /// At a quarter of the time the share becomes 0.5 cubed, halved, which is 0.0625; from 10 to 20
    /// that gives 10.625.
    /// </summary>
    public static float CubicEaseInOut(float t, float dur, float begin, float end) => begin + (end - begin) * InOut(Func.Cubic, t / dur);

    public static float QuarticEaseIn(float t, float dur, float begin, float end) => begin + (end - begin) * In(Func.Quartic, t / dur);

    public static float QuarticEaseOut(float t, float dur, float begin, float end) => begin + (end - begin) * Out(Func.Quartic, t / dur);

    public static float QuarticEaseInOut(float t, float dur, float begin, float end) =>
        begin + (end - begin) * InOut(Func.Quartic, t / dur);

    public static float QuinticEaseIn(float t, float dur, float begin, float end) => begin + (end - begin) * In(Func.Quintic, t / dur);

    public static float QuinticEaseOut(float t, float dur, float begin, float end) => begin + (end - begin) * Out(Func.Quintic, t / dur);

    public static float QuinticEaseInOut(float t, float dur, float begin, float end) =>
        begin + (end - begin) * InOut(Func.Quintic, t / dur);

    public static float SineEaseIn(float t, float dur, float begin, float end) => begin + (end - begin) * In(Func.Sine, t / dur);

    public static float SineEaseOut(float t, float dur, float begin, float end) => begin + (end - begin) * Out(Func.Sine, t / dur);

    public static float SineEaseInOut(float t, float dur, float begin, float end) => begin + (end - begin) * InOut(Func.Sine, t / dur);

    /// <summary>
    /// A time past the duration would put a negative number under the root and give NaN, where the
    /// power curves would merely overshoot.
    /// </summary>
    public static float CircularEaseIn(float t, float dur, float begin, float end) => begin + (end - begin) * In(Func.Circular, t / dur);

    public static float CircularEaseOut(float t, float dur, float begin, float end) => begin + (end - begin) * Out(Func.Circular, t / dur);

    public static float CircularEaseInOut(float t, float dur, float begin, float end) =>
        begin + (end - begin) * InOut(Func.Circular, t / dur);

    private static Method? Choose(Ease e, Method easeIn, Method easeOut, Method easeInOut) =>
        e switch
        {
            Ease.In => easeIn,
            Ease.Out => easeOut,
            Ease.InOut => easeInOut,
            _ => null,
        };

    /// <summary>
    /// Each formula gives 0 at 0 and 1 at 1, which Out and InOut rely on to meet their ends.
    /// Circular is the default branch, so a new family needs a case here as well as in GetFunction,
    /// or it would silently take the circular shape.
    /// </summary>
    private static float In(Func family, float u) =>
        family switch
        {
            Func.Quad => u * u,
            Func.Cubic => u * u * u,
            Func.Quartic => u * u * u * u,
            Func.Quintic => u * u * u * u * u,
            Func.Sine => 1 - MathF.Cos(u * MathF.PI / 2),
            _ => 1 - MathF.Sqrt(1 - u * u),
        };

    /// <summary>
    /// The ease-in turned about the middle, so it starts fast and ends slowly: for Quad a share of
    /// 0.5 gives 0.75, where In gives 0.25.
    /// </summary>
    private static float Out(Func family, float u) => 1 - In(family, 1 - u);

    /// <summary>
    /// Each half is an ease at double speed and half height, the second a mirror of the first. Quad
    /// gives 0.125 at 0.25 and 0.875 at 0.75, and both halves meet at 0.5.
    /// </summary>
    private static float InOut(Func family, float u) => u < 0.5f ? In(family, 2 * u) / 2 : 1 - In(family, 2 - 2 * u) / 2;
}
