namespace Content.Screens;

/// <summary>Passes the calls of the info panel's level motion on to the store, and cheers with them.</summary>
public sealed class LevelCalls : Component
{
    public GadgetStore Store { get; set; } = null!;

    public Sparks Layer { get; set; } = null!;

    /// <summary>Where the gadget is seen on its turntable.</summary>
    public Element Stage { get; set; } = null!;

    public void OnPresentNewSelectedGadgetLevel()
    {
        Store.OnPresentNewSelectedGadgetLevel();
        Layer.Burst(Stage, 26, 260);
    }

    public void OnPresentNewSelectedGadgetQuality() => Store.OnPresentNewSelectedGadgetQuality();
}
