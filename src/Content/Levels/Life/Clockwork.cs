namespace Content.Levels;

/// <summary>Poses its object by the level's clock alone, so that a set piece does the same in every round and on every peer.</summary>
internal sealed class Clockwork : Component
{
    private float secondsBefore;

    /// <summary>Seconds after which the motion repeats.</summary>
    public float Period { get; set; } = 1;

    /// <summary>The share of a period that has passed when the level opens.</summary>
    public float Head { get; set; }

    /// <summary>Is given the share of the period that has passed.</summary>
    public Action<SceneObject, float> Pose { get; set; } = (_, _) => { };

    /// <summary>Script events, each at its second of the period.</summary>
    public List<(float Second, Scriptable Script, string Name)> Beats { get; } = [];

    private float Seconds => (Heist.GameController.instance.Live()?.sceneryTime ?? Clock.LevelTime) + Head * Period;

    /// <summary>One turn about the upright axis.</summary>
    public static void Spin(SceneObject piece, float share) => piece.LocalRotation = Rotations.Yaw(share * 360);

    protected override void OnEnable()
    {
        secondsBefore = Seconds;
        OnStep();
    }

    protected override void OnStep()
    {
        Pose(Object, Maths.Wrap(Seconds / Period, 1));
        foreach ((float second, Scriptable script, string name) in Beats)
        {
            if (script.IsRunning && MathF.Floor((Seconds - second) / Period) > MathF.Floor((secondsBefore - second) / Period))
                script.ScriptEvent(name);
        }

        secondsBefore = Seconds;
    }
}
