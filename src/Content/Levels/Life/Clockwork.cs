namespace Content.Levels;

/// <summary>Poses its object by the level's clock alone, so that a set piece does the same in every round.</summary>
internal sealed class Clockwork : Component
{
    /// <summary>Seconds after which the motion repeats.</summary>
    public float Period { get; set; } = 1;

    /// <summary>The share of a period that has passed when the level opens.</summary>
    public float Head { get; set; }

    /// <summary>Is given the share of the period that has passed.</summary>
    public Action<SceneObject, float> Pose { get; set; } = (_, _) => { };

    protected override void OnEnable() => OnStep();

    protected override void OnStep() => Pose(Object, Maths.Wrap(Clock.LevelTime / Period + Head, 1));
}
