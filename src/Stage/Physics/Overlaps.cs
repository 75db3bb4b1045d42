namespace Stage;

/// <summary>Finds, step by step, who is inside which trigger and whom the vehicles have run into.</summary>
internal static class Overlaps
{
    private static readonly List<Collider> nearby = [];
    private static List<Pair> now = [];
    private static List<Pair> before = [];

    public static void Step()
    {
        (before, now) = (now, before);
        now.Clear();
        if (Physics.Triggers.Count > 0)
        {
            foreach (var collider in Physics.Loose)
                collider.Refresh();
        }

        foreach (var trigger in Physics.Triggers)
            FindInside(trigger);
        foreach (var body in Physics.Bodies)
        {
            if (body.Rams && body.IsKinematic)
                FindRammed(body);
        }

        foreach (var pair in before)
        {
            if (!pair.First.IsRunning || !pair.Second.IsRunning)
                continue;
            if (pair.First.IsTrigger)
                Reports.Add(ReportKind.Exit, pair.First, pair.Second);
            else
                Reports.AddContact(pair.Second, pair.First, begins: false, default, default);
        }
        before.Clear();
    }

    public static void Forget(Collider collider)
    {
        for (int i = now.Count - 1; i >= 0; i--)
        {
            if (ReferenceEquals(now[i].First, collider) || ReferenceEquals(now[i].Second, collider))
                now.RemoveAt(i);
        }
    }

    public static void Reset()
    {
        now.Clear();
        nearby.Clear();
    }

    private static void FindInside(Collider trigger)
    {
        trigger.Refresh();
        var carrier = trigger.Body;
        if (carrier != null)
            Physics.CollectSolids(trigger.Min, trigger.Max, nearby);
        foreach (var other in carrier != null ? nearby : Physics.Loose)
        {
            if (!other.Near(trigger.Min, trigger.Max) || other.Object == trigger.Object || !trigger.Shape.Overlaps(other.Shape))
                continue;
            if (carrier == null || other.Body != carrier)
                Reports.Add(Keep(trigger, other) ? ReportKind.Stay : ReportKind.Enter, trigger, other);
        }
    }

    private static void FindRammed(Body vehicle)
    {
        foreach (var part in vehicle.RammingParts)
        {
            if (!part.IsRunning)
                continue;
            part.Refresh();
            Physics.CollectSolids(part.Min, part.Max, nearby, includeStatic: false);
            foreach (var other in nearby)
            {
                if (
                    other.Body.Live() is { IsKinematic: true, Rams: false } body
                    && other.Shape.Touches(part.Shape, out var point)
                    && !Keep(part, other)
                )
                {
                    Reports.AddContact(other, part, begins: true, point, vehicle.Linear - body.Figure.Linear);
                }
            }
        }
    }

    /// <summary>Notes the pair for this step and tells whether the last step had it too.</summary>
    private static bool Keep(Collider first, Collider second)
    {
        var pair = new Pair(first, second);
        now.Add(pair);
        return before.Remove(pair);
    }

    private readonly record struct Pair(Collider First, Collider Second);
}
