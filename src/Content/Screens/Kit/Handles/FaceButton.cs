namespace Content.Screens;

/// <summary>A button of the kit, with its parts.</summary>
public class FaceButton : Button
{
    public ButtonLook Look { get; set; } = null!;

    /// <summary>A round button has none.</summary>
    public Label Label { get; set; } = null!;

    public Image? Icon { get; set; }

    public void Wear(Face face)
    {
        Look.Wear(face);
        Label.Live()?.OutlineColour = face.Ink;
    }
}
