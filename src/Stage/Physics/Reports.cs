/*
 * Queues what a step finds and tells it to the components of both sides. Deliver takes each report
 * twice, the second time with sides, normal and velocity turned round. TellOwnSide picks the
 * collider's object and its body's object, and the two Tell methods go through the components and
 * call the matching listener.
 */
namespace Stage;

internal enum ReportKind
{
    Enter,
    Stay,
    Exit,
    Begin,
    End,
}

/// <summary>What a physics step has found. It is told only after the step, because listeners switch and destroy colliders.</summary>
internal static class Reports
{
    private static readonly List<Report> Waiting = [];
    /// <summary>
    /// One record serves all contact calls and is overwritten by the next, so its contents hold
    /// only during a call.
    /// </summary>
    private static readonly Contact Contact = new();

    public static void Add(ReportKind kind, Collider trigger, Collider other) =>
        Waiting.Add(new Report(kind, trigger, other, default, default));

    /// <summary>Normal and velocity are as <paramref name="own"/> feels them.</summary>
    public static void AddContact(Collider own, Collider other, bool begins, ContactPoint point, Vector3 velocity) =>
        Waiting.Add(new Report(begins ? ReportKind.Begin : ReportKind.End, own, other, point, velocity));

    public static void Deliver()
    {
        // Listeners may remove colliders, which queues more partings through Overlaps.Forget.
        // Counting afresh on each turn delivers those in the same pass, where a foreach would
        // throw.
        for (int i = 0; i < Waiting.Count; i++)
        {
            Report report = Waiting[i];
            TellOwnSide(report);
            TellOwnSide(
                new Report(report.Kind, report.Other, report.Own, report.Point with { Normal = -report.Point.Normal }, -report.Velocity)
            );
        }
        Waiting.Clear();
        // Lets go of the last collider, which the shared record would otherwise keep in memory.
        Contact.Other = null!;
    }

    public static void Reset() => Waiting.Clear();

    private static void TellOwnSide(in Report report)
    {
        bool parting = report.Kind is ReportKind.Exit or ReportKind.End;
        // An earlier listener may have switched off either collider since the step, so an entry or
        // touch is then dropped. Partings are told regardless, because a collider that stops
        // running is a common cause of them.
        if (!parting && !(report.Own.IsRunning && report.Other.IsRunning))
            return;
        SceneObject? carrier = report.Own.Body.Live()?.Object;
        Tell(report.Own.Object, report);
        if (carrier != null && carrier != report.Own.Object)
            Tell(carrier, report);
    }

    private static void Tell(SceneObject receiver, in Report report)
    {
        // Count and activity are checked before each component, since the one before may have
        // removed components or switched the object off. An inactive object hears nothing, not
        // even a parting.
        for (int i = 0; i < receiver.Components.Count && receiver.ActiveInWorld; i++)
        {
            if (receiver.Components[i].Live() is { } component)
                World.Guard<object, Report>(Tell, component, report);
        }
    }

    private static void Tell(object component, Report report)
    {
        // A component that does not implement the listener for this kind matches no case and is
        // passed over.
        switch (report.Kind, component)
        {
            case (ReportKind.Enter, ITriggerListener listener):
                listener.OnTriggerEnter(report.Other);
                break;
            case (ReportKind.Stay, ITriggerListener listener):
                listener.OnTriggerStay(report.Other);
                break;
            case (ReportKind.Exit, ITriggerListener listener):
                listener.OnTriggerExit(report.Other);
                break;
            case (ReportKind.Begin, IContactListener listener):
                listener.OnContactBegin(Describe(report));
                break;
            case (ReportKind.End, IContactListener listener):
                listener.OnContactEnd(Describe(report));
                break;
        }
    }

    private static Contact Describe(in Report report)
    {
        (Contact.Other, Contact.RelativeVelocity) = (report.Other, report.Velocity);
        Contact.Points.Clear();
        // The points are cleared for both kinds but filled only for a beginning, as an ending
        // carries just a default point.
        if (report.Kind == ReportKind.Begin)
            Contact.Points.Add(report.Point);
        return Contact;
    }

    private readonly record struct Report(ReportKind Kind, Collider Own, Collider Other, ContactPoint Point, Vector3 Velocity);
}
