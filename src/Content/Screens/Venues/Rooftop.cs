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
        m.Jitter = .1f;
        for (int x = -10; x <= 10; x++)
        {
            for (int z = -3; z <= 5; z++)
                m.PaintFloor("#4B5078", .4f).Slab(new((x + (z & 1) / 2f) * .7f, -.05f, z * .7f), new(.685f, .1f, .685f));
            m.Paint("#9AA0BE", .2f).Box(new(x * .7f, .56f, -2.2f), new(.69f, .12f, .36f), .035f);
        }
        m.Occludes = true;
        m.Paint("#32355C").Box(new(0, .25f, -2.24f), new(15, .5f, .2f));
        m.Occludes = false;
        m.Bricks(-2.14f, -7, 7, .5f, "#5E5A88", "#72689A");
    }

    private static void Chimney(MeshBuilder m, Vector3 foot)
    {
        using MeshBuilder.Frame chimney = m.At(foot);
        m.Occluder(new(0, .9f, 0), new(.7f, 1.8f, .7f));
        m.Jitter = .12f;
        for (int brick = 0; brick < 32; brick++)
        {
            m.Paint("#7A4E58")
                .Box(
                    new((brick % 2 - .5f) * .36f + brick / 4 % 2 * .04f, .11f + brick / 4 * .23f, (brick / 2 % 2 - .5f) * .36f),
                    new(.35f, .22f, .35f)
                );
        }

        m.Jitter = 0;
        m.Paint("#B9BCCB", .2f).Box(new(0, 1.9f, 0), new(.94f, .13f, .92f), .04f);
        m.Paint("#A5654B").Lathe(new(0, 1.95f, 0), 16, (.14f, 0), (.12f, .3f), (.16f, .32f), (.16f, .39f), (.09f, .39f));
    }

    private static void House(MeshBuilder m, int number)
    {
        const float Street = -14;
        int row = number / 16;
        var size = new Vector3(2.8f + row + 1.5f * Maths.Hash(number, 3), 12 + row * 2 + (4 + row * 2) * Maths.Hash(number, 4), 3);
        using MeshBuilder.Frame plot = m.At(new((number % 16 - 7.5f) * (3.9f + 1.9f * row), Street + size.Y, -34 - 20 * row - number % 2));
        m.Paint("#2C3566").Box(new(0, -size.Y / 2, 0), size, 0);
        if (number % 3 == 0)
            m.Extrude([new(-size.X / 2, 0), new(size.X / 2, 0), new(0, size.X * .42f)], size.Z, 0);
        m.LitWindows(number, size.X, size.Z / 2, storeys: 7, share: .25f);
    }
}
