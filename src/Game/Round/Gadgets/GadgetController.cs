namespace Heist;

/// <summary>Who works a gadget wheel, on its owner's peer.</summary>
public interface GadgetController
{
    void ActivateGadget(int index, GadgetActivationFlags flags);

    void DeactivateGadget(int index);
}
