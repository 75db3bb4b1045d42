/*
 * Models the roof venue: a terrace and a chimney close by, and 48 houses in three rows far behind.
 * Build is the model of Venue.Roof and runs with z mirrored, so negative z lies away from the
 * camera. Terrace leaves Jitter set, and Chimney ends with it at 0, so Chimney must come before
 * the houses.
 */
namespace Content.Screens;

/// <summary>A flat roof with a parapet, high over the town.</summary>
internal static class Rooftop
{
    public static void Build(MeshBuilder m)
    {
        Terrace(m);
        Chimney(m, new(-3.3f, 0, -1.5f));
        m.Role = PieceRole.Backdrop;
        for (int house = 0; house < 48; house++)
            House(m, house);
        m.Paint("#2C3566").Box(new(0, -9, -80), new(160, 16, 1), 0);
    }

    private static void Terrace(MeshBuilder m)
    {
        m.Jitter = 0.1f;
        for (int x = -10; x <= 10; x++)
        {
            for (int z = -3; z <= 9; z++)
                m.PaintFloor("#4B5078", 0.4f).Slab(new((x + (z & 1) / 2f) * 0.7f, -0.05f, z * 0.7f), new(0.685f, 0.1f, 0.685f));
            m.Paint("#9AA0BE", 0.2f).Box(new(x * 0.7f, 0.56f, -2.2f), new(0.69f, 0.12f, 0.36f), 0.035f);
        }
        m.Occludes = true;
        m.Paint("#32355C").Box(new(0, 0.25f, -2.24f), new(15, 0.5f, 0.2f));
        m.Occludes = false;
        m.Bricks(-2.14f, -7, 7, 0.5f, "#5E5A88", "#72689A");
    }

    private static void Chimney(MeshBuilder m, Vector3 foot)
    {
        using MeshBuilder.Frame chimney = m.At(foot);
        m.Occluder(new(0, 0.9f, 0), new(0.7f, 1.8f, 0.7f));
        m.Jitter = 0.12f;
        for (int brick = 0; brick < 32; brick++)
        {
            // Four bricks make a course, and odd courses shift by 0.04: brick 13 is in course 3,
            // at x 0.22, y 0.80, z -0.18.
            m.Paint("#7A4E58")
                .Box(
                    new((brick % 2 - 0.5f) * 0.36f + brick / 4 % 2 * 0.04f, 0.11f + brick / 4 * 0.23f, (brick / 2 % 2 - 0.5f) * 0.36f),
                    new(0.35f, 0.22f, 0.35f)
                );
        }

        m.Jitter = 0;
        m.Paint("#B9BCCB", 0.2f).Box(new(0, 1.9f, 0), new(0.94f, 0.13f, 0.92f), 0.04f);
        m.Paint("#A5654B").Lathe(new(0, 1.95f, 0), 16, (0.14f, 0), (0.12f, 0.3f), (0.16f, 0.32f), (0.16f, 0.39f), (0.09f, 0.39f));
    }

    private static void House(MeshBuilder m, int number)
    {
        const float Street = -14;
        int row = number / 16;
        // The frame below sits at roof height, so the body hangs down to Street and the gable
        // starts at 0. With both hashes at 0.5, house 20 is in row 1, 17 tall, its roof at y 3.
        // number % 2 keeps the fronts of overlapping neighbours out of one plane.
        var size = new Vector3(2.8f + row + 1.5f * Maths.Hash(number, 3), 12 + row * 2 + (4 + row * 2) * Maths.Hash(number, 4), 3);
        using MeshBuilder.Frame plot = m.At(new((number % 16 - 7.5f) * (3.9f + 1.9f * row), Street + size.Y, -34 - 20 * row - number % 2));
        m.Paint("#2C3566").Box(new(0, -size.Y / 2, 0), size, 0);
        if (number % 3 == 0)
            m.Extrude([new(-size.X / 2, 0), new(size.X / 2, 0), new(0, size.X * 0.42f)], size.Z, 0);
        m.LitWindows(number, size.X, size.Z / 2, storeys: 7, share: 0.25f);
    }
}
