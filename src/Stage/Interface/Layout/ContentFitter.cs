namespace Stage;

/// <summary>Makes its element as large as its layout or its text asks.</summary>
public sealed class ContentFitter : Fitter
{
    public bool Width { get; set; }

    public bool Height { get; set; }

    private protected override Vector2 WantedSize(Vector2 size) =>
        new(Width ? Layout.Preferred(Element, 0) : size.X, Height ? Layout.Preferred(Element, 1) : size.Y);
}
