namespace Heist;

public enum AreaTriggerMode
{
    /// <summary>The trigger's owner is not noticed.</summary>
    Exclusive,
    Inclusive,
}

/// <summary>
/// A sphere that tells its listener who comes and goes, and applies its area effect to them. Without a collider it is a single burst.
/// </summary>
public sealed class AreaTrigger : GameAgent, ITriggerListener
{
    private const float VISUALIZER_SCALE = 0.21667f;

    /// <summary>Whom the shot hit that is spawning this burst: it is tested even outside the sphere.</summary>
    public static SceneObject? forceTrigger;

    public Effector? owner;
    public AreaTriggerMode mode;
    public AreaEffect? areaEffect;

    /// <summary>The layers that a sphere test sweeps.</summary>
    public LayerMask cascadeMask;
    public SphereCollider? collider;
    public SceneObject? visualizer;
    public GameAgent? listener;

    /// <summary>Negative for no limit.</summary>
    public int triggerLimit = 1;
    public bool expectAgentParam = true;

    private readonly Occupants inside = new();

    public int triggerCount { get; private set; }

    public Constants.AreaEffectDef? def { get; private set; }

    public bool isExhausted => triggerLimit == triggerCount;

    private bool cascades => cascadeMask != LayerMask.None;

    /// <summary>For a listener that fires later on somebody who had slipped in. False when the limit has been reached.</summary>
    public bool TryCountTrigger()
    {
        if (isExhausted)
            return false;
        triggerCount++;
        return true;
    }

    /// <summary>Applies the effect to everybody in its sphere; the listener hears of the last of them.</summary>
    public void SphereTest(SceneObject? instigator)
    {
        if (def == null || areaEffect == null || !onScriptAuthority)
            return;

        using var candidates = Scratch<SceneObject>.Borrow();
        if (forceTrigger != null)
            candidates.List.Add(forceTrigger);
        EffectorAux.OverlapRoots(Object.Position, def.triggerRadius, cascadeMask, candidates.List);
        SceneObject? last = null;
        foreach (SceneObject candidate in candidates.List)
        {
            if (
                !IsExcluded(candidate)
                && candidate.Get<Effector>() is { isAlive: true } effector
                && Reaches(effector)
                && (candidate != instigator || effector.canTriggerAreas(listener))
                && effector.InvokeAreaEffectEnterOnOwner(areaEffect)
            )
            {
                last = candidate;
            }
        }
        if (last == null)
            return;
        triggerCount++;
        listener.Live()?.OnAreaTriggerEnter(last);
    }

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (!IsRunning || FindInstigator(other) is not { } instigator)
            return;

        Effector? effector = instigator.Get<Effector>();
        if (onScriptAuthority && !inside.Has(instigator))
        {
            if (isExhausted || (areaEffect != null && cascades))
                SphereTest(instigator);
            else if (effector != null)
                TriggerDirectly(effector);
        }
        // The listener may have put the trigger back into the pool.
        if (IsRunning && (effector == null || (effector.canTriggerAreas(listener) && Reaches(effector))))
            inside.Enter(other, instigator);
    }

    void ITriggerListener.OnTriggerExit(Collider other)
    {
        if (
            inside.Leave(other) is { } instigator
            && !inside.Has(instigator)
            && onScriptAuthority
            && instigator.Get<Effector>() is { } effector
            && (areaEffect == null || effector.InvokeAreaEffectExitOnOwner(areaEffect))
        )
        {
            listener.Live()?.OnAreaTriggerExit(instigator);
        }
    }

    protected override void OnEnable()
    {
        if (!expectAgentParam && !AnyAgentParam)
            return;

        if (ReadAgentParam(kLink).Link.Live() is Effector maker)
            owner = maker;
        def = areaEffect.Live()?.def;
        if (def != null)
        {
            collider.Live()?.Radius = def.triggerRadius;
            visualizer.Live()?.LocalScale = new Vector3(def.effectRadius * VISUALIZER_SCALE).WithY(1);
        }
        if (collider == null && cascades)
            SphereTest(null);
    }

    protected override void OnDisable()
    {
        using var left = Scratch<SceneObject>.Borrow();
        inside.Empty(left.List);
        triggerCount = 0;
        if (!onScriptAuthority)
            return;
        foreach (SceneObject o in left.List)
            listener.Live()?.OnAreaTriggerExit(o);
    }

    private void TriggerDirectly(Effector effector)
    {
        if (!effector.isAlive || !Reaches(effector) || (areaEffect != null && !effector.InvokeAreaEffectEnterOnOwner(areaEffect)))
            return;
        // Whoever only slips past must not use the trigger up for the others.
        if (effector.canTriggerAreas(listener))
            triggerCount++;
        listener.Live()?.OnAreaTriggerEnter(effector.Object);
    }

    [ReturnsLive]
    private SceneObject? FindInstigator(Collider other) =>
        other.GetRootEffector() is { IsStatic: false } root && !IsExcluded(root) ? root : null;

    private bool IsExcluded(SceneObject o) => mode == AreaTriggerMode.Exclusive && owner != null && owner.Object == o;

    /// <summary>Underground explosions reach only the burrowed, everything else only the others.</summary>
    private bool Reaches(Effector effector) => effector.isUnderground == (def?.damageType == DamageType.UndergroundExplosion);
}
