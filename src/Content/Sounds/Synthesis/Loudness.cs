/*
 * Measures a stereo sound in two stages. AddPower runs once for each channel and adds its weighted
 * power, tenth of a second by tenth, to one shared array. Of then sums that array into overlapping
 * blocks of four hops and averages the blocks that pass two gates, with Level turning power into
 * decibels for each comparison.
 */
namespace Content.Sounds;

/// <summary>Loudness in LUFS, as the broadcasters' standard measures it.</summary>
/// <param name="Integrated">Over the whole sound, its pauses left out.</param>
/// <param name="Loudest">Of the loudest 400 ms.</param>
internal readonly record struct Loudness(double Integrated, double Loudest)
{
    private const int Hop = Signal.Rate / 10;
    private const int HopsPerBlock = 4;
    private const double Silence = -70;
    private const double PauseBelowMean = 10;

    public static Loudness Of(ReadOnlySpan<Vector2> frames)
    {
        // The extra hop takes the frames left over after the last full one, and the empty slots
        // behind it let a block begin at any hop.
        int hops = frames.Length / Hop + 1;
        double[] power = new double[hops + HopsPerBlock];
        AddPower(frames, 0, power);
        AddPower(frames, 1, power);
        double[] blocks = [.. Enumerable.Range(0, hops).Select(hop => power[hop..(hop + HopsPerBlock)].Sum() / (Hop * HopsPerBlock))];

        // Blocks that reach past the last hop are left out here, though the loudest is sought
        // among them too. For silence DefaultIfEmpty puts in a zero, as Average throws on an empty
        // list.
        double[] heard = [.. blocks.Take(Math.Max(1, hops - HopsPerBlock + 1)).Where(block => Level(block) > Silence).DefaultIfEmpty()];
        double gate = Level(heard.Average()) - PauseBelowMean;
        return new Loudness(Level(heard.Where(block => Level(block) > gate).Average()), Level(blocks.Max()));
    }

    /// <summary>
    /// Zero power counts as 1e-12 and so gives -120.691 instead of minus infinity.
    /// </summary>
    private static double Level(double power) => -0.691 + 10 * Math.Log10(Math.Max(1e-12, power));

    /// <summary>Through the standard's two filters, a shelf for the head and a high-pass, with their coefficients for 48 kHz.</summary>
    private static void AddPower(ReadOnlySpan<Vector2> frames, int channel, double[] power)
    {
        double shelf1 = 0;
        double shelf2 = 0;
        double high1 = 0;
        double high2 = 0;
        for (int i = 0; i < frames.Length; i++)
        {
            double shelf = frames[i][channel] + 1e-18 + 1.69065929318241 * shelf1 - 0.73248077421585 * shelf2;
            double high =
                1.53512485958697 * shelf
                - 2.69169618940638 * shelf1
                + 1.19839281085285 * shelf2
                + 1.99004745483398 * high1
                - 0.99007225036621 * high2;
            // Needs high1 and high2 as the frame before left them, so it stands ahead of the
            // shifts.
            double weighted = high - 2 * high1 + high2;
            shelf2 = shelf1;
            shelf1 = shelf;
            high2 = high1;
            high1 = high;
            power[i / Hop] += weighted * weighted;
        }
    }
}
