using CorvaneVantorSDK;

namespace Content.Screens;

/// <summary>The box of one of the engagement SDK's popups, with its parts.</summary>
/// <param name="Body">The room below the title, inside the margins.</param>
public sealed record PopupFrame(SceneObject Box, SceneObject Body, Label Title, VantorButton Close)
{
    public const float Margin = 24;
    public const float TitleHeight = 88;

    /// <summary>What the box is larger than its body.</summary>
    public static readonly Vector2 Border = new(2 * Margin, TitleHeight + Margin);

    /// <summary>Two panes of <see cref="EngagementKit.PaneWidth"/>: side by side, or upright one below the other. The box takes their size.</summary>
    public (SceneObject First, SceneObject Second) AddPanes(bool isPortrait, float firstHeight, float secondHeight)
    {
        const float Width = EngagementKit.PaneWidth;
        if (isPortrait)
        {
            Resize(new Vector2(Width, firstHeight + Theme.Gutter + secondHeight));
            return (Body.AddNode("Upper", Place.Row(0, firstHeight)), Body.AddNode("Lower", Place.BottomRow(0, secondHeight)));
        }

        float height = MathF.Max(firstHeight, secondHeight);
        Resize(new Vector2(2 * Width + Margin, height));
        return (Body.AddNode("Left", Place.Left(0, 0, Width, height)), Body.AddNode("Right", Place.Right(0, 0, Width, height)));
    }

    public void Resize(Vector2 body) => Box.Get<Element>()!.Size = body + Border;
}
