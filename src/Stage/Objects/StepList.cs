/*
 * Holds the components whose kind takes one call; Offer appends them and Run sorts when needed,
 * calls them and then drops the doomed.
 */
namespace Stage;

/// <summary>The components that take one per-frame call, by order number and then by age.</summary>
internal sealed class StepList(LifeCall call)
{
    private static readonly Comparison<Component> ByPlace = (a, b) =>
        a.Kind.Order != b.Kind.Order ? a.Kind.Order.CompareTo(b.Kind.Order) : a.Serial.CompareTo(b.Serial);

    private readonly List<Component> members = [];
    private bool unsorted;

    public void Offer(Component component)
    {
        if ((component.Kind.Calls & call) == 0)
            return;
        // Comparing with the last member is enough: order 0 arriving after 100 sets the flag,
        // while arrivals in order spare the sort.
        unsorted |= members.Count > 0 && ByPlace(members[^1], component) > 0;
        members.Add(component);
    }

    public void Run()
    {
        if (unsorted)
            members.Sort(ByPlace);
        unsorted = false;

        bool anyDead = false;
        // Count is read anew each round, so a component offered during a call still runs in this
        // pass, at the end.
        for (int i = 0; i < members.Count; i++)
        {
            Component member = members[i];
            if (member.IsStepping)
                member.Call(call);
            else
                anyDead |= member.Doomed;
        }
        if (anyDead)
            members.RemoveAll(static member => member.Doomed);
    }

    public void Clear() => members.Clear();
}
