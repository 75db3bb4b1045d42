namespace Heist;

/// <summary>
/// Lets a trap's area effect loose once, on everybody within the effect's radius, when the trap fires. The trap's own sphere then only
/// notices who comes, so that those who tiptoe past or are immune stay unharmed, and a blast can reach farther than its trigger.
/// </summary>
public sealed class TrapCharge : GameAgent
{
    public SniperTrap trap = null!;

    private bool spent;

    protected override void OnEnable()
    {
        spent = false;
        if (trap.areaEffect.Live()?.def is { } def)
            trap.areaTrigger.collider.Live()?.Radius = def.triggerRadius;
    }

    protected override void OnStep()
    {
        if (spent || !trap.triggered || !onScriptAuthority || trap.areaEffect.Live() is not { def: { } def } effect)
            return;

        spent = true;
        using var near = Scratch<SceneObject>.Borrow();
        EffectorAux.OverlapRoots(Object.Position, def.effectRadius, gameController.pawnLayers | gameController.scriptedLayers, near.List);
        foreach (SceneObject root in near.List)
        {
            if (root.Get<Effector>() is { isAlive: true, isUnderground: false } victim)
                victim.InvokeAreaEffectEnterOnOwner(effect);
        }
    }
}
