namespace Content.Sounds;

/// <summary>Values at times. Between them it moves in even ratios when all are positive, as the ear counts, and else in straight lines.</summary>
internal sealed class Glide(double[] times, double[] values)
{
    private readonly bool inRatios = values.All(value => value > 0);

    public double First => values[0];

    public bool IsStill => values.Length == 1;

    public double At(double time)
    {
        if (IsStill || time <= times[0])
            return values[0];
        if (time >= times[^1])
            return values[^1];
        int next = 1;
        while (times[next] < time)
            next++;
        double share = (time - times[next - 1]) / Math.Max(1e-9, times[next] - times[next - 1]);
        (double from, double to) = (values[next - 1], values[next]);
        return inRatios ? from * Math.Pow(to / from, share) : double.Lerp(from, to, share);
    }
}
