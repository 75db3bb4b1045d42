namespace Heist;

/// <summary>One line of the ticker, as wide as its text. Its anchors and pivot lie on the left.</summary>
public sealed class TickerText : Component
{
    public Label label = null!;

    [Fresh]
    public float x
    {
        get => label.Element.AnchoredPosition.X;
        set => label.Element.AnchoredPosition = new Vector2(value, 0);
    }

    public float width => label.Element.Size.X;

    public void Setup(string? text)
    {
        label.Text = text ?? "";
        label.Element.Size = label.Element.Size with { X = label.PreferredWidth };
    }
}
