namespace FE;

/// <summary>The case in which a safe's prizes are presented.</summary>
public interface IGachaContainer
{
    void HideApparatus();

    void ShowApparatus();

    void ResetContainer(bool instant);

    void BeginContainer(Constants.CommodityQuality quality, GachaFlavour flavour);

    void OpenContainer(Action? onOpened);

    /// <summary>The player does not want to wait.</summary>
    void Hurry();
}
