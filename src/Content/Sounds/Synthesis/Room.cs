namespace Content.Sounds;

/// <summary>Early echoes from the walls, and a tail from eight delay lines that feed each other.</summary>
/// <param name="Size">Stretches the delay lines.</param>
/// <param name="DecaySeconds">For a fall by 60 dB.</param>
/// <param name="DampingHertz">What lies above is swallowed a little at every turn.</param>
/// <param name="Tail">The level of the tail beside the echoes.</param>
/// <param name="Walls">The echoes.</param>
internal sealed record Room(
    double Size,
    double DecaySeconds,
    double DampingHertz,
    float Tail,
    (double Milliseconds, double Gain, double Side)[] Walls
)
{
    private const float RumbleStep = 0.005f;
    private const float Feed = 0.35f;

    // Far below hearing; keeps the decaying values large enough for the processor's fast path.
    private static readonly Vector2 Floor = new(1e-18f);
    private static readonly int[] LineLengths = [1123, 1291, 1447, 1613, 1801, 1979, 2161, 2381];

    public static IReadOnlyDictionary<string, Room> Kinds { get; } =
        new Dictionary<string, Room>
        {
            ["near"] = new(0.35, 0.28, 5000, 0.8f, [(7, 0.5, -0.5), (11, 0.45, 0.6), (17, 0.3, -0.8)]),
            ["club"] = new(0.8, 1.1, 4200, 0.7f, [(13, 0.35, -0.7), (19, 0.3, 0.7), (29, 0.25, -0.3), (37, 0.2, 0.4)]),
            ["street"] = new(1.1, 1.2, 3200, 0.55f, [(52, 0.5, -0.8), (83, 0.42, 0.8), (121, 0.3, -0.5), (168, 0.24, 0.6)]),
            ["hall"] = new(1.5, 2.4, 3800, 0.9f, [(23, 0.4, -0.6), (31, 0.4, 0.6), (47, 0.3, -0.3)]),
            ["city"] = new(
                1.9,
                2.9,
                1500,
                0.6f,
                [(118, 0.5, -0.9), (192, 0.42, 0.9), (305, 0.36, -0.6), (437, 0.28, 0.7), (612, 0.2, -0.8), (840, 0.14, 0.8)]
            ),
            ["open"] = new(1.6, 0.9, 2000, 0.25f, [(140, 0.18, -0.8), (230, 0.14, 0.8), (390, 0.1, -0.3)]),
        };

    private float DampingStep => (float)(1 - Math.Exp(-Math.Tau * DampingHertz / Signal.Rate));

    /// <summary>Adds to the mix what the room makes of the sent sound, which is used up.</summary>
    public void Add(Span<Vector2> sent, Span<Vector2> mix, float wet)
    {
        Vector2 rumble = default;
        foreach (ref Vector2 frame in sent)
        {
            rumble += (frame + Floor - rumble) * RumbleStep;
            frame -= rumble;
        }
        AddEchoes(sent, mix, wet);
        AddTail(sent, mix, wet * Tail);
    }

    /// <summary>The echoes also go into the sent sound, to feed the tail.</summary>
    private void AddEchoes(Span<Vector2> sent, Span<Vector2> mix, float wet)
    {
        (int Delay, Vector2 Gains)[] echoes =
        [
            .. Walls.Select(wall => (Signal.Frames(wall.Milliseconds / 1000), Stereo.Pan(wall.Side) * (float)(wall.Gain / Math.Sqrt(2)))),
        ];
        var past = new Line(echoes[^1].Delay + 1);
        Line[] grain = [new(271), new(613), new(307), new(577)];
        Vector2 damped = default;
        Vector2 heard = default;
        float step = DampingStep;
        for (int i = 0; i < sent.Length; i++)
        {
            past.Push(sent[i].Middle());
            Vector2 sum = Floor;
            foreach ((int delay, Vector2 gains) in echoes)
                sum += gains * past.Ago(delay);
            damped += (sum - damped) * step;

            // Walls are no mirrors: two all-passes make a thud of each click.
            heard += (new Vector2(grain[1].Smear(grain[0].Smear(damped.X)), grain[3].Smear(grain[2].Smear(damped.Y))) - heard) * step;
            mix[i] += heard * wet;
            sent[i] += heard / 2;
        }
    }

    private void AddTail(ReadOnlySpan<Vector2> sent, Span<Vector2> mix, float level)
    {
        Line[] lines = [.. LineLengths.Select(length => new Line((int)(length * Size)))];
        float[] keeps = [.. lines.Select(line => (float)Math.Pow(10, -3 * Signal.Seconds(line.Length) / DecaySeconds))];
        float[] damped = new float[lines.Length];
        float[] outputs = new float[lines.Length];
        float step = DampingStep;
        for (int i = 0; i < sent.Length; i++)
        {
            float sum = 0;
            for (int n = 0; n < lines.Length; n++)
            {
                damped[n] += (lines[n].Oldest - damped[n]) * step;
                sum += outputs[n] = damped[n] * keeps[n];
            }
            Vector2 fed = sent[i] * Feed + Floor - new Vector2(sum * 2 / lines.Length);
            for (int n = 0; n < lines.Length; n += 2)
            {
                lines[n].Push(outputs[n] + fed.X);
                lines[n + 1].Push(outputs[n + 1] + fed.Y);
                mix[i] += new Vector2(outputs[n], outputs[n + 1]) * (n % 4 == 0 ? level : -level);
            }
        }
    }

    private sealed class Line(int length)
    {
        private const float Smearing = 0.62f;

        private readonly float[] samples = new float[length];
        private int at;

        public int Length => samples.Length;

        public float Oldest => samples[at];

        /// <summary>0 is what was pushed last.</summary>
        public float Ago(int frames) => samples[at > frames ? at - 1 - frames : at - 1 - frames + Length];

        public void Push(float sample)
        {
            samples[at] = sample;
            at = at + 1 < Length ? at + 1 : 0;
        }

        public float Smear(float input)
        {
            float output = Oldest - Smearing * input;
            Push(input + Smearing * output);
            return output;
        }
    }
}
