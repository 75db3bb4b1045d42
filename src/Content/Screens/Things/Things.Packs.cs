using static Content.Gadgets.Paints;

namespace Content.Screens;

// The packs of the gold store and the cash store, each in what its name says.
internal static partial class Things
{
    private const string Bullion = "#F7B834";

    private static (string Icon, Action<MeshBuilder> Model)[] Packs =>
        [
            ("gold_pinch", m => Coins(m, new(0, -.3f, 0), 3, .24f)),
            ("gold_purse", Purse),
            ("gold_stack", m => Ingots(m, new(0, -.36f, 0), 3, .8f)),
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
        m.Paint(Bullion, .97f);
        for (int pile = 0; pile < piles; pile++)
        {
            for (int coin = 0; coin < 2 + 2 * pile; coin++)
            {
                var (sin, cos) = MathF.SinCos(pile * 2.2f + .3f);
                Vector3 at = foot + radius * new Vector3(sin * 1.2f + Maths.Hash(pile, coin) * .14f, coin * .3f, cos * 1.2f);
                m.Lathe(
                    at,
                    20,
                    (0, 0),
                    (radius * .9f, 0),
                    (radius, radius * .13f),
                    (radius * .9f, radius * .26f),
                    (radius * .7f, radius * .22f),
                    (0, radius * .22f)
                );
            }
        }
    }

    private static void Ingots(MeshBuilder m, Vector3 foot, int rows, float scale)
    {
        m.Paint(Bullion, .97f);
        for (int row = 0; row < rows; row++)
        {
            for (int i = 0; i < rows - row; i++)
            {
                using (m.At(foot + scale * new Vector3((i - (rows - row - 1) / 2f) * .46f, row * .21f + .1f, 0), scale: scale))
                    m.Extrude([new(-.22f, -.10f), new(.22f, -.10f), new(.165f, .10f), new(-.165f, .10f)], .66f, .022f);
            }
        }
    }

