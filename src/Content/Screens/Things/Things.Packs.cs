using static Content.Gadgets.Paints;

namespace Content.Screens;

// The packs of the gold store and the cash store, each in what its name says.
internal static partial class Things
{
    private const string Bullion = "#F7B834";

    private static (string Icon, Action<MeshBuilder> Model)[] Packs =>
        [
            ("gold_pinch", m => Coins(m, new(0, -0.3f, 0), 3, 0.24f)),
            ("gold_purse", Purse),
            ("gold_stack", m => Ingots(m, new(0, -0.36f, 0), 3, 0.8f)),
            ("gold_trolley", Trolley),
            ("gold_bathtub", Bathtub),
            ("gold_reserve", Reserve),
            ("cash_envelope", Envelope),
            ("cash_roll", Roll),
            ("cash_briefcase", Briefcase),
            ("cash_mattress", Mattress),
            ("cash_piano", Piano),
            ("cash_van", CashVan),
        ];

    private static void Coins(MeshBuilder m, Vector3 foot, int piles, float radius)
    {
        m.Paint(Bullion, 0.97f);
        for (int pile = 0; pile < piles; pile++)
        {
            for (int coin = 0; coin < 2 + 2 * pile; coin++)
            {
                (float sin, float cos) = MathF.SinCos(pile * 2.2f + 0.3f);
                Vector3 at = foot + radius * new Vector3(sin * 1.2f + Maths.Hash(pile, coin) * 0.14f, coin * 0.3f, cos * 1.2f);
                m.Lathe(
                    at,
                    20,
                    (0, 0),
                    (radius * 0.9f, 0),
                    (radius, radius * 0.13f),
                    (radius * 0.9f, radius * 0.26f),
                    (radius * 0.7f, radius * 0.22f),
                    (0, radius * 0.22f)
                );
            }
        }
    }

    private static void Ingots(MeshBuilder m, Vector3 foot, int rows, float scale)
    {
        m.Paint(Bullion, 0.97f);
        for (int row = 0; row < rows; row++)
        {
            for (int i = 0; i < rows - row; i++)
            {
                using (m.At(foot + scale * new Vector3((i - (rows - row - 1) / 2f) * 0.46f, row * 0.21f + 0.1f, 0), scale: scale))
                    m.Extrude([new(-0.22f, -0.10f), new(0.22f, -0.10f), new(0.165f, 0.10f), new(-0.165f, 0.10f)], 0.66f, 0.022f);
            }
        }
    }

