namespace Content.Characters;

public static class Pastimes
{
    /// <summary>A state that plays one of the clips after another, each chosen by the picker.</summary>
    public static MachineState AddPastimes(this MachineLayer layer, string name, Func<WeightedIdlePicker> picker, params string[] clips)
    {
        MachineState state = layer.Add(name).Variants("IdleChoice", 0, [.. clips.Select(Clips.Named)]).With(picker);
        state.To(state, 0.3f).AtEnd();
        return state;
    }

    /// <summary>Takes up one of the looping clips whenever the figure appears, and stays with it.</summary>
    public static StateMachine AnyOf(params string[] clips)
    {
        StateMachine machine = new StateMachine("Bystander").Int("IdleIndex");
        machine
            .Base.Add("standing")
            .Variants("IdleIndex", 1, [.. clips.Select(Clips.Named)])
            .With(() => new idle_1 { IdlesNr = clips.Length });
        return machine;
    }
}
