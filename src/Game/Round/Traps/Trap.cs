namespace Heist;

/// <summary>The looks of a trap, waiting and fired, and its end once it has fired.</summary>
public class Trap : GameAgent
{
    public SceneObject? inactiveTrapObject;
    public SceneObject? activeTrapObject;
    public SceneObject? activeTrapEffect;
    public Particles? inactiveTrapEffect;

    /// <summary>A fired trap stays for at least this effect's duration.</summary>
    public AreaEffect? areaEffect;
    public float trapObjectDelay = 0.7f;
    public float trapEffectDuration = 2;
    public bool neverExpire;

    /// <summary>The method that is called by name on whoever fires the trap, with the trap's object.</summary>
    public string instigatorMessage = "";

    private float activeTime;

    public bool triggered { get; private set; }

    public void TriggerTrap(SceneObject? instigator)
    {
        triggered = true;
        if (instigator != null && instigatorMessage != "")
            instigator.Send(instigatorMessage, Object);
    }

    protected override void OnEnable()
    {
        activeTime = 0;
        triggered = false;
        ShowState();
    }

    protected override void OnStep()
    {
        if (neverExpire || !triggered)
            return;

        activeTime += Clock.Delta;
        if (activeTime >= Math.Max(trapEffectDuration, areaEffect.Live()?.def?.duration ?? 0))
            DestroyAttachment(Object);
        else
            ShowState();
    }

    private void ShowState()
    {
        inactiveTrapObject.Live()?.Active = !triggered;
        inactiveTrapEffect.Live()?.EmissionEnabled = !triggered;
        activeTrapEffect.Live()?.Active = triggered && activeTime < trapEffectDuration;
        activeTrapObject.Live()?.Active = triggered && activeTime >= trapObjectDelay;
    }
}
