namespace Content.Screens;

/// <summary>A button with a price on a dark chip.</summary>
public sealed class PriceButton : FaceButton
{
    public Label Price { get; set; } = null!;

    /// <summary>Struck through; its object is inactive until there is one.</summary>
    public Label OldPrice { get; set; } = null!;

    public Image Currency { get; set; } = null!;

    public Face Affordable { get; set; } = Face.Buy;

    /// <summary>It turns slate and the price red, but still answers.</summary>
    public bool IsTooDear
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Face face = value ? Face.Quiet : Affordable;
            Wear(face);
            (Price.Colour, Price.OutlineColour) = (value ? Theme.TooDear : Colour.White, face.Ink);
        }
    }
}
