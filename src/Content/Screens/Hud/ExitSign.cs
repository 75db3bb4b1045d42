namespace Content.Screens;

/// <summary>The exit's marker. Held at the screen's margin it gets an arrow, or it would seem to mark that spot.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class ExitSign : Component
{
    /// <summary>Keeps it clear of what lies along the screen's edges.</summary>
    public const float Margin = 140;

    /// <summary>Metres between which it makes way for the exit's own pin.</summary>
    private const float Gone = 4;
    private const float Clear = 12;

    public Canvas Canvas { get; set; } = null!;

    public Group Sign { get; set; } = null!;

    public SceneObject Arrow { get; set; } = null!;

    protected override void OnLateStep()
    {
        if (HudRules.LocalThief.Live() is { } you)
        {
            float distance = Vector3.Distance(you.Object.Position, HudParts.Controller!.thiefGoalPoints[0].Position);
            Sign.Alpha = Maths.InverseLerp(Gone, Clear, distance);
        }

        Vector2 size = Canvas.Element.Size;
        Vector2 fromMiddle = Object.Get<Element>()!.AnchoredPosition - size / 2;
        var reach = Vector2.Abs(fromMiddle / size);
        Arrow.Active = MathF.Max(reach.X, reach.Y) > 0.499f - Margin / size.Y;
        Arrow.LocalRotation = Rotations.Euler(0, 0, MathF.Atan2(fromMiddle.Y, fromMiddle.X) * Maths.RadiansToDegrees);
        Object.LocalScale = new Vector3(Arrow.Active ? 0.75f : 1);
    }
}
