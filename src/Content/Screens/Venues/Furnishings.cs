namespace Content.Screens;

/// <summary>What several venues are built with.</summary>
internal static class Furnishings
{
    public static void Bricks(this MeshBuilder m, float z, float left, float right, float height, string usual, string odd)
    {
        m.Jitter = 0.13f;
        for (int course = 0; course < height / 0.25f; course++)
        {
            for (float x = left + course % 2 * 0.29f; x < right; x += 0.58f)
            {
                m.Paint(Maths.Hash((int)(x * 7), course) > 0.8f ? odd : usual, 0.14f)
                    .Box(new(x, 0.125f + course * 0.25f, z), new(0.555f, 0.228f, 0.12f));
            }
        }
        m.Jitter = 0;
    }

    /// <summary>A lamp under a green shade, on its cord.</summary>
    public static void Bulb(this MeshBuilder m, Vector3 at)
    {
        using MeshBuilder.Frame hanging = m.At(at);
        m.Paint("#1B2040", 0.3f).Tube([new(0, 0.2f, 0), new(0, 2, 0)], 0.012f, 6);
        m.Paint("#2A6F72", 0.6f)
            .Lathe(Vector3.Zero, 32, (0.3f, -0.02f), (0.32f, -0.02f), (0.3f, 0.02f), (0.1f, 0.16f), (0.07f, 0.2f), (0.05f, 0.24f));
        m.Paint("#FFE0A0", 0, emission: 1, halo: 0.45f).Ball(Vector3.Zero, 0.08f, 14);
        m.Lamp(new(0, -0.12f, 0), new(2.85f, 1.66f, 0.71f), 6.5f, cone: 0.25f);
        m.Glow(Vector3.Zero, 0.7f, Colour.Hex("#FF9A3C"), 0.35f);
    }

    /// <summary>A heap of coins on the ground.</summary>
    public static void Heap(this MeshBuilder m, float radius, int coins)
    {
        const float Steepness = 0.52f;
        m.Paint("#E8A93A", 0.9f)
            .Lathe(
                Vector3.Zero,
                28,
                (radius, 0),
                (radius * 0.72f, radius * 0.2f),
                (radius * 0.35f, radius * 0.42f),
                (0, radius * Steepness)
            );
        for (int coin = 0; coin < coins; coin++)
        {
            float outward = MathF.Sqrt(Maths.Hash(coin, 2));
            Vector3 at = Rotations.Yaw(137.5f * coin) * new Vector3(0, Steepness * (1 - outward * 0.96f) + 0.02f, 1.08f * outward) * radius;
            using (m.At(at, pitch: (Maths.Hash(coin, 4) - 0.5f) * 60, roll: (Maths.Hash(coin, 5) - 0.5f) * 60))
            {
                m.Paint(Colour.Lerp(Theme.Gold, Colour.Hex("#F0A030"), Maths.Hash(coin, 9)), 0.95f)
                    .Lathe(Vector3.Zero, 10, (0.085f, -0.012f), (0.085f, 0.012f), (0, 0.012f));
            }
        }
    }
}
