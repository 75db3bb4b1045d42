namespace Heist;

/// <summary>
/// Arms after a delay, during which it can be defused, and fires on the first thief who walks in. The script authority decides;
/// every peer hears of it by a signal.
/// </summary>
public partial class SniperTrap : Trap, Signals
{
    public const int TRIGGER = 0;
    public const int DEFUSE = 1;
    public const int REMOVE = 2;
    private const float FX_TIME = 3;
    private const float TOUCH = 0.1f;
    private const float FALL_SPEED = 5;

    // The sphere notices limbs, so a thief that is inside can have its feet this far outside.
    private const float THIEF_REACH = 1;

    public Scriptable? scripted;
    public Colour _outlineColour = Colour.White;
    public float _outlineThickness = 0.004f;
    public MeshRenderer[] renderables = [];
    public AreaTrigger areaTrigger = null!;

    /// <summary>Seconds until it is armed.</summary>
    public int triggerDelay = 2;
    public SceneObject? triggerFxTemplate;
    public SceneObject? defuseFxTemplate;
    public SceneObject? removeFxTemplate;

    /// <summary>A disc of radius 1 that shows the trigger's reach on the floor.</summary>
    public SceneObject? radiusFX;

    // Thieves inside the sphere who have not fired the trap yet.
    private readonly List<Thief> tiptoeThieves = [];
    private readonly List<Thief> immuneThieves = [];
    private float lifeTime;
    private int? areaEffectHash;

    public short netID { get; private set; }

    public float delayTimer { get; private set; }

    public bool defused { get; private set; }

    /// <summary>It hangs under a parachute, where it neither arms nor ages.</summary>
    public bool isCarried { get; internal set; }

    public bool canDefuse => delayTimer > 0;

    public bool isActive => !triggered && !defused;

    public float triggerRadius => areaTrigger.Live()?.collider.Live()?.Radius ?? 0;

    public void Defuse()
    {
        defused = true;
        Signal(DEFUSE);
    }

    public void RemoveFromMap() => Signal(REMOVE);

    /// <summary>Its parachute has landed: the arming begins.</summary>
    public void SetDown()
    {
        isCarried = false;
        delayTimer = triggerDelay;
        areaTrigger.Live()?.collider.Live()?.Enabled = triggerDelay < 1;
        ActivateRadiusVisualisation();
    }

    public override void OnAreaTriggerEnter(SceneObject other)
    {
        if (other == null)
            return;

        // Each limb reports the thief again, since one who slips past is not counted as inside.
        Thief? thief = other.Get<Thief>();
        if (thief != null && (tiptoeThieves.Contains(thief) || immuneThieves.Contains(thief)))
            return;
        if (thief != null && thief.isOnTipToes)
            tiptoeThieves.Add(thief);
        else if (thief != null && thief.isTrapImmune)
            immuneThieves.Add(thief);
        else
            TriggerEnter(other);
    }

    public override void OnAreaTriggerExit(SceneObject other)
    {
        if (other.Get<Thief>() is not { } thief || !(tiptoeThieves.Remove(thief) || immuneThieves.Remove(thief)))
            scripted.Live()?.OnAreaTriggerExit(other);
    }

    public void TriggerEnter(SceneObject other)
    {
        scripted.Live()?.OnAreaTriggerEnter(other);
        other.Get<Thief>()?.Signal(ThiefAffliction.Affliction.TriggeredTrap);
        TriggerTrap(other);
        Signal(TRIGGER);
    }

    public void OnSignal(int argument)
    {
        switch ((byte)argument)
        {
            case TRIGGER:
                TriggerTrap(null);
                gameController.PlayEffect(triggerFxTemplate, Object.Position, FX_TIME);
                break;
            case DEFUSE or REMOVE:
                gameController.PlayEffect((byte)argument == DEFUSE ? defuseFxTemplate : removeFxTemplate, Object.Position, FX_TIME);
                DestroyAttachment(Object);
                break;
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SpawnBlock block = ReadAgentParam(kNetID, kDuration);
        netID = block.NetID;
        lifeTime = (float)block.Duration;
        areaEffectHash = block.Has(kAreaEffectHash) ? block.AreaEffectHash : null;
        defused = false;
        SignalGrid.Add(this);
        tiptoeThieves.Clear();
        immuneThieves.Clear();
        SetOutline(false);
        SetDown();
    }

    protected override void OnDisable()
    {
        DropMarker();
        SignalGrid.Remove(this);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsRunning || isCarried)
            return;

        Fall();
        if (areaTrigger.Live()?.collider.Live() is { Enabled: false } sphere && (delayTimer -= Clock.Delta) <= 0)
            sphere.Enabled = true;
        if (triggered)
        {
            DropMarker();
            radiusFX.Live()?.Active = false;
        }
        else if (lifeTime > 0 && (lifeTime -= Clock.Delta) <= 0)
        {
            DestroyAttachment(Object);
        }
        else
        {
            Watch(tiptoeThieves, static (trap, thief) => thief.speed <= Fixed16.zeroPointZeroOne || trap.IsFacedBy(thief));
            Watch(immuneThieves, static (_, thief) => !thief.isTrapImmune);
        }
    }

    /// <summary>What it was laid on may be shot to pieces, or drive off.</summary>
    private void Fall()
    {
        LayerMask solid = gameController.bulletLayers & ~gameController.pawnLayers;
        using var holding = Scratch<Collider>.Borrow();
        if (
            Physics.OverlapSphere(Object.Position, TOUCH, holding.List, solid, triggers: false) > 0
            || !Physics.Raycast(Object.Position, Vector3.Down, out RayHit under, layers: solid, triggers: false)
        )
        {
            return;
        }

        Object.Position = Vectors.MoveTowards(Object.Position, under.Point, FALL_SPEED * Clock.Delta);
        defuseMarker.Live()?.Object.Position = Object.Position;
        if (isActive)
            ActivateRadiusVisualisation();
    }

    /// <summary>Fires on those who give themselves away. No exit is reported for them, so those who have gone are forgotten here.</summary>
    private void Watch(List<Thief> spared, Func<SniperTrap, Thief, bool> slipsUp)
    {
        for (int i = 0; i < spared.Count; i++)
        {
            Thief thief = spared[i];
            bool gone = thief == null || Vector3.Distance(thief.Object.Position, Object.Position) > triggerRadius + THIEF_REACH;
            if (!gone && !(thief!.inGame && slipsUp(this, thief)))
                continue;
            spared.RemoveAt(i--);
            if (!gone && areaTrigger.TryCountTrigger())
                TriggerEnter(thief!.Object);
        }
    }

    private bool IsFacedBy(Thief thief) => Vector3.Dot(thief.Object.Forward, (Object.Position - thief.Object.Position).Normalized) > 0;

    private void Signal(int argument) => gameController.Signal(GameSignal.SniperTrap, netID, argument);
}
