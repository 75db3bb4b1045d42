/*
 * Moves its object by elapsed time rather than by distance. OnStart turns the distances between
 * points into arrival times, and OnStep adds to the clock and finds the position between two of
 * them. Go sets it running, and Reset only puts the clock back, so a second run needs both.
 */
namespace Heist;

/// <summary>Carries its object along straight lines through the points, at the one speed that takes it to the last in the set time.</summary>
public sealed class LinearSpline : Component
{
    public SceneObject[] points = [];
    public float time = 70;
    public EventList onReset = new();
    public EventList onDone = new();

    /// <summary>When it arrives at each point.</summary>
    private float[] times = [];
    private float dt;

    public bool running { get; private set; }

    public void Go() => running = true;

    public void Reset()
    {
        dt = 0;
        onReset.Raise();
    }

    protected override void OnStart()
    {
        times = new float[points.Length];
        float distance = 0;
        for (int i = 1; i < points.Length; i++)
            times[i] = distance += Vector3.Distance(points[i - 1].Position, points[i].Position);
        // Points at 0, 3 and 10 along a line with a time of 70 are reached at 0, 21 and 70. If all
        // points coincide, the later ones get the full time, which avoids dividing by zero.
        for (int i = 1; i < points.Length; i++)
            times[i] = distance > 0 ? times[i] / distance * time : time;
    }

    protected override void OnStep()
    {
        if (!running || points.Length == 0 || points[0] == null)
            return;
        // Past the full time the clock stands still, so onDone is not raised again until a Reset.
        if (dt < time && (dt += Clock.Delta) >= time)
        {
            running = false;
            onDone.Raise();
        }
        // Also done in the finishing step, so the object lands on the last point. A listener that
        // resets the clock sends it to the first instead.
        Object.Position = PositionNow();
    }

    private Vector3 PositionNow()
    {
        if (dt >= times[^1])
            return points[^1].Position;
        for (int k = points.Length - 2; k >= 0; k--)
        {
            // Searched from the end, the first time already passed marks the current stretch. With
            // times 0, 21 and 70, a clock of 40 lies 19/49 along the second.
            if (dt > times[k])
                return Vector3.Lerp(points[k].Position, points[k + 1].Position, Maths.InverseLerp(times[k], times[k + 1], dt));
        }
        return points[0].Position;
    }
}
