namespace Content.Screens;

/// <summary>The parts of a dialog that sizes itself.</summary>
public sealed class DialogBox : Component
{
    public SceneObject Veil { get; set; } = null!;

    public SceneObject Box { get; set; } = null!;

    public Image Sign { get; set; } = null!;

    public Image Icon { get; set; } = null!;

    public Label Title { get; set; } = null!;

    public Label Message { get; set; } = null!;

    /// <summary>A column between the message and the buttons. Its children are as wide as it: centre a tile in a row.</summary>
    public SceneObject Body { get; set; } = null!;

    public SceneObject Buttons { get; set; } = null!;

    /// <summary>The active buttons share the width: going back first and slate, the action last.</summary>
    public FaceButton AddButton(Words text, Face face, string? icon = null, bool isMain = false) =>
        Sharing(Buttons.AddButton(text, Place.Sized(0, 52), face, icon, isMain));

    public PriceButton AddPriceButton(string name, string currency, string price = "") =>
        Sharing(Buttons.AddPriceButton(Words.For(name), Place.Sized(0, 52), currency, price, isMain: true));

    /// <summary>A round button in a corner of the box, outside its column.</summary>
    public FaceButton AddClose(Place place)
    {
        FaceButton close = Box.AddRoundButton("Close", place, "close");
        close.Object.Add(new LayoutSize { Ignored = true });
        return close;
    }

    /// <summary>What a click beside the box does.</summary>
    public void OnClickOutside(Action dismiss) => Veil.AsWayBack().OnClick(dismiss);

    private static T Sharing<T>(T button)
        where T : Button
    {
        button.Object.Add(new LayoutSize { Flexible = 1 });
        return button;
    }
}
