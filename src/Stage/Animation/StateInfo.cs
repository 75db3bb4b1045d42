namespace Stage;

/// <summary>A state as it plays at one moment. The default value is no state and has no name.</summary>
/// <param name="Length">Seconds that one pass takes.</param>
/// <param name="NormalisedTime">Passes since entry; runs on past 1, whether the clip loops or not.</param>
public readonly record struct StateInfo(MachineState? State, AnimClip? Clip, float Length, float NormalisedTime)
{
    public string Name => State?.Name ?? "";

    public bool Loops => Clip != null && Clip.Loops;

    /// <summary>Where the play head stands in the clip, 0 to 1.</summary>
    public float Phase => Loops ? NormalisedTime - MathF.Floor(NormalisedTime) : MathF.Min(NormalisedTime, 1);

    /// <summary>Takes the bare name, the name in its group, and that with the layer before it.</summary>
    public bool IsNamed(AnimName name) => State != null && State.IsNamed(name);

    public bool HasTag(AnimName tag) => State != null && State.HasTag(tag);
}
