namespace Content.Characters;

public static class Pastimes
{
    /// <summary>A state that plays one of the clips after another, each chosen by the picker.</summary>
    public static MachineState AddPastimes(this MachineLayer layer, string name, Func<WeightedIdlePicker> picker, params string[] clips)
    {
        MachineState state = layer.Add(name).Variants("IdleChoice", 0, [.. clips.Select(Clips.Named)]).With(picker);
        state.To(state, .3f).AtEnd();
        return state;
    }
}
