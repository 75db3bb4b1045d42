/*
 * Hands a map's index to the callback given to Initialise when the entry is clicked, so the list
 * that fills it can tell its entries apart; without a callback the click is only logged.
 */
namespace Heist;

/// <summary>An entry of a developer's list of maps.</summary>
public sealed class SelectMapButton : Component
{
    public Label label = null!;

    private int _mapIndex;
    private Action<int>? _callback;

    public void Initialise(int mapIndex, string text, Action<int>? callback)
    {
        label.Text = text;
        _callback = callback;
        _mapIndex = mapIndex;
    }

    public void OnClick()
    {
        if (_callback != null)
            _callback(_mapIndex);
        else
            Debug.Logf("SelectMapButton unitialised (index {0})", _mapIndex);
    }
}
