namespace FE;

/// <summary>Stands in: it says that codes cannot be redeemed yet, and finds none by itself.</summary>
public sealed class PromoCodePopup : Component
{
    public bool IsShowing => Object.ActiveInWorld;

    public void Show(bool redeem, Action onHidden, Action? onItemsClaimed)
    {
        if (redeem)
            Core.instance.ShowNotOpenYet(onHidden);
        else
            onHidden();
    }
}
