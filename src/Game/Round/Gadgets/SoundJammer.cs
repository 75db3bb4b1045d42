namespace Heist;

/// <summary>A balloon that does nothing but fly and make its noise.</summary>
public sealed class SoundJammer : PopupGadget;
