namespace FE;

// OWED(director)
public sealed class GachaOverlay : Component;
