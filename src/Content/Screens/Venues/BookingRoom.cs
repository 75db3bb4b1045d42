namespace Content.Screens;

/// <summary>The wall with the height chart, which every thief wants to avoid.</summary>
internal static class BookingRoom
{
    public static void Build(MeshBuilder m)
    {
        Floor(m);
        Wall(m);
    }

    private static void Floor(MeshBuilder m)
    {
        m.Jitter = 0.05f;
        for (int x = -8; x <= 8; x++)
        {
            for (int z = -3; z <= 5; z++)
            {
                m.PaintFloor(((x + z) & 1) == 0 ? "#5A5F86" : "#454A72", 0.6f)
                    .Slab(new(x * 0.7f, -0.05f, z * 0.7f), new Vector3(0.69f, 0.1f, 0.69f), 0.012f);
            }
        }

        m.Jitter = 0;
    }

    private static void Wall(MeshBuilder m)
    {
        m.Occludes = true;
        m.Paint("#7E86AE", 0.12f).Box(new(0, 1.6f, -1.2f), new(12, 3.4f, 0.3f), 0.02f);
        m.Occludes = false;
        for (int i = 1; i <= 9; i++)
        {
            m.Paint(i % 2 == 0 ? "#3A4274" : "#6F78A8", 0.1f)
                .Box(new(0, i * 0.25f, -1.045f), new(12, i % 2 == 0 ? 0.030f : 0.014f, 0.012f), 0.004f);
        }
        m.Paint("#3E4872", 0.2f).Box(new(0, 0.13f, -1.0f), new(12, 0.26f, 0.10f), 0.03f);
    }
}
