namespace Content.Screens;

public static partial class ScreenKit
{
    /// <summary>One line of the game's own words, tags allowed. Without room it gets smaller, then is cut; a place without width sets no limit.</summary>
    public static Label AddLabel(this SceneObject parent, Words text, Place place, TextStyle style) =>
        parent
            .AddNode(text.HasKey ? text.Key : "Label", place)
            .Add(
                new Label
                {
                    Text = text,
                    Font = style.IsBold ? Font.Bold : Font.Regular,
                    Size = style.Size,
                    Colour = style.Colour,
                    Outline = style.Outline,
                    OutlineColour = style.OutlineColour,
                    Shadow = style.Shadow,
                    Tracking = style.Tracking,
                    AlignX = style.Align,
                }
            )
            .Fitted(style.Size >= Theme.Subtitle.Size ? 0.8f : 0.7f);

    /// <summary>Wraps, from the top down, and is cut where its room ends. In a column it is as high as it needs.</summary>
    public static Label AddParagraph(this SceneObject parent, Words text, Place place, TextStyle style)
    {
        Label label = parent.AddLabel(text, place, style);
        label.Wraps = true;
        label.LeastSize = 0;
        label.AlignY = Align.Start;
        label.LineSpacing = 1.3f;
        return label;
    }

    /// <summary>For what a player or a server wrote: drawn letter for letter, and cut rather than made smaller.</summary>
    public static Label AddPlayerText(this SceneObject parent, string name, Place place, TextStyle style) =>
        parent.AddLabel(Words.For(name), place, style).Fitted(1).Literal();

    /// <summary>Gets smaller without room, but is never cut.</summary>
    public static Label AddNumber(this SceneObject parent, string name, Place place, TextStyle style, string text = "")
    {
        Label label = parent.AddLabel(new Words(text, name), place, style).Fitted(0);
        label.Cuts = false;
        return label;
    }

    /// <summary>Tags are shown as they are written, and the text may be of any length.</summary>
    public static Label Literal(this Label label)
    {
        (label.IsRich, label.ExpectsCut) = (false, true);
        return label;
    }

    /// <summary>For a name between tags of our own: it gets smaller, and then may be cut.</summary>
    public static Label OfAnyLength(this Label label)
    {
        label.ExpectsCut = true;
        return label;
    }

    /// <summary>Says how much smaller a text without room may get before it is cut.</summary>
    public static Label Fitted(this Label label, float leastShare = 0.7f)
    {
        (label.LeastSize, label.Cuts) = (MathF.Min(label.Size, MathF.Max(Theme.LeastTextSize, label.Size * leastShare)), true);
        return label;
    }

    /// <summary>In a row that is too short, this is the one that gives way.</summary>
    public static Label Yielding(this Label label)
    {
        label.Object.GetOrAdd<LayoutSize>().Yields = true;
        return label;
    }
}
