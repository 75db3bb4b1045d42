namespace Content.Gadgets;

/// <summary>Makes a disguise hop and rock while it is carried along, and stand perfectly innocent when it is not.</summary>
internal sealed class Waddle : Component
{
    private const float FullSpeed = 2;
    private const float StepsAMetre = 1.3f;
    private const float Hop = 0.1f;
    private const float Lift = 0.14f;
    private const float RockDegrees = 7;
    private const float LeanDegrees = 6;
    private const float Settling = 9;

    private Vector3 lastPlace;
    private float walked;
    private float effort;

    /// <summary>They stay on the ground, and show only when the disguise is lifted.</summary>
    public SceneObject[] Boots { get; set; } = [];

    protected override void OnEnable() => (lastPlace, effort) = (Object.Position, 0);

    protected override void OnLateStep()
    {
        if (Clock.Delta <= 0)
            return;
        float way = (Object.Parent!.Position - lastPlace).XZ.Length();
        lastPlace = Object.Parent.Position;
        walked += way;
        effort = Maths.Lerp(effort, Maths.Clamp01(way / Clock.Delta / FullSpeed), Settling * Clock.Delta);

        float swing = MathF.Sin(walked * StepsAMetre * MathF.PI) * effort;
        Object.SetLocalPose(
            Vector3.UnitY * (Lift * effort + Hop * MathF.Abs(swing)),
            Rotations.Euler(LeanDegrees * effort, 0, RockDegrees * swing)
        );
        for (int i = 0; i < Boots.Length; i++)
        {
            float stride = i == 0 ? swing : -swing;
            Boots[i].LocalPosition = Boots[i].LocalPosition with { Y = MathF.Max(0, stride) * Hop, Z = stride * 2 * Hop };
        }
    }
}
