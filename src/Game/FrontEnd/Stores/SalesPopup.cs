namespace FE;

/// <summary>Stands in: whatever is offered, it says that the counter is not open yet.</summary>
public sealed class SalesPopup : Component
{
    public bool IsShowing => Object.ActiveInWorld;

    public void Initialise(
        HouseAdDefinition? referrer,
        ISalesPopupController controller,
        IGachaPresentation? gachaPresentation,
        Action<bool> onShowHideBundlePopup
    )
    {
        onShowHideBundlePopup(true);
        Core.instance.ShowNotOpenYet(() => onShowHideBundlePopup(false));
    }

    /// <summary>The dialog hears the back key itself.</summary>
    public void OnClickBackground() { }
}
