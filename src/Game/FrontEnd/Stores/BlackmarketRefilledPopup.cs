namespace FE;

/// <summary>Stands in: while the market cannot be visited, its new stock is not announced.</summary>
public sealed class BlackmarketRefilledPopup : Component
{
    public void Initialise(Action<bool> onShowHidePopup, Action<bool>? onRequireStore) => onShowHidePopup(false);
}
