namespace Content.Screens;

/// <summary>The sniper seldom looks just when he is spoken of, so a glint is lit for him, on his side of the picture.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class SampleGlint : Component
{
    private static readonly Rect ClearOfTheDisplay = new(0.24f, 0.66f, 0.68f, 0.12f);

    public Element Real { get; set; } = null!;

    public SceneObject Star { get; set; } = null!;

    protected override void OnLateStep()
    {
        Element place = Object.Get<Element>()!;
        Vector2 share = Real.ScreenRect.Centre / Screen.Size;
        place.AnchoredPosition = Vector2.Clamp(share, ClearOfTheDisplay.Min, ClearOfTheDisplay.Max) * place.Parent!.Rect.Size;
        Star.LocalScale = new Vector3(0.85f + 0.2f * MathF.Sin(9 * Clock.Time));
        Star.LocalRotation = Rotations.Euler(0, 0, 20 * Clock.Time);
    }
}
