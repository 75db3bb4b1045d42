namespace Stage.Window;

/// <summary>Picks the lamps that matter most to one thing, and hands them to its shader as lib/lamps.glsl reads them.</summary>
internal sealed class LampChoice
{
    public const int Most = 12;

    private const int Rows = 3;
    private static readonly PropertyId Lamps = "uLamps";
    private static readonly PropertyId LampCount = "uLampCount";

    private readonly (float Weight, Lamp Lamp, bool IsLive)[] chosen = new (float, Lamp, bool)[Most];
    private readonly Vector4[] rows = new Vector4[Most * Rows];
    private Bounds subject;
    private int room;

    public int Count { get; private set; }

    public void Begin(Bounds around, int most)
    {
        subject = around;
        room = most;
        Count = 0;
    }

    /// <summary>A lamp that is not live has its light baked, and only shines back from glossy things.</summary>
    public void Offer(ReadOnlySpan<Lamp> lamps, bool areLive)
    {
        foreach (ref readonly Lamp lamp in lamps)
        {
            float squared = Vector3.DistanceSquared(lamp.Position, subject.NearestPoint(lamp.Position));
            float fade = 1 - squared / (lamp.Range * lamp.Range);
            if (fade > 0)
                Insert(Vector3.Sum(lamp.Colour) * fade / (0.35f * squared + 0.6f) * (areLive ? 1 : 0.01f), lamp, areLive);
        }
    }

    /// <summary>Places that stay free get a dark lamp.</summary>
    public void HandTo(ShaderProgram program, int places)
    {
        Array.Clear(rows);
        for (int i = 0; i < Count; i++)
        {
            (_, Lamp lamp, bool isLive) = chosen[i];
            (float from, float to) = lamp.ConeEdges;
            rows[i * Rows] = new Vector4(lamp.Position, 1 / (lamp.Range * lamp.Range));
            rows[i * Rows + 1] = new Vector4(lamp.Colour, isLive ? 1 : 0);
            rows[i * Rows + 2] = new Vector4(from, 1 / (to - from), 0, 0);
        }
        program.Set(Lamps, rows.AsSpan(0, places * Rows));
        program.Set(LampCount, Count);
    }

    private void Insert(float weight, in Lamp lamp, bool isLive)
    {
        int place = Count;
        for (; place > 0 && chosen[place - 1].Weight < weight; place--)
        {
            if (place < room)
                chosen[place] = chosen[place - 1];
        }

        if (place < room)
            chosen[place] = (weight, lamp, isLive);
        Count = Math.Min(room, Count + 1);
    }
}
