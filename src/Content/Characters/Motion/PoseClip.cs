namespace Content.Characters;

/// <summary>A clip that moves a figure.</summary>
public abstract class PoseClip(string name, float length, bool loops) : AnimClip(name, length, loops)
{
    /// <param name="phase">Where the play head stands, 0 to 1.</param>
    public abstract Pose Sample(float phase, Animator animator);

    /// <summary>Metres a second that the clip carries the figure forward.</summary>
    public virtual float SpeedOn(Animator animator) => 0;
}
