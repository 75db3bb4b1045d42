namespace Content.Screens;

/// <summary>One choice of a pill of tabs.</summary>
public sealed class Tab : Toggle
{
    public Label Label { get; set; } = null!;

    public Image? Icon { get; set; }

    /// <summary>Activate it when there is something new behind the tab.</summary>
    public SceneObject Dot { get; set; } = null!;

    protected override void OnLateStep()
    {
        Label.Colour =
            IsOn ? Theme.Ink
            : IsHovered ? Theme.Text
            : Theme.Quiet;
        Icon.Live()?.Colour = IsOn ? Colour.White : Label.Colour;
    }
}
