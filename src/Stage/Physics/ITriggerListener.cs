namespace Stage;

/// <summary>
/// Hears who is inside a trigger. Both sides are told: the components on each collider's object and on its body's.
/// Triggers notice each other never, and static colliders only when the trigger rides on a <see cref="Body"/>.
/// A collider that is disabled or destroyed inside has left; what is left of its object can still be read.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other) { }

    /// <summary>Once for each physics step after the entry, which may be several times a frame.</summary>
    void OnTriggerStay(Collider other) { }

    void OnTriggerExit(Collider other) { }
}
