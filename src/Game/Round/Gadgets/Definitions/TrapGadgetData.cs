namespace Heist;

/// <summary>A trap that the sniper places with a shot.</summary>
public sealed class TrapGadgetData(GadgetColumns map) : SniperGadgetData(map)
{
    public float extraModifier;
    public string? trapPlacementObjectName;

    /// <summary>The marker that shows the sniper where the trap would lie.</summary>
    public SceneObject? trapPlacementObject;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.Set(map, "custom 2", out extraModifier, 1);
        GadgetDataFactory.Set(map, "custom 3", out trapPlacementObjectName, "defaultTrapPlacement");
    }

    public override void WarmUp()
    {
        base.WarmUp();
        if (!string.IsNullOrEmpty(trapPlacementObjectName))
            trapPlacementObject = LoadAsset(trapPlacementObjectName);
    }
}
