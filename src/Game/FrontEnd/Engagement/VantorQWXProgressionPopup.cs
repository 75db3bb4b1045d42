namespace FE;

/// <summary>Stands in: the popup of a sponsor's goal says that it is not open yet.</summary>
public sealed class VantorQWXProgressionPopup : Component
{
    public void Show() => Core.instance.ShowNotOpenYet(null);
}
