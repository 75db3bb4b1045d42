/*
 * Compares the pairs found in this step with those of the last to tell entering, staying and
 * leaving apart. Step swaps the two lists, and Keep notes each found pair in the new one and
 * strikes it from the old, so what remains there has parted. Findings are only queued in Reports,
 * so no listener can change the collider lists during the search. Physics.Step delivers them
 * afterwards.
 */
namespace Stage;

/// <summary>Finds, step by step, who is inside which trigger and whom the vehicles have run into.</summary>
internal static class Overlaps
{
    private static readonly List<Collider> Nearby = [];
    private static List<Pair> now = [];
    private static List<Pair> before = [];

    public static void Step()
    {
        (before, now) = (now, before);
        now.Clear();
        if (Physics.Triggers.Count > 0)
        {
            // FindInside reads the boxes of the loose colliders without refreshing them, so it is
            // done here once for all triggers.
            foreach (Collider collider in Physics.Loose)
                collider.Refresh();
        }

        foreach (Collider trigger in Physics.Triggers)
            FindInside(trigger);
        foreach (Body body in Physics.Bodies)
        {
            if (body.Rams && body.IsKinematic)
                FindRammed(body);
        }

        before.ForEach(Part);
        before.Clear();
    }

    /// <summary>Whoever ceases to be inside has left.</summary>
    public static void Forget(Collider collider)
    {
        // Between steps the current list holds the last step's pairs. It is walked backwards
        // because RemoveAt shifts the later entries. The parting is queued at once, since the next
        // step will no longer know the pair.
        for (int i = now.Count - 1; i >= 0; i--)
        {
            Pair pair = now[i];
            if (!ReferenceEquals(pair.First, collider) && !ReferenceEquals(pair.Second, collider))
                continue;
            now.RemoveAt(i);
            Part(pair);
        }
    }

    public static void Reset()
    {
        now.Clear();
        Nearby.Clear();
    }

    private static void Part(Pair pair)
    {
        // Only FindInside puts a trigger first; FindRammed puts the vehicle's part first, so the
        // sides are swapped to report from the point of view of the one that was hit.
        if (pair.First.IsTrigger)
            Reports.Add(ReportKind.Exit, pair.First, pair.Second);
        else
            Reports.AddContact(pair.Second, pair.First, begins: false, default, default);
    }

    private static void FindInside(Collider trigger)
    {
        trigger.Refresh();
        Body? carrier = trigger.Body;
        if (carrier != null)
            Physics.CollectSolids(trigger.Min, trigger.Max, Nearby);
        foreach (Collider other in carrier != null ? Nearby : Physics.Loose)
        {
            if (!other.Near(trigger.Min, trigger.Max) || other.Object == trigger.Object || !trigger.Shape.Overlaps(other.Shape))
                continue;
            // A trigger does not notice colliders of the body that carries it. Keep must run just
            // once for each pair in a step, as a second call would find it struck off and report a
            // new entry.
            if (carrier == null || other.Body != carrier)
                Reports.Add(Keep(trigger, other) ? ReportKind.Stay : ReportKind.Enter, trigger, other);
        }
    }

    private static void FindRammed(Body vehicle)
    {
        foreach (Collider part in vehicle.RammingParts)
        {
            if (!part.IsRunning)
                continue;
            part.Refresh();
            Physics.CollectSolids(part.Min, part.Max, Nearby, includeStatic: false);
            foreach (Collider other in Nearby)
            {
                // Keep comes last because it notes the pair: only shapes that really touch may get
                // that far. A pair that is still touching is kept without a new report.
                if (
                    other.Body.Live() is { IsKinematic: true, Rams: false } body
                    && other.Shape.Touches(part.Shape, out ContactPoint point)
                    && !Keep(part, other)
                )
                {
                    // The vehicle's motion as the other sees it: at 10 m/s behind someone walking
                    // 2 m/s the same way, it is 8 m/s.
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
