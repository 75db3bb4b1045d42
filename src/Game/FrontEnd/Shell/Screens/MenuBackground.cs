namespace FE;

// OWED(director)
public sealed class MenuBackground : Component;
