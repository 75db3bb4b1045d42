/*
 * Fills a row of coloured labels, plays their show and hide animations and passes clicks on by
 * index. Show and Hide go through Turn, which triggers the animator and keeps the caller's
 * callback. OnShown and OnHidden go through Arrive, which records the new state and releases that
 * callback, so _shown holds the last state arrived at, not the last one asked for.
 */
namespace FE;

/// <summary>A few coloured notes that come in beside the bars and tell which of them was clicked.</summary>
public sealed class NavCallouts : Component
{
    public const string ShowParam = "show";
    public const string HideParam = "hide";

    internal Callout[] _multiLabel = [];

    private bool _shown;
    private Action<int>? _onClickMulti;
    private Action? _onVisibilityChange;

    public static void Initialise(Callout callout, string content, Colour colour)
    {
        callout._background.Object.Active = true;
        callout._background.Colour = colour;
        callout._label.Text = content;
    }

    public void Initialise(string content, Colour colour, Action<int>? onClick) => Initialise([content], [colour], onClick);

    public void Initialise(string[] contents, Colour[] colours, Action<int>? onClick)
    {
        _onClickMulti = onClick;
        // With three labels and two contents the third background is switched off; contents beyond
        // the labels are ignored. Each content used needs a colour at the same index.
        for (int i = 0; i < _multiLabel.Length; i++)
        {
            if (i < contents.Length)
                Initialise(_multiLabel[i], contents[i], colours[i]);
            else
                _multiLabel[i]._background.Object.Active = false;
        }
    }

    public void Show(Action? onVisibilityChange) => Turn(true, onVisibilityChange);

    public void Hide(Action? onVisibilityChange) => Turn(false, onVisibilityChange);

    public void OnShown() => Arrive(true);

    public void OnHidden() => Arrive(false);

    public void OnClickMulti(int index) => _onClickMulti?.Invoke(index);

    private void Turn(bool show, Action? onVisibilityChange)
    {
        Animator animator = Object.Get<Animator>()!;
        animator.SetTrigger(show ? ShowParam : HideParam);
        // An opposite trigger left unconsumed would otherwise turn the notes back again.
        animator.ResetTrigger(show ? HideParam : ShowParam);
        if (show == _shown)
        {
            onVisibilityChange?.Invoke();
            return;
        }
        // A callback still waiting from an earlier turn is run here, before the next line would
        // overwrite it.
        Callbacks.RunOnce(ref _onVisibilityChange);
        _onVisibilityChange = onVisibilityChange;
    }

    private void Arrive(bool shown)
    {
        _shown = shown;
        Callbacks.RunOnce(ref _onVisibilityChange);
    }

    public sealed record Callout(Image _background, Label _label);
}