    private static void Wheels(MeshBuilder m, float x, float y, float z, float radius)
    {
        m.Paint(Iron, .4f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * x, y, -z), new(side * x, y, z)], radius, 18);
    }

    private static void Purse(MeshBuilder m)
    {
        m.Paint("#8E5BE8", .2f)
            .Lathe(
                new(-.08f, -.45f, -.05f),
                28,
                (0, 0),
                (.26f, .02f),
                (.38f, .16f),
                (.38f, .34f),
                (.26f, .54f),
                (.15f, .62f),
                (.27f, .78f),
                (0, .72f)
            );
        m.Paint(Brass, .9f).Tube(Ring(.17f, 20, (x, z) => new Vector3(x - .08f, .17f, z - .05f)), .03f, 8, caps: false);
        m.Paint(Bullion, .97f).Ball(new(-.08f, .32f, -.05f), new Vector3(.2f, .09f, .2f), 12);
        Coins(m, new(.3f, -.45f, .3f), 3, .11f);
    }

    private static void Trolley(MeshBuilder m)
    {
        m.Paint(Red, .5f).Box(new(0, -.27f, 0), new(.98f, .08f, .56f), .02f);
        m.Paint(Steel, .9f)
            .Tube([new(-.47f, -.25f, .22f), new(-.55f, .4f, .22f), new(-.55f, .4f, -.22f), new(-.47f, -.25f, -.22f)], .026f, 8);
        Wheels(m, .32f, -.4f, .3f, .1f);
        Ingots(m, new(.03f, -.23f, 0), 4, .48f);
    }

    private static void Bathtub(MeshBuilder m)
    {
        using (m.With(Matrix4x4.CreateScale(1.5f, 1, .9f)))
        {
            m.Paint("#F2F5FF", .7f)
                .Lathe(new(0, -.36f, 0), 32, (0, 0), (.24f, .02f), (.33f, .14f), (.36f, .34f), (.4f, .37f), (.36f, .4f), (.32f, .34f));
            m.Paint(Bullion, .97f).Ball(new(0, 0, 0), new Vector3(.33f, .12f, .33f), 16);
        }
        foreach (int side in (int[])[-1, 1])
            m.Paint(Brass, .95f).Ball(new(side * .33f, -.38f, .17f), .07f, 10);
        m.Tube([new(-.55f, 0, 0), new(-.55f, .36f, 0), new(-.42f, .4f, 0), new(-.38f, .3f, 0)], .03f, 8);
        Ingots(m, new(.1f, .06f, 0), 3, .42f);
    }

    private static void Reserve(MeshBuilder m)
    {
        m.Paint("#B9C5EE", .4f).Box(new(0, -.46f, 0), new(1.16f, .08f, .7f), .02f);
        m.Box(new(0, .22f, 0), new(1.08f, .08f, .62f), .02f);
        using (m.At(new(0, .26f, 0)))
            m.Extrude([new(-.56f, 0), new(.56f, 0), new(0, .24f)], .64f, .02f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * .47f, -.44f, .24f), new(side * .47f, .2f, .24f)], .055f, 14);
        Ingots(m, new(0, -.42f, -.02f), 5, .46f);
    }

    private static void Envelope(MeshBuilder m)
    {
        for (int note = 0; note < 3; note++)
        {
            using (m.At(new(note * .06f - .06f, .14f, -.03f - note * .015f), roll: note * 11 - 9))
                m.Paint(note == 1 ? "#CFF5DD" : "#6FD69A", .1f).Box(Vector3.Zero, new(.68f, .4f, .012f), .004f);
        }
        m.Put(Letter, new(0, -.12f, 0), 1.3f, 0);
    }

    private static void Roll(MeshBuilder m)
    {
        foreach ((float x, float z, float height) in ((float, float, float)[])[(-.2f, -.1f, .8f), (.24f, .14f, .56f)])
        {
            m.Paint("#6FD69A", .1f).Lathe(new(x, -.42f, z), 24, (0, 0), (.23f, 0), (.23f, height), (.16f, height));
            m.Paint("#CFF5DD", .1f)
                .Lathe(new(x, -.42f, z), 24, (.16f, height), (.15f, height + .03f), (.07f, height + .03f), (0, height - .05f));
            m.Paint(Red, .3f).Tube(Ring(.23f, 24, (a, b) => new Vector3(x + a, height / 2 - .42f, z + b)), .025f, 8, caps: false);
        }
    }

    private static void Briefcase(MeshBuilder m)
    {
        m.Put(Case, new(-.05f, .04f, -.16f), 1, 0);
        m.Put(Cash, new(.16f, -.14f, .24f), .62f, -10);
    }

    private static void Mattress(MeshBuilder m)
    {
        m.Paint(Cream, .1f).Box(new(0, -.3f, 0), new(1.14f, .26f, .7f), .1f);
        for (int stripe = -2; stripe <= 2; stripe++)
            m.Paint("#6F96FF", .1f).Box(new(stripe * .19f, -.3f, 0), new(.07f, .27f, .71f), .03f);
        m.Put(Cash, new(-.2f, .12f, 0), .7f, 8);
        m.Put(Cash, new(.28f, .04f, .08f), .5f, -25);
    }

    private static void Piano(MeshBuilder m)
    {
        m.Paint("#7A3B5E", .8f).Box(new(0, -.14f, -.1f), new(1.04f, .7f, .32f), .03f);
        m.Box(new(0, -.2f, .14f), new(1.04f, .09f, .26f), .02f);
        foreach (int side in (int[])[-1, 1])
            m.Tube([new(side * .46f, -.49f, .22f), new(side * .46f, -.2f, .22f)], .04f, 10);
        m.Paint(Cream, .5f).Box(new(0, -.14f, .16f), new(.92f, .05f, .2f), .01f);
        for (int key = -5; key <= 5; key++)
            m.Paint(Iron, .5f).Box(new(key * .08f, -.105f, .13f), new(.036f, .03f, .11f), .004f);
        m.Put(Cash, new(-.2f, .45f, -.1f), .58f, 0);
        m.Put(Cash, new(.28f, .39f, -.08f), .44f, 20);
    }

    private static void CashVan(MeshBuilder m)
    {
        m.Paint("#3F5FD6", .7f).Box(new(-.14f, -.12f, 0), new(.82f, .52f, .54f), .06f);
        m.Box(new(.38f, -.19f, 0), new(.38f, .38f, .52f), .08f);
        m.Paint("#BFE4FF", .95f).Box(new(.42f, -.1f, 0), new(.24f, .14f, .535f), .03f);
        m.Paint(Bullion, .8f).Box(new(-.14f, -.16f, 0), new(.83f, .07f, .55f), .01f);
        Wheels(m, .34f, -.39f, .29f, .12f);
        m.Put(Cash, new(-.14f, .44f, 0), .72f, 0);
    }
}
