namespace FE;

/// <summary>Stands in: the gold store says that it is not open yet, and is left at once.</summary>
public sealed class IAPStore : Component
{
    /// <summary>Without a store behind it, asking whether gold can be sold would only log an error.</summary>
    public bool hasSupplier => false;

    public bool isShowing => Object.Active;

    public void ShowStore(string? contextMessage, Action? onLeaveStore) => Core.instance.ShowNotOpenYet(onLeaveStore);

    public void AddOnLeaveStoreListener(Action action) { }

    public void RemoveOnLeaveStoreListener(Action action) { }

    public void HideStore(bool abort) => Object.Active = false;
}
