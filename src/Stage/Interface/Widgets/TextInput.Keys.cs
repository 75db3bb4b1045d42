/*
 * Turns strokes into caret moves, selections and edits. OnStep hands strokes to Handle, which
 * sorts them into characters, Control shortcuts and other keys. Typing, deleting, cutting and
 * pasting end in Replace, which swaps the text between caret and mark.
 */
namespace Stage;

public sealed partial class TextInput
{
    private Range Selection => Math.Min(caret, mark)..Math.Max(caret, mark);

    private void Handle(InputEvent stroke)
    {
        if (stroke.Kind == InputKind.Character)
            Replace(char.ConvertFromUtf32(stroke.Code));
        else if (Input.Held(Key.Control) && !Input.Held(Key.Alt) && (Key)stroke.Code is >= Key.A and <= Key.Z)
            HandleShortcut((Key)stroke.Code);
        else
            HandleKey((Key)stroke.Code);
    }

    private void HandleKey(Key key)
    {
        switch (key)
        {
            case Key.Left or Key.Right:
                MoveCaret(Neighbour(key == Key.Left ? -1 : 1), Input.Held(Key.Shift));
                break;
            case Key.Home or Key.End:
                MoveCaret(key == Key.Home ? 0 : text.Length, Input.Held(Key.Shift));
                break;
            case Key.Backspace or Key.Delete:
                // With nothing selected, the mark moves one place away, so that Replace removes
                // what lies between.
                mark = mark != caret ? mark : Neighbour(key == Key.Backspace ? -1 : 1);
                Replace("");
                break;
            case Key.Enter:
                Submitted.Raise(text);
                EndEdit();
                break;
            case Key.Escape:
                EndEdit();
                break;
        }
    }

    private void HandleShortcut(Key key)
    {
        // An empty selection leaves the clipboard as it was. Masked text is not copied, though
        // cutting still removes it.
        if (key is Key.C or Key.X && mark != caret && !IsMasked)
            Shell.Clipboard = text[Selection];

        if (key is Key.X or Key.V)
            Replace(key == Key.V ? Shell.Clipboard : "");
        else if (key == Key.A)
            (mark, caret) = (0, text.Length);
    }

    /// <summary>The next place for the caret in a direction; with Control held, the next start of a word.</summary>
    private int Neighbour(int direction)
    {
        // In "one two", Control and Right from 0 stop at 4, just after the space.
        int index = caret + direction;
        while (index > 0 && index < text.Length && (!IsBetweenCharacters(index) || (Input.Held(Key.Control) && text[index - 1] != ' ')))
            index += direction;

        return Math.Clamp(index, 0, text.Length);
    }

    private void Replace(string typed)
    {
        string before = text[..Selection.Start];
        string after = text[Selection.End..];
        before += Admit(typed, MaxLength - before.Length - after.Length);
        // Change does nothing when the text comes out the same, as when a letter is typed over
        // itself; the selection must collapse even then.
        CaretPosition = before.Length;
        Change(before + after, before.Length);
    }
}
