/*
 * Keeps the thieves inside the area in a list, which the script authority searches on each step
 * for one who may take the gadget. The gadget is granted there, while the effect, the removal and
 * the end of the owner's exemption travel by signal to OnSignal. The owner is held in the area
 * trigger and cannot take the gift until it is cleared.
 */
namespace Heist;

/// <summary>A gift on the floor: hands its gadget to the first thief who comes. Whoever laid it must step away once first.</summary>
public sealed class ThiefTrap : GameAgent, Signals
{
    public const int RESET = 0;
    public const int TRIGGER = 1;
    public const int REMOVE = 2;
    private const float FX_TIME = 3;

    /// <summary>Its owner is the thief who is still exempt.</summary>
    public AreaTrigger? areaTrigger;
    public string gadgetName = "";
    public SceneObject? triggerFxTemplate;
    public SceneObject? removeFxTemplate;

    private readonly List<Thief> list = new(GameController.kNominalThiefCount);
    /// <summary>
    /// Thieves already given the gadget. They are passed over on later steps until they leave the
    /// area.
    /// </summary>
    private readonly List<Thief> signalled = new(GameController.kNominalThiefCount);

    public int gadgetLevel { get; private set; }

    public short netID { get; private set; }

    public void RemoveFromMap() => Signal(REMOVE);

    public override void OnAreaTriggerEnter(SceneObject other)
    {
        // The same thief can be reported more than once, but is listed once, so a single removal
        // on exit is enough.
        if (Pickup.GetThiefRef(other) is { } thief && !list.Contains(thief))
            list.Add(thief);
    }

    public override void OnAreaTriggerExit(SceneObject other)
    {
        if (Pickup.GetThiefRef(other) is not { } thief)
            return;
        list.Remove(thief);
        signalled.Remove(thief);
    }

    public void OnSignal(int argument)
    {
        switch ((byte)argument)
        {
            case RESET:
                areaTrigger.Live()?.owner = null;
                break;
            case TRIGGER or REMOVE:
                gameController.PlayEffect((byte)argument == TRIGGER ? triggerFxTemplate : removeFxTemplate, Object.Position, FX_TIME);
                DestroyAttachment(Object);
                break;
        }
    }

    protected override void OnEnable()
    {
        SpawnBlock block = ReadAgentParam(kNetID, kLink, kItemLevel);
        netID = block.NetID;
        gadgetLevel = block.ItemLevel;
        // A link that is dead or no Effector leaves no owner, and then nobody is exempt.
        areaTrigger.Live()?.owner = block.Link.Live() as Effector;
        SignalGrid.AddLeftover(this);
        list.Clear();
        signalled.Clear();
    }

    protected override void OnDisable() => SignalGrid.Remove(this);

    protected override void OnStep()
    {
        if (!onScriptAuthority)
            return;

        var owner = areaTrigger.Live()?.owner.Live() as Thief;
        if (FindTaker(owner) is { } taker)
        {
            signalled.Add(taker);
            taker.AddAdditionalGadget(gadgetName, (byte)gadgetLevel, 1, activate: true);
            Signal(TRIGGER);
        }
        // The trigger signal leads to this trap's destruction, so it must still be running before
        // the owner is dealt with.
        if (IsRunning && owner != null && HasSteppedAway(owner))
        {
            // Cleared here as well as in OnSignal, so the next step finds no owner and does not
            // send RESET again.
            areaTrigger!.owner = null;
            Signal(RESET);
        }
    }

    [ReturnsLive]
    private Thief? FindTaker(Thief? owner)
    {
        foreach (Thief thief in list)
        {
            // The earliest to enter wins. Someone in disguise or in a groundhog stays listed and
            // is tested again on the next step, so can take the gift once that ends.
            if (thief != null && thief != owner && !signalled.Contains(thief) && !thief.inDisguise && !thief.inGroundhog)
                return thief;
        }
        return null;
    }

    /// <summary>
    /// The owner must be moving and more than two agent radii away: with a radius of 0.5, farther
    /// than 1. Standing still keeps the exemption at any distance, and so does a missing NavAgent.
    /// </summary>
    private bool HasSteppedAway(Thief owner)
    {
        if (owner.animator.GetFloat(ThiefParam.kSpeedID) <= 0)
            return false;
        if (owner.Object.Get<NavAgent>() is { } agent)
            return Vector3.Distance(owner.Object.Position, Object.Position) > 2 * agent.Radius;
        Debug.LogError($"Could not find NMA for {owner.Name}");
        return false;
    }

    private void Signal(int argument) => gameController.Signal(GameSignal.ThiefTrap, netID, argument);
}
