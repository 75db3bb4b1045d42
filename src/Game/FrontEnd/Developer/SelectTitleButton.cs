/*
 * Shows a title's style and quality, and on a click passes the slot from Setup to the callback, or
 * does nothing if there is none.
 */
namespace Heist;

/// <summary>An entry of a developer's list of titles.</summary>
public sealed class SelectTitleButton : Component
{
    public Label _description = null!;

    private int _slot;
    private Action<int>? _onClick;

    public void Setup(int slot, Constants.Title title, Action<int>? onClick)
    {
        _description.Text = $"{title.style} ({title.quality})";
        (_onClick, _slot) = (onClick, slot);
    }

    public void OnClick() => _onClick?.Invoke(_slot);
}
