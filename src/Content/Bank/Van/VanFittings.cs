using Content.Levels;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>What makes the shell the crew's van or the police's, in the shell's own space.</summary>
internal static class VanFittings
{
    public static void Getaway(MeshBuilder m)
    {
        VanShell.Getaway.Build(m);
        string[] bulbs = ["#FFB25C", "#FFD694", "#FF8A6A"];
        List<Vector3> cable = Trace(25, t => new Vector3(-2.5f + 3.85f * t, 2.55f - .08f * MathF.Abs(float.SinPi(t * 4)), .8f));
        m.Coat("#171A33").Tube(cable, .006f, 4);
        foreach ((int i, Vector3 at) in cable.Index())
            m.Shine(bulbs[i % bulbs.Length], .35f).Ball(at - Up(.03f), new Vector3(.026f, .034f, .026f), 8);
        CeilingLights(m, "#FFE2A8");

        Props.Crate(m, new(-2.15f, 2.75f, .3f), 12, .4f);
        m.Coat("#C9A878").Ball(new(-.8f, 2.86f, .35f), new Vector3(.75f, .15f, .4f), 14);
        m.Coat("#8E3F55", .3f).Box(new(.55f, 2.9f, .45f), new(.7f, .28f, .45f), .07f);
        foreach (float x in (float[])[.36f, .74f])
            m.Coat("#E0A84A", .8f).Box(new(x, 2.9f, .45f), new(.05f, .3f, .47f), .015f);
    }

    public static void Police(MeshBuilder m)
    {
        VanShell.Police.Build(m);
        CeilingLights(m, "#DDF0FF");
        m.Coat("#AEB9D6", .8f);
        foreach (float seat in VanShell.Seats)
        {
            foreach (float x in Row(4, seat - .2f, seat + .2f))
                m.Rod(new(x, 1.87f, -.86f), new(x, 2.33f, -.86f), .014f);
        }
        foreach (float z in Row(9, -.85f, .88f))
            m.Rod(new(.98f, .55f, z), new(.98f, 2.62f, z), .018f);
        foreach ((int i, float x) in Row(22, -2.55f, 2.75f).Index())
            m.Coat(i % 2 == 0 ? "#F2F5FF" : "#3F7BFF", .6f).Pane(new(x, .41f, 1.025f), .252f, .12f);
        m.Coat("#23283C", .5f).Box(new(.8f, 2.8f, .55f), new(1, .08f, .4f), .02f);
        m.Shine("#FF4A55", .4f).Box(new(.56f, 2.92f, .55f), new(.42f, .18f, .32f), .06f);
        m.Shine("#4A86FF", .4f).Box(new(1.04f, 2.92f, .55f), new(.42f, .18f, .32f), .06f);
    }

    /// <summary>What lies about on the floor and jumps at every stone.</summary>
    public static void Junk(MeshBuilder m)
    {
        m.Coat("#6F8FD8", .6f).Box(new(.72f, .74f, .62f), new(.5f, .36f, .16f), .035f);
        m.Coat("#171A33", .4f).Tube(Trace(7, t => new Vector3(.72f - .09f * float.CosPi(t), .92f + .07f * float.SinPi(t), .62f)), .014f, 5);
        foreach (float x in (float[])[.56f, .88f])
            m.Coat("#E0A84A", .9f).Box(new(x, .74f, .62f), new(.04f, .37f, .175f), .01f);
        m.Coat("#D9433F", .6f)
            .Tube([new(-.95f, .58f, .78f), new(-.4f, .58f, .66f), new(-.31f, .62f, .66f), new(-.33f, .68f, .7f)], .018f, 6);
        m.Coat("#FFC845", .8f).Lathe(new(-.05f, .55f, .8f), 10, (.05f, 0), (.05f, .15f), (0, .15f));
        foreach (int coin in Enumerable.Range(0, 5))
            m.Lathe(new(-1.3f + coin * .37f, .55f, .45f + .4f * Maths.Hash(coin, 2)), 10, (.05f, 0), (.05f, .018f), (0, .018f));
    }

    public static void Loot(MeshBuilder m)
    {
        m.Coat("#C9A878")
            .Lathe(default, 14, (0, 0), (.17f, .01f), (.25f, .13f), (.23f, .28f), (.1f, .43f), (.06f, .47f), (.12f, .56f), (0, .53f));
        m.Coat("#6B4433").Lathe(Up(.44f), 10, (.07f, 0), (.09f, .02f), (.07f, .045f));
        m.Coat("#C4533A").TurnedBox(new(.05f, .19f, .235f), new(.13f, .12f, .03f), .008f, yaw: 12, roll: 14);
    }

    /// <summary>About its hub, with nuts by which it is seen to turn.</summary>
    public static void Wheel(MeshBuilder m)
    {
        Vehicles.Wheel(m, default, .42f, .26f, 1);
        foreach (float turn in Around(5))
            m.Coat("#39426B", .5f).Ball(new Vector3(OnCircle(turn, .17f), .1f), .035f, 8);
    }

    private static void CeilingLights(MeshBuilder m, string colour)
    {
        foreach (float x in (float[])[-1.6f, .04f])
            m.Shine(colour, .4f).Box(new(x, 2.56f, 0), new(.5f, .05f, .16f), .015f);
    }
}
