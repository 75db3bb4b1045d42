namespace Heist;

/// <summary>The frame of every activation and deactivation: begin, the owner's work for the gadget's tag, end.</summary>
public static class GadgetAgentAux
{
    public static void UpdateGadgets(this GadgetAgent agent, GadgetController controller, float dt) =>
        agent.gadgetWheel.Update(controller, dt);

    public static GadgetSlot? BeginActivateGadget(this GadgetAgent agent, GadgetActivationData data, float coolDownMult) =>
        agent.gadgetWheel.ActivateSlot(data, coolDownMult);

    public static void EndActivateGadget(this GadgetAgent? agent, GadgetSlot? slot, GadgetActivationData data)
    {
        // A deferred surprise stays its prize until the shot has landed.
        bool takesEffect = (slot != null && !slot.mode.HasFlag(GadgetMode.Deferred)) || data.flags.HasFlag(GadgetActivationFlags.Force);
        if (!takesEffect || !Mortal.Alive(agent))
            return;

        agent.SetGadgetActive(data);
        if (slot != null && slot.mode.HasFlag(GadgetMode.Transient))
            slot.DeactivateSurprise();
    }

    /// <summary>A transient gadget never gets as far as a deactivation.</summary>
    public static GadgetSlot? BeginDeactivateGadget(this GadgetAgent agent, GadgetActivationData data, float coolDownMult) =>
        agent.gadgetWheel.DeactivateSlot(data, coolDownMult) is { } slot && !slot.mode.HasFlag(GadgetMode.Transient) ? slot : null;

    public static void EndDeactivateGadget(this GadgetAgent agent, GadgetSlot slot, GadgetActivationData data)
    {
        agent.SetGadgetActive(data);
        slot.DeactivateSurprise();
    }

    /// <summary>Tells the script of an object that a gadget has placed whose it is.</summary>
    public static SceneObject InitializeGadgetInstance(SceneObject instance, int gadgetIndex, Mortal owner, bool isLocal)
    {
        if (instance.Get<Scriptable>() is { } scripted)
        {
            scripted.SetVariable("owner", ScriptValue.Any(owner));
            scripted.SetVariable("gadgetIndex", ScriptValue.Of(gadgetIndex));
            scripted.UseReplicatedCollision(!isLocal);
        }
        return instance;
    }
}
