namespace FE;

/// <summary>Where an overlay for developers' builds would be loaded. This version has none.</summary>
public static class StandaloneUI
{
    public static void Load() { }
}
