namespace FE;

/// <summary>Stands in: the gold store says that it is not open yet, and is left at once.</summary>
public sealed class IAPStore : Component
{
    public bool isShowing => Object.Active;

    public void ShowStore(string? contextMessage, Action? onLeaveStore) => Core.instance.ShowNotOpenYet(onLeaveStore);

    public void HideStore(bool abort) => Object.Active = false;
}
