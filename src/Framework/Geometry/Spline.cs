namespace Heist;

/// <summary>Moves its object along a smooth path through a set of points, facing where it goes.</summary>
public class Spline : Component
{
    private const float LOOK_AROUND = 0.2f;
    private const float SHORTEST_HEADING = 0.00001f;

    // The Catmull-Rom basis: four cubic coefficients for each of the four points around a segment.
    private static readonly int[] coefs = [-1, 2, -1, 0, 3, -5, 0, 2, -3, 4, 1, 0, 1, -1, 0, 0];

    public List<SceneObject> points = [];

    /// <summary>Distance a second.</summary>
    public float speed = 1;

    /// <summary>The starting place, as a fraction of the path.</summary>
    public float startTime;
    public bool looping = true;

    /// <summary>The present place, as a distance along the path.</summary>
    public float time;

    // The distance at each point, and for a loop once more at the first.
    private readonly List<float> _times = [];
    private float _duration;

    protected override void OnStart()
    {
        _times.Add(0);
        for (int i = 1; i < points.Count + (looping ? 1 : 0); i++)
            _times.Add(_duration += Vector3.Distance(PointAt(i - 1), PointAt(i)));
        time = startTime * _duration;
    }

    protected override void OnLateStep()
    {
        if (_duration <= 0)
            return;
        time = (time + Clock.Delta * speed) % _duration;
        Vector3 behind = Sample(time - LOOK_AROUND);
        Vector3 ahead = Sample(time + LOOK_AROUND);
        bool hasHeading = Vector3.Distance(ahead, behind) >= SHORTEST_HEADING;
        Object.SetPose((behind + ahead) / 2, hasHeading ? Rotations.Look(ahead - behind) : Quaternion.Identity);
    }

    private Vector3 Sample(float distance)
    {
        distance = looping ? (distance % _duration + _duration) % _duration : Math.Clamp(distance, 0, _duration);
        int end = 1;
        while (end < _times.Count - 1 && _times[end] < distance)
            end++;

        float length = _times[end] - _times[end - 1];
        float u = length > 0 ? (distance - _times[end - 1]) / length : 0;
        Vector3 sum = Vector3.Zero;
        for (int i = 0; i < 4; i++)
        {
            ReadOnlySpan<int> c = coefs.AsSpan(4 * i, 4);
            sum += PointAt(end - 2 + i) * (((c[0] * u + c[1]) * u + c[2]) * u + c[3]) / 2;
        }
        return sum;
    }

    private Vector3 PointAt(int index) =>
        points[looping ? (index + points.Count) % points.Count : Math.Clamp(index, 0, points.Count - 1)].Position;
}
