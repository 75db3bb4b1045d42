namespace FE;

/// <summary>Stands in: the case in which a safe is opened, so far without a model. It is open at once.</summary>
public sealed class GachaBriefcase : Component, IGachaContainer
{
    public IVaultThief? Banker { get; set; }

    public void HideApparatus() { }

    public void ShowApparatus() { }

    public void ResetContainer(bool instant) { }

    public void BeginContainer(Constants.CommodityQuality quality, GachaFlavour flavour) { }

    public void OpenContainer(Action? onOpened) => onOpened?.Invoke();
}
