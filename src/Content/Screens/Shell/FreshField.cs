namespace Content.Screens;

/// <summary>Empties the field on its object and gives it the keyboard whenever it appears.</summary>
internal sealed class FreshField : Component
{
    private bool wasFocused;

    /// <summary>A field that is being typed into keeps the back key to itself.</summary>
    public Action? Escaped { get; init; }

    protected override void OnEnable()
    {
        TextInput input = Object.Get<TextInput>()!;
        input.Text = "";
        input.Focus();
    }

    protected override void OnStep()
    {
        foreach (InputEvent stroke in Input.Strokes)
        {
            if (wasFocused && Escaped != null && stroke == InputEvent.Key(Key.Escape, down: true))
            {
                BackKeySound.Play();
                Escaped();
            }
        }
    }

    protected override void OnLateStep() => wasFocused = Input.Typing && Object.Get<TextInput>()!.IsFocused;
}
