namespace Content.Characters;

/// <summary>A clip that moves a figure.</summary>
public abstract class PoseClip(string name, float length, bool loops) : AnimClip(name, length, loops)
{
    /// <summary>On a higher layer it leaves hips and legs to the layers below.</summary>
    public bool IsUpperBody { get; protected init; }

    /// <summary>A foot that touches the ground stays where it is, however the figure is moved and turned meanwhile.</summary>
    public bool PlantsFeet { get; protected init; } = true;

    /// <summary>Whether the figure turns to where it wants to go.</summary>
    public virtual bool Steers => false;

    /// <param name="phase">Where the play head stands, 0 to 1.</param>
    public abstract Pose Sample(float phase, Animator animator);

    /// <summary>Metres a second that the clip carries the figure forward.</summary>
    public virtual float SpeedOn(Animator animator) => 0;
}
