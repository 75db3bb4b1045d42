namespace Heist;

/// <summary>Who carries a gadget wheel, and tells the other peers what happens to it.</summary>
public interface GadgetAgent
{
    GadgetWheel gadgetWheel { get; }

    void SetGadgetActive(GadgetActivationData data);

    void SelectSurprise(int index, int sIndex);
}
