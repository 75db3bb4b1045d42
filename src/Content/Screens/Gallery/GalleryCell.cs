namespace Content.Screens;

/// <summary>A cell of the gallery's lists: it shows its index and a picture that goes with it.</summary>
internal sealed class GalleryCell : Component
{
    private static readonly string[] Pictures = ["jammer", "rocket", "chute", "antidote", "can", "mine", "magnet"];

    public string Format { get; set; } = "";

    public Image Picture { get; set; } = null!;

    public Label Caption { get; set; } = null!;

    public void ScrollCellIndex(int index)
    {
        Picture.Sprite = Icons.Get(Pictures[(int)Maths.Wrap(index, Pictures.Length)]);
        Caption.Text = string.Format(Format, index + 1);
    }
}
