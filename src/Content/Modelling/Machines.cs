namespace Content;

internal static class Machines
{
    /// <summary>Two states that follow a bool, on a layer of their own if the machine has states already.</summary>
    public static StateMachine Switch(
        this StateMachine machine,
        string parameter,
        AnimClip off,
        AnimClip on,
        float seconds = Screens.Theme.Quick
    )
    {
        MachineLayer layer = machine.Bool(parameter).Base.States.Count == 0 ? machine.Base : machine.AddLayer(parameter);
        (MachineState offState, MachineState onState) = (layer.Add("off", off), layer.Add("on", on));
        offState.To(onState, seconds).When(parameter);
        onState.To(offState, seconds).Unless(parameter);
        return machine;
    }
}
