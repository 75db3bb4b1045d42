namespace Content.Screens;

/// <summary>A text and the name of what shows it: its key, when it comes from a <see cref="TextTable"/>.</summary>
public readonly struct Words(string text, string? key = null)
{
    public string Text => text ?? "";

    public string Key => key ?? Text;

    public bool HasKey => key != null;

    public static implicit operator Words(string? text) => new(text ?? "");

    public static implicit operator string(Words words) => words.Text;

    /// <summary>No text yet, for an element with this purpose that code writes into.</summary>
    public static Words For(string purpose) => new("", purpose);

    public override string ToString() => Text;
}
