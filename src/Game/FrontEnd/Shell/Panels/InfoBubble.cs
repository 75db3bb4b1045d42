namespace FE;

/// <summary>A bubble of a few rows of text, whose dividers appear as the rows fill up.</summary>
public sealed class InfoBubble : Component
{
    public Label[] _rows = [];

    /// <summary>Rows in this font are written in capitals.</summary>
    public Font? _inUpperCase;

    public SceneObject divider1 = null!;
    public SceneObject divider2 = null!;

    public static void ApplyText(Label label, string? message)
    {
        label.Object.Active = !string.IsNullOrEmpty(message);
        if (label.Object.Active)
            label.Text = message!;
    }

    public void Initialise(string?[] content)
    {
        foreach ((int index, Label row) in _rows.Index())
        {
            string? text = content.ElementAtOrDefault(index);
            row.Enabled = !string.IsNullOrEmpty(text);
            if (row.Enabled)
                row.Text = _inUpperCase != null && row.Font == _inUpperCase ? text!.ToUpperInvariant() : text!;
        }

        int used = Math.Min(_rows.Length, content.Length);
        divider1.Active = used >= _rows.Length - 4;
        divider2.Active = used >= _rows.Length - 1;
    }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
