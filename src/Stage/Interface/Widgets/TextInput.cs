using System.Diagnostics.CodeAnalysis;

namespace Stage;

/// <summary>One line of text that the user edits. It tells of every real change, also of those made by code.</summary>
public sealed partial class TextInput : Control, IDraggable
{
    private const float BlinkSeconds = 1.1f;

    public EventList<string> Changed = new();

    /// <summary>Enter was pressed; comes before <see cref="EditEnded"/>.</summary>
    public EventList<string> Submitted = new();

    public EventList<string> EditEnded = new();

    [Copied]
    private string text = "";
    private int caret;

    /// <summary>The other end of the selection; at the caret when nothing is selected.</summary>
    private int mark;
    private float blinkStart;
    private int focusFrame;

    /// <summary>The field that has the keyboard.</summary>
    public static TextInput? Focused { get; private set; }

    /// <summary>Shows the text. It is moved sideways inside its parent, which should clip, to keep the caret in view.</summary>
    public Label Label { get; set; } = null!;

    /// <summary>Shown while the text is empty.</summary>
    public Graphic? Hint { get; set; }

    /// <summary>A child of the label, anchored to its left edge. It is widened to show a selection.</summary>
    public Graphic? Caret { get; set; }

    public bool IsMasked { get; set; }

    /// <summary>0: no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsFocused => ReferenceEquals(Focused, this);

    [Fresh]
    [AllowNull]
    public string Text
    {
        get => text;
        set => Change(Admit(value ?? "", int.MaxValue), int.MaxValue);
    }

    [Fresh]
    public int CaretPosition
    {
        get => caret;
        set => MoveCaret(value, selects: false);
    }

    public void Focus()
    {
        if (!IsFocused && IsUsable)
        {
            Focused.Live()?.EndEdit();
            Focused = this;
            Pointers.Selected = Object;
            Input.Typing = true;
            focusFrame = Clock.Frame;
            Show();
            CaretPosition = text.Length;
        }
    }

    public void EndEdit()
    {
        if (IsFocused)
        {
            (Focused, Input.Typing) = (null, false);
            Show();
            EditEnded.Raise(text);
        }
    }

    bool IDraggable.TakesDrag(PointerEvent pointer) => IsFocused;

    void IDraggable.OnDrag(PointerEvent pointer) => MoveCaret(IndexAt(pointer.Position), selects: true);

    protected override void OnEnable() => Show();

    protected override void OnDisable() => EndEdit();

    protected override void OnPress(PointerEvent pointer)
    {
        Focus();
        CaretPosition = IndexAt(pointer.Position);
    }

    protected override void OnStep()
    {
        if (IsFocused && (Pointers.Selected != Object || !IsUsable))
            EndEdit();

        // Whatever has come to lie over it gets the keys until it has gone.
        if (IsFocused)
            Input.Typing = !IsCovered;

        // The key that opened the field is not meant for it.
        for (int i = 0; IsFocused && Input.Typing && Clock.Frame > focusFrame && i < Input.Strokes.Count; i++)
            Handle(Input.Strokes[i]);

        if (IsFocused)
            ShowCaret();
    }

    private bool IsCovered => Pointers.TopHit(Element.ScreenRect.Centre).Live()?.IsWithin(Object) == false;

    private string Admit(string wanted, int room)
    {
        string line = string.Concat(wanted.Where(character => !char.IsControl(character)));
        int length = Math.Clamp(MaxLength > 0 ? Math.Min(room, MaxLength) : line.Length, 0, line.Length);
        return line[..(length > 0 && char.IsHighSurrogate(line[length - 1]) ? length - 1 : length)];
    }

    private void Change(string changed, int caretAfter)
    {
        if (changed != text && IsAlive)
        {
            text = changed;
            CaretPosition = caretAfter;
            Show();
            Changed.Raise(text);
        }
    }

    private void MoveCaret(int index, bool selects)
    {
        caret = Math.Clamp(index, 0, text.Length);
        mark = selects ? mark : caret;
        blinkStart = Clock.RealTime;
    }

    private void Show()
    {
        if (Label == null)
            return;

        Label.IsRich = false;
        Label.RunsOn = IsFocused;
        Label.AlignX = Align.Start;
        Label.Text = IsMasked ? new string('•', text.Length) : text;
        Hint.Live()?.Enabled = text.Length == 0;
        Caret.Live()?.Enabled = IsFocused;
        if (!IsFocused)
            Label.Element.AnchoredPosition = default;
    }

    private void ShowCaret()
    {
        const float CaretWidth = 2;
        float x = OffsetOf(caret);
        float other = OffsetOf(mark);
        float room = Label.Element.Rect.Width - CaretWidth;
        float shift = Math.Clamp(
            MathF.Max(Label.Element.AnchoredPosition.X, MathF.Min(0, room - OffsetOf(text.Length))),
            -x,
            MathF.Max(0, room) - x
        );
        Label.Element.AnchoredPosition = new Vector2(shift, 0);
        if (Caret != null)
        {
            Caret.Enabled = mark != caret || (Clock.RealTime - blinkStart) % BlinkSeconds < BlinkSeconds * 0.6f;
            Caret.Alpha = mark != caret ? 0.35f : 1;
            Caret.Element.Size = Caret.Element.Size with { X = MathF.Max(CaretWidth, MathF.Abs(x - other)) };
            Caret.Element.AnchoredPosition = new Vector2(MathF.Min(x, other) + Caret.Element.Size.X * Caret.Element.Pivot.X, 0);
        }
    }

    private float OffsetOf(int index)
    {
        int letters = 0;
        foreach (char character in Label.Text.AsSpan(0, index))
            letters += Markup.HasLetter(character) ? 1 : 0;
        if (letters == 0)
            return 0;

        Letter last = Label.LayOut().Letters[letters - 1];
        return last.Pen.X + last.Advance;
    }

    private int IndexAt(Vector2 pixel)
    {
        float x = Label.Element.FromScreen(pixel).X - Label.Element.Rect.X;
        return Enumerable.Range(0, text.Length + 1).Where(IsBetweenCharacters).MinBy(index => MathF.Abs(OffsetOf(index) - x));
    }

    private bool IsBetweenCharacters(int index) => index <= 0 || index >= text.Length || Markup.HasLetter(text[index]);
}
