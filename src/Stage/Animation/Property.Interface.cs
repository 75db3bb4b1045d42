namespace Stage;

public sealed partial class Property
{
    /// <summary>Of the object's <see cref="Group"/>.</summary>
    public static readonly Property Alpha = Of<Group>(group => group.Alpha, (group, value) => group.Alpha = value);

    /// <summary>How far the object's <see cref="Element"/> stands from its own place.</summary>
    public static readonly Property Offset = OfComponent<Element>(
            element => element.AnchoredPosition,
            (element, value) => element.AnchoredPosition = value.AsVector2()
        )
        .AsOffset();

    /// <summary>Of the object's image or label.</summary>
    public static readonly Property Colour = OfComponent<Graphic>(
        graphic => graphic.Colour,
        (graphic, value) => graphic.Colour = Stage.Colour.From(value)
    );
}
