namespace Content.Screens;

/// <summary>Lifts a button's face under the mouse, sinks it under a press, greys it when it is off and lets its glow breathe.</summary>
public sealed class ButtonLook : Component
{
    private const float HoverLift = 2;
    private const float PressDepth = -4;
    private const float Rate = 35;
    private const float BreathSeconds = 1.6f;
    private const float OffAlpha = 0.45f;

    /// <summary>Without one it only rests, and somebody else moves the face.</summary>
    public Button? Control { get; set; }

    public Image Foot { get; set; } = null!;

    public Image Top { get; set; } = null!;

    public Image? Glow { get; set; }

    /// <summary>Off for a button that is inert only while it comes and goes.</summary>
    public bool Greys { get; set; } = true;

    public float Radius { get; set; }

    public Look Resting { get; set; } = null!;

    public Look Hovered { get; set; } = null!;

    public Look Off { get; set; } = null!;

    /// <summary>What is written on the face goes here.</summary>
    public SceneObject Content => field.Live() ?? (field = Top.Object.Find(nameof(Content))!);

    public void Wear(Face face)
    {
        Resting = new(Shapes.ButtonFoot(face, Radius), Shapes.ButtonFace(face, Radius));
        Hovered = Resting with
        {
            Top = Shapes.ButtonFace(face with { Top = face.Top.Lighter(0.22f), Bottom = face.Bottom.Lighter(0.14f) }, Radius),
        };
        Off = new(Shapes.ButtonFoot(Face.Off, Radius), Shapes.ButtonFace(Face.Off, Radius));
        (Foot.Shape, Top.Shape) = Resting;
        Glow.Live()?.Colour = face.Top;
    }

    protected override void OnLateStep()
    {
        bool isOff = Greys && Control != null && !Control.Interactable;
        Glow.Live()?.Alpha = isOff ? 0 : 0.36f + 0.1f * MathF.Sin(Clock.RealTime * MathF.Tau / BreathSeconds);
        if (Control == null)
            return;

        (Foot.Shape, Top.Shape) =
            isOff ? Off
            : Control.IsHovered && !Control.IsPressed ? Hovered
            : Resting;
        Content.Get<Group>()!.Alpha = isOff ? OffAlpha : 1;
        float height =
            Control.IsPressed ? PressDepth
            : Control.IsHovered ? HoverLift
            : 0;
        Top.Element.AnchoredPosition =
            Vector2.UnitY * Maths.Lerp(Top.Element.AnchoredPosition.Y, height, Maths.Damping(Rate, Clock.UnscaledDelta));
    }

    public sealed record Look(Shape Foot, Shape Top);
}
