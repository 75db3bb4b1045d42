namespace Stage;

/// <summary>A line to type into, over everything else: what stands in for a phone's keyboard.</summary>
public sealed class TextPrompt : Component
{
    /// <summary>The template that gives it its look: a canvas with a <see cref="TextInput"/> somewhere below.</summary>
    public const string TemplateName = "TextPrompt";

    private TextInput input = null!;

    public static bool IsSupported => Resources.Has<SceneObject>(TemplateName);

    public PromptStatus Status { get; private set; }

    /// <summary>Still readable after the prompt has closed.</summary>
    public string Text
    {
        get => input.Text;
        set => input.Text = value;
    }

    /// <summary>
    /// Enter ends it as done; Escape or a click beside its box cancels it. The answer stays alive, and so readable,
    /// until the next prompt opens or the scene ends.
    /// </summary>
    public static TextPrompt Open(string? text = "", int maxLength = 0, bool masked = false)
    {
        Last.Live()?.Close();
        Last.Live()?.Object.Destroy();
        TextPrompt prompt = Last = Resources.Load<SceneObject>(TemplateName)!.Clone().GetOrAdd<TextPrompt>();
        TextInput input = prompt.input = prompt.Object.GetInChildren<TextInput>()!;
        input.MaxLength = maxLength;
        input.IsMasked = masked;
        input.Text = text;
        input.Submitted.Add(_ => prompt.Send());
        input.EditEnded.Add(_ => prompt.LeaveLine());
        input.Focus();
        return prompt;
    }

    private static TextPrompt? Last { get; set; }

    public void Send() => End(PromptStatus.Done);

    public void Close() => End(PromptStatus.Cancelled);

    protected override void OnDestroy() => Last = Last.Live();

    /// <summary>A press on one of the prompt's own controls leaves the line as it is.</summary>
    private void LeaveLine()
    {
        if (Status == PromptStatus.Visible && Pointers.Selected != input.Object && Pointers.Selected.Live()?.IsWithin(Object) == true)
            input.Focus();
        else
            Close();
    }

    private void End(PromptStatus status)
    {
        if (Status == PromptStatus.Visible)
        {
            Status = status;
            Object.Active = false;
        }
    }
}

public enum PromptStatus
{
    Visible,
    Done,
    Cancelled,
}
