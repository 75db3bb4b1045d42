/*
 * Moves and paints short-lived pictures over a screen. Fly and Burst add sparks with a start time
 * and a length; Paint works out each place from the clock alone, and Land, run on each step,
 * removes those whose time is up and calls back. Disabling the layer lands them all, so no
 * callback is lost.
 */
namespace Content.Screens;

/// <summary>Particles among the parts of a screen: coins that fly to their counter, stars that burst from a prize.</summary>
public sealed class Sparks : Graphic
{
    private const float FlightSeconds = 0.7f;
    /// <summary>
    /// Seconds between departures: the last of ten coins leaves after 0.45 and lands after 1.15.
    /// </summary>
    private const float Apart = 0.05f;
    private const float BurstSeconds = 0.9f;

    private readonly List<Spark> sparks = [];

    public Sprite? Sprite { get; set; }

    public float Size { get; set; }

    /// <summary>One after the other, in arcs. Each calls back when it arrives, or at once when the layer is deactivated.</summary>
    public void Fly(Element from, Element to, int count, Action? arrived = null)
    {
        Vector2 start = MiddleOf(from);
        for (int i = 0; i < count; i++)
            sparks.Add(new Spark(start, start + Scatter(i) * 220, MiddleOf(to), Clock.RealTime + i * Apart, FlightSeconds, false, arrived));
    }

    /// <summary>All at once, outwards and then down.</summary>
    public void Burst(Element from, int count, float reach = 200)
    {
        Vector2 start = MiddleOf(from);
        for (int i = 0; i < count; i++)
        {
            Vector2 apex = start + Scatter(i) * reach;
            sparks.Add(new Spark(start, apex, apex - Vector2.UnitY * reach / 2, Clock.RealTime, BurstSeconds, true, null));
        }
    }

    protected override void OnStep() => Land(Clock.RealTime);

    protected override void OnDisable() => Land(float.MaxValue);

    protected override void Paint(Painter painter, Rect rect)
    {
        foreach (Spark spark in sparks)
        {
            float share = (Clock.RealTime - spark.Start) / spark.Seconds;
            // Added by Fly, but not yet due to leave.
            if (share < 0)
                continue;
            float way = (spark.Fades ? Ease.OutCubic : Ease.InOutSine).At(share);
            // A quadratic curve that bends towards Over without reaching it; halfway it weighs
            // From, Over and To as 1, 2 and 1.
            var at = Vector2.Lerp(Vector2.Lerp(spark.From, spark.Over, way), Vector2.Lerp(spark.Over, spark.To, way), way);
            Vector2 size = new(Size * MathF.Min(1, share * 8));
            painter.Picture(Sprite, new Rect(at - size / 2, size), Colour.WithAlpha(spark.Fades ? 1 - share * share : 1));
        }
    }

    /// <summary>
    /// Turning by the golden angle keeps neighbours apart: 0, 137.5, 275, then 52.5 degrees.
    /// </summary>
    private static Vector2 Scatter(int number) => Painter.Direction(137.5f * number) * (0.4f + 0.6f * Maths.Hash(number, 1));

    /// <summary>
    /// Read once at launch, so a spark does not follow an element that moves later.
    /// </summary>
    private Vector2 MiddleOf(Element other) => Element.FromScreen(other.ScreenRect.Centre);

    private void Land(float now)
    {
        for (int i = 0; i < sparks.Count; i++)
        {
            Spark spark = sparks[i];
            if (now < spark.Start + spark.Seconds)
                continue;
            // Removed before the callback, which may add new sparks to this list; stepping back
            // keeps the next one from being skipped.
            sparks.RemoveAt(i--);
            spark.Arrived?.Invoke();
        }
    }

    private readonly record struct Spark(Vector2 From, Vector2 Over, Vector2 To, float Start, float Seconds, bool Fades, Action? Arrived);
}