    private static void Wheels(MeshBuilder m, float x, float y, float z, float radius)
    {
        m.Paint(Iron, 0.4f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * x, y, -z), new(side * x, y, z)], radius, 18);
    }

    private static void Purse(MeshBuilder m)
    {
        m.Paint("#8E5BE8", 0.2f)
            .Lathe(
                new(-0.08f, -0.45f, -0.05f),
                28,
                (0, 0),
                (0.26f, 0.02f),
                (0.38f, 0.16f),
                (0.38f, 0.34f),
                (0.26f, 0.54f),
                (0.15f, 0.62f),
                (0.27f, 0.78f),
                (0, 0.72f)
            );
        m.Paint(Brass, 0.9f).Tube(Ring(0.17f, 20, (x, z) => new Vector3(x - 0.08f, 0.17f, z - 0.05f)), 0.03f, 8, caps: false);
        m.Paint(Bullion, 0.97f).Ball(new(-0.08f, 0.32f, -0.05f), new Vector3(0.2f, 0.09f, 0.2f), 12);
        Coins(m, new(0.3f, -0.45f, 0.3f), 3, 0.11f);
    }

    private static void Trolley(MeshBuilder m)
    {
        m.Paint(Red, 0.5f).Box(new(0, -0.27f, 0), new(0.98f, 0.08f, 0.56f), 0.02f);
        m.Paint(Steel, 0.9f)
            .Tube(
                [new(-0.47f, -0.25f, 0.22f), new(-0.55f, 0.4f, 0.22f), new(-0.55f, 0.4f, -0.22f), new(-0.47f, -0.25f, -0.22f)],
                0.026f,
                8
            );
        Wheels(m, 0.32f, -0.4f, 0.3f, 0.1f);
        Ingots(m, new(0.03f, -0.23f, 0), 4, 0.48f);
    }

    private static void Bathtub(MeshBuilder m)
    {
        using (m.With(Matrix4x4.CreateScale(1.5f, 1, 0.9f)))
        {
            m.Paint("#F2F5FF", 0.7f)
                .Lathe(
                    new(0, -0.36f, 0),
                    32,
                    (0, 0),
                    (0.24f, 0.02f),
                    (0.33f, 0.14f),
                    (0.36f, 0.34f),
                    (0.4f, 0.37f),
                    (0.36f, 0.4f),
                    (0.32f, 0.34f)
                );
            m.Paint(Bullion, 0.97f).Ball(new(0, 0, 0), new Vector3(0.33f, 0.12f, 0.33f), 16);
        }
        foreach (int side in (int[])[-1, 1])
            m.Paint(Brass, 0.95f).Ball(new(side * 0.33f, -0.38f, 0.17f), 0.07f, 10);
        m.Tube([new(-0.55f, 0, 0), new(-0.55f, 0.36f, 0), new(-0.42f, 0.4f, 0), new(-0.38f, 0.3f, 0)], 0.03f, 8);
        Ingots(m, new(0.1f, 0.06f, 0), 3, 0.42f);
    }

    private static void Reserve(MeshBuilder m)
    {
        m.Paint("#B9C5EE", 0.4f).Box(new(0, -0.46f, 0), new(1.16f, 0.08f, 0.7f), 0.02f);
        m.Box(new(0, 0.22f, 0), new(1.08f, 0.08f, 0.62f), 0.02f);
        using (m.At(new(0, 0.26f, 0)))
            m.Extrude([new(-0.56f, 0), new(0.56f, 0), new(0, 0.24f)], 0.64f, 0.02f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * 0.47f, -0.44f, 0.24f), new(side * 0.47f, 0.2f, 0.24f)], 0.055f, 14);
        Ingots(m, new(0, -0.42f, -0.02f), 5, 0.46f);
    }

    private static void Envelope(MeshBuilder m)
    {
        for (int note = 0; note < 3; note++)
        {
            using (m.At(new(note * 0.06f - 0.06f, 0.14f, -0.03f - note * 0.015f), roll: note * 11 - 9))
                m.Paint(note == 1 ? "#CFF5DD" : "#6FD69A", 0.1f).Box(Vector3.Zero, new(0.68f, 0.4f, 0.012f), 0.004f);
        }
        m.Put(Letter, new(0, -0.12f, 0), 1.3f, 0);
    }

    private static void Roll(MeshBuilder m)
    {
        foreach ((float x, float z, float height) in ((float, float, float)[])[(-0.2f, -0.1f, 0.8f), (0.24f, 0.14f, 0.56f)])
        {
            m.Paint("#6FD69A", 0.1f).Lathe(new(x, -0.42f, z), 24, (0, 0), (0.23f, 0), (0.23f, height), (0.16f, height));
            m.Paint("#CFF5DD", 0.1f)
                .Lathe(new(x, -0.42f, z), 24, (0.16f, height), (0.15f, height + 0.03f), (0.07f, height + 0.03f), (0, height - 0.05f));
            m.Paint(Red, 0.3f).Tube(Ring(0.23f, 24, (a, b) => new Vector3(x + a, height / 2 - 0.42f, z + b)), 0.025f, 8, caps: false);
        }
    }

    private static void Briefcase(MeshBuilder m)
    {
        m.Put(Case, new(-0.05f, 0.04f, -0.16f), 1, 0);
        m.Put(Cash, new(0.16f, -0.14f, 0.24f), 0.62f, -10);
    }

    private static void Mattress(MeshBuilder m)
    {
        m.Paint(Cream, 0.1f).Box(new(0, -0.3f, 0), new(1.14f, 0.26f, 0.7f), 0.1f);
        for (int stripe = -2; stripe <= 2; stripe++)
            m.Paint("#6F96FF", 0.1f).Box(new(stripe * 0.19f, -0.3f, 0), new(0.07f, 0.27f, 0.71f), 0.03f);
        m.Put(Cash, new(-0.2f, 0.12f, 0), 0.7f, 8);
        m.Put(Cash, new(0.28f, 0.04f, 0.08f), 0.5f, -25);
    }

    private static void Piano(MeshBuilder m)
    {
        m.Paint("#7A3B5E", 0.8f).Box(new(0, -0.14f, -0.1f), new(1.04f, 0.7f, 0.32f), 0.03f);
        m.Box(new(0, -0.2f, 0.14f), new(1.04f, 0.09f, 0.26f), 0.02f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * 0.46f, -0.49f, 0.22f), new(side * 0.46f, -0.2f, 0.22f)], 0.04f, 10);
        m.Paint(Cream, 0.5f).Box(new(0, -0.14f, 0.16f), new(0.92f, 0.05f, 0.2f), 0.01f);
        for (int key = -5; key <= 5; key++)
            m.Paint(Iron, 0.5f).Box(new(key * 0.08f, -0.105f, 0.13f), new(0.036f, 0.03f, 0.11f), 0.004f);
        m.Put(Cash, new(-0.2f, 0.45f, -0.1f), 0.58f, 0);
        m.Put(Cash, new(0.28f, 0.39f, -0.08f), 0.44f, 20);
    }

    private static void CashVan(MeshBuilder m)
    {
        m.Paint("#3F5FD6", 0.7f).Box(new(-0.14f, -0.12f, 0), new(0.82f, 0.52f, 0.54f), 0.06f);
        m.Box(new(0.38f, -0.19f, 0), new(0.38f, 0.38f, 0.52f), 0.08f);
        m.Paint("#BFE4FF", 0.95f).Box(new(0.42f, -0.1f, 0), new(0.24f, 0.14f, 0.535f), 0.03f);
        m.Paint(Bullion, 0.8f).Box(new(-0.14f, -0.16f, 0), new(0.83f, 0.07f, 0.55f), 0.01f);
        Wheels(m, 0.34f, -0.39f, 0.29f, 0.12f);
        m.Put(Cash, new(-0.14f, 0.44f, 0), 0.72f, 0);
    }
}
