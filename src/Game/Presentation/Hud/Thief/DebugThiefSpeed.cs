namespace Heist;

/// <summary>A developer's speed display, which stays switched off.</summary>
public sealed class DebugThiefSpeed : Component
{
    public Label? currentSpeedDisplay;
    public Label? targetSpeedDisplay;

    protected override void OnCreate() => Object.Active = false;
}
