/*
 * Reports a map's index and its present tick to the callback from Initialise whenever
 * OnMapSelection runs; without a callback both go to the log.
 */
namespace Heist;

/// <summary>An entry of a developer's list in which several maps can be ticked.</summary>
public sealed class SelectMapToggle : Component
{
    public Label label = null!;
    public Toggle toggle = null!;

    private int _mapIndex;
    private Action<int, bool>? _callback;

    public void Initialise(int mapIndex, string text, bool check, Action<int, bool>? callback)
    {
        // The callback is stored last, after the text and the tick are in place.
        label.Text = text;
        toggle.IsOn = check;
        (_callback, _mapIndex) = (callback, mapIndex);
    }

    public void OnMapSelection()
    {
        if (_callback != null)
            _callback(_mapIndex, toggle.IsOn);
        else
            Debug.Logf("Unitialised toggle. Index {0}, On? {1}", _mapIndex, toggle.IsOn);
    }
}
