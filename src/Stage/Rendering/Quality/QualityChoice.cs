namespace Stage;

/// <summary>The rules by which a machine gets its quality at the first start.</summary>
public static class QualityChoice
{
    private const int TrialFrames = 24;
    private const int WarmUpFrames = 4;

    /// <summary>The trial ends early when the middle of at least so many is beyond hope.</summary>
    private const int FewestFrames = 5;
    private const int MostTrials = 3;
    private const double HighWithin = 11;
    private const double MediumWithin = 30;
    private const double HopelessAbove = 60;
    private const string MachineKey = "graphics.machine";
    private const string QualityKey = "graphics.quality";
    private const string TrialsKey = "graphics.trials";

    private static readonly string[] SoftwareMarks = ["llvmpipe", "softpipe", "swiftshader", "software", "basic render", "gdi generic"];

    public static bool IsSoftware(string renderer) =>
        SoftwareMarks.Any(mark => renderer.Contains(mark, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// The answer is kept for as long as renderer and window size stay the same. <paramref name="trialFrame"/> draws a frame in the
    /// full look, waits for it and gives its milliseconds.
    /// </summary>
    public static Quality For(string renderer, int width, int height, Func<double> trialFrame)
    {
        if (IsSoftware(renderer))
            return Quality.Low;

        string machine = $"{renderer} {width}x{height}";
        if (Preferences.GetText(MachineKey) != machine)
            Preferences.SetInt(TrialsKey, 0);
        else if (Enum.TryParse(Preferences.GetText(QualityKey), out Quality kept) && Enum.IsDefined(kept))
            return kept;

        Quality quality = Try(trialFrame);
        Preferences.SetText(MachineKey, machine);
        Preferences.SetText(QualityKey, quality.ToString());
        Preferences.SetInt(TrialsKey, Preferences.GetInt(TrialsKey) + 1);
        return quality;
    }

    /// <summary>The machine has shown that it can do better, and is tried once more at the next start; but not for ever.</summary>
    public static void Reconsider()
    {
        if (Preferences.GetText(QualityKey) != $"{Quality.High}" && Preferences.GetInt(TrialsKey) < MostTrials)
            Preferences.SetText(QualityKey, "");
    }

    /// <summary>The middle of the trial frames decides, so that a frame which something else has held up does not.</summary>
    private static Quality Try(Func<double> trialFrame)
    {
        var times = new List<double>();
        for (int frame = 0; frame < TrialFrames; frame++)
        {
            double milliseconds = trialFrame();
            if (frame < WarmUpFrames)
                continue;
            times.Add(milliseconds);
            times.Sort();
            if (times.Count >= FewestFrames && times[times.Count / 2] > HopelessAbove)
                break;
        }

        return times[times.Count / 2] switch
        {
            <= HighWithin => Quality.High,
            <= MediumWithin => Quality.Medium,
            _ => Quality.Low,
        };
    }
}
