namespace Heist;

/// <summary>The gadget that a thief is getting ready. It works when the clip says so, or at the latest when its time is up.</summary>
public sealed class GadgetPreparation
{
    private float prepTime = 1;
    private bool gadgetPrepared;
    private bool gadgetActivated;

    /// <summary>The wheel slot.</summary>
    public int prepGadget { get; private set; } = Thief.InvalidGadget;

    public float prepTimer { get; private set; }
    public float prepTimePCT => prepTimer / prepTime;
    public bool isRunning => prepGadget != Thief.InvalidGadget;
    public bool isOver => prepTimer <= 0;

    /// <summary>A gadget that takes no time is ready with the next step.</summary>
    public void Start(int gadget, float seconds)
    {
        prepGadget = gadget;
        prepTimer = seconds;
        if (seconds > 0)
            prepTime = seconds;
        gadgetPrepared = gadgetActivated = false;
    }

    public void MarkPrepared() => gadgetPrepared = true;

    public void Cancel()
    {
        prepGadget = Thief.InvalidGadget;
        prepTimer = 0;
    }

    /// <summary>True once: now the gadget is to be used.</summary>
    public bool Step(float dt)
    {
        prepTimer -= dt;
        if (gadgetActivated || !(isOver || gadgetPrepared))
            return false;

        return gadgetActivated = true;
    }
}
