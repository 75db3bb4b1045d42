namespace Stage;

/// <summary>At <see cref="Time"/> seconds into a clip, the operation of this name is called on the animator's object.</summary>
public readonly record struct ClipEvent(float Time, string Operation, object? Argument = null);

/// <summary>A stretch of time with events, shared by all who play it. Subclasses add what moves: properties, or a body.</summary>
public class AnimClip : Asset
{
    public AnimClip(string name, float length, bool loops = false)
    {
        Name = name;
        Length = MathF.Max(length, 1e-4f);
        Loops = loops;
    }

    public float Length { get; }

    public bool Loops { get; }

    public List<ClipEvent> Events { get; } = [];

    /// <summary>Seconds that one pass takes on this animator now; a run cycle shortens with the speed.</summary>
    public virtual float LengthOn(Animator animator) => Length;

    public AnimClip Calls(float time, string operation, object? argument = null)
    {
        Events.Add(new ClipEvent(time, operation, argument));
        return this;
    }
}
