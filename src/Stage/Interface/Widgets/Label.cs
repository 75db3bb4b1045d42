using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>Shows a text, plain or with <see cref="Markup"/>. It is laid out again only when something that matters has changed.</summary>
public sealed class Label : Graphic
{
    private const float ShrinkStep = 0.5f;

    private readonly TextLayout layout = new();
    private Settings? laidOutWith;
    private Vector2 laidOutIn;
    private float naturalWidth;
    private float naturalHeight;
    private bool lacksRoom;

    public Label() => CatchesPointer = false;

    [AllowNull]
    public string Text
    {
        get;
        set => field = value ?? "";
    } = "";

    public Font Font
    {
        get => field ?? Font.Bold;
        set;
    }

    public float Size { get; set; } = 20;

    /// <summary>Above 0: a text without room gets smaller, down to this size.</summary>
    public float LeastSize { get; set; }

    /// <summary>Off: tags are shown as they are written, as text from other people needs.</summary>
    public bool IsRich { get; set; } = true;

    public bool Wraps { get; set; }

    /// <summary>It asks a layout for the width of its unbroken text, and wraps only when it is given less.</summary>
    public bool WrapsReluctantly { get; set; }

    /// <summary>What still has no room is cut off with an ellipsis. An element without width sets no limit.</summary>
    public bool Cuts { get; set; }

    /// <summary>Its text may be of any length, so that a cut is no fault of the screen.</summary>
    public bool ExpectsCut { get; set; }

    public Align AlignX { get; set; } = Align.Middle;

    public Align AlignY { get; set; } = Align.Middle;

    /// <summary>Extra space between letters.</summary>
    public float Tracking { get; set; }

    public float LineSpacing { get; set; } = 1.2f;

    /// <summary>The width of the outline; a fifth of the size at most.</summary>
    public float Outline { get; set; }

    public Colour OutlineColour { get; set; } = new(0.043f, 0.055f, 0.133f, 1);

    /// <summary>How far below the text its shadow lies.</summary>
    public float Shadow { get; set; }

    /// <summary>How far the letters lean to the right, per unit of height.</summary>
    public float Lean { get; set; }

    /// <summary>The text without its tags.</summary>
    public string PlainText => IsRich ? Markup.Strip(Text) : Text;

    /// <summary>The width at full size and without wrapping.</summary>
    public float PreferredWidth
    {
        get
        {
            LayOut();
            return naturalWidth;
        }
    }

    /// <summary>The height at full size and the present width.</summary>
    public float PreferredHeight
    {
        get
        {
            LayOut();
            return naturalHeight;
        }
    }

    public int LineCount => LayOut().Lines.Count;

    /// <summary>Something of the text is not shown.</summary>
    public bool IsCut => LayOut().Letters.Count > 0 && Cuts && !RunsOn && lacksRoom;

    /// <summary>The size at which it is drawn, after shrinking.</summary>
    public float ShownSize => LayOut().Size;

    /// <summary>What the text covers, in the element's own space.</summary>
    public Rect TextRect
    {
        get
        {
            Rect rect = Element.Rect;
            float width = LayOut().Width;
            return new Rect(rect.X + (rect.Width - width) * (int)AlignX / 2, Top(rect) - layout.Height, width, layout.Height);
        }
    }

    /// <summary>A line that is being written: it neither wraps nor shrinks nor is cut, and is moved along under its field's window.</summary>
    internal bool RunsOn { get; set; }

    internal override Rect Covered => !RunsOn && (Wraps || Cuts) ? Element.Rect : TextRect;

    public bool CanDraw(char character) => Font.CanDraw(character);

    public override float? PreferredExtent(int axis) =>
        axis == 1 ? PreferredHeight
        : Wraps && !WrapsReluctantly ? null
        : Wraps ? MathF.Ceiling(PreferredWidth + 0.5f)
        : PreferredWidth;

    internal TextLayout LayOut()
    {
        (bool wraps, bool cuts, float leastSize) = RunsOn ? (false, false, 0) : (Wraps, Cuts, LeastSize);
        var settings = new Settings(Text, Font, Size, leastSize, IsRich, wraps, cuts, Tracking, LineSpacing);
        Vector2 room = wraps || ((cuts || leastSize > 0) && Element.Rect.Width > 0) ? Element.Rect.Size : new Vector2(float.MaxValue);
        if (laidOutWith == settings && laidOutIn == room)
            return layout;

        (laidOutWith, laidOutIn) = (settings, room);
        Markup.Read(Text, Font, Size, IsRich, layout.Letters);
        layout.Arrange(Size, Tracking, LineSpacing, float.MaxValue);
        naturalWidth = layout.Width;
        float wrapWidth = wraps ? room.X : float.MaxValue;
        if (layout.Width > wrapWidth)
            layout.Arrange(Size, Tracking, LineSpacing, wrapWidth);

        naturalHeight = layout.Height;
        while (leastSize > 0 && layout.Size > leastSize && !layout.Fits(room))
            layout.Arrange(MathF.Max(leastSize, layout.Size - ShrinkStep), Tracking, LineSpacing, wrapWidth);

        lacksRoom = !layout.Fits(room);
        if (cuts)
            layout.Cut(room);

        return layout;
    }

    protected override void Paint(Painter painter, Rect rect)
    {
        if (LayOut().Letters.Count == 0)
            return;

        painter.DropTint();
        painter.SnapToPixelRow(Top(rect) - layout.Letters[0].Pen.Y);
        if (Shadow > 0)
            PaintLetters(painter, rect, new Colour(0.02f, 0.03f, 0.08f, 0.6f), Outline, Shadow);

        if (Outline > 0)
            PaintLetters(painter, rect, OutlineColour, Outline, 0);

        PaintLetters(painter, rect, null, 0, 0);
    }

    private float Top(Rect rect) => rect.Max.Y - (rect.Height - layout.Height) * (int)AlignY / 2;

    private void PaintLetters(Painter painter, Rect rect, Colour? backing, float grow, float drop)
    {
        Span<Letter> letters = CollectionsMarshal.AsSpan(layout.Letters);
        float fatter = Font == Font.Bold ? 0.011f : 0;
        foreach (TextLine line in layout.Lines)
        {
            var origin = new Vector2(rect.X + (rect.Width - line.Width) * (int)AlignX / 2, Top(rect) - drop);
            foreach (ref readonly Letter letter in letters[line.Start..line.End])
            {
                Vector2 pen = origin + new Vector2(letter.Pen.X, -letter.Pen.Y);
                float size = layout.Size * letter.Scale;
                float alpha = letter.Colour?.A ?? 1;
                if (letter.Picture == null)
                {
                    Colour colour = (backing ?? letter.Colour ?? Colour).WithAlpha(alpha * (backing?.A ?? 1));
                    painter.Glyph(letter.Glyph, pen, size, colour, grow + fatter * size, drop > 0 ? 0.4f : 0, Lean);
                }
                else if (backing == null)
                {
                    var place = new Rect(pen.X, pen.Y - size * (1 - Font.Ascent), size, size);
                    painter.Picture(Resources.LoadOrStandIn<Sprite>(letter.Picture), place, new Colour(1, 1, 1, alpha));
                }
            }
        }
    }

    private readonly record struct Settings(
        string Text,
        Font Font,
        float Size,
        float LeastSize,
        bool IsRich,
        bool Wraps,
        bool Cuts,
        float Tracking,
        float LineSpacing
    );
}
