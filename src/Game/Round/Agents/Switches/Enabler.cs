/*
 * Puts its objects into the opposite of their final state on enabling, then lets a timer switch
 * each one once; enabling it again restarts the whole sequence.
 */
namespace Heist;

/// <summary>Switches objects at set times after it was enabled.</summary>
public sealed class Enabler : Component
{
    public Entry[] entries = [];

    private float _timer;

    protected override void OnEnable()
    {
        _timer = 0;
        foreach (ref Entry entry in entries.AsSpan())
        {
            entry.object_.Active = !entry.activate;
            entry.processed = false;
        }
    }

    protected override void OnStep()
    {
        _timer += Clock.Delta;
        foreach (ref Entry entry in entries.AsSpan())
        {
            // A long frame can pass several delays, and all those entries then switch in the same
            // step.
            if (entry.processed || entry.delay > _timer)
                continue;
            // The entries are structs, so this mark lasts only because the loop takes them by
            // reference.
            entry.processed = true;
            entry.object_.Active = entry.activate;
        }
    }

    public record struct Entry(float delay, SceneObject object_, bool activate, bool processed = false);
}
