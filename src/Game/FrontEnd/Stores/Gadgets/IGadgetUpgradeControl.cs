namespace Heist;

/// <summary>What the upgrade popup asks of the store that opened it.</summary>
public interface IGadgetUpgradeControl
{
    void OnUpgradeInstructionsVisible(bool visible);

    void EnterGoldStore();

    void AttemptGoldPurchase(GadgetData gadget);

    void DismissUpgradeOffer();
}
