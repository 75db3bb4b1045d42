namespace Stage;

// A parameter that the machine lacks, and any parameter of an inactive object, reads as zero and ignores what is written.
public sealed partial class Animator
{
    internal double[] Values { get; private set; } = [];

    public float GetFloat(AnimName name) => (float)Read(name);

    public int GetInt(AnimName name) => (int)Read(name);

    public bool GetBool(AnimName name) => Read(name) != 0;

    /// <summary>The trigger is set and no transition has taken it yet.</summary>
    public bool IsPending(AnimName trigger) => Read(trigger) != 0;

    public void SetFloat(AnimName name, float value) => Write(name, value);

    /// <summary>Moves toward the value, about two thirds of the way in <paramref name="dampSeconds"/>; 0 goes there at once.</summary>
    public void SetFloat(AnimName name, float value, float dampSeconds, float deltaSeconds)
    {
        double kept = dampSeconds > 0 ? Math.Exp(-deltaSeconds / dampSeconds) : 0;
        Write(name, value + (Read(name) - value) * kept);
    }

    public void SetInt(AnimName name, int value) => Write(name, value);

    public void SetBool(AnimName name, bool value) => Write(name, value ? 1 : 0);

    public void SetTrigger(AnimName name)
    {
        int index = IndexOf(name);
        if (index < 0)
            return;
        Values[index] = 1;
        if (Machine!.Parameters[index].Cancels is { } cancelled)
            ResetTrigger(cancelled);
    }

    public void ResetTrigger(AnimName name) => Write(name, 0);

    private int IndexOf(AnimName name) => Bind() ? Machine!.IndexOf(name) : -1;

    private double Read(AnimName name) => IndexOf(name) is >= 0 and int index ? Values[index] : 0;

    private void Write(AnimName name, double value)
    {
        if (IndexOf(name) is not (>= 0 and int index) || Values[index] == value)
            return;
        Values[index] = value;
        if (Machine!.Parameters[index].Raises is { } trigger)
            SetTrigger(trigger);
    }
}
