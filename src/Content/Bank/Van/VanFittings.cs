/*
 * Dresses the shared VanShell as the crew's van or the police's, and draws the loose things that
 * go with it: floor junk, the loot bag and a wheel. The methods only issue shapes to the
 * MeshBuilder they are handed; VanPlace passes the public ones as build delegates and runs them
 * mirrored in depth. A Coat or Shine holds for the shapes after it until the next one, so the
 * order of calls decides the colours. Positions lean on the shell's numbers, such as its floor at
 * 0.55 and its roof near 2.7.
 */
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
        // As t goes from 0 to 1, the absolute sine gives four sags of 0.08, with the cable back at
        // 2.55 at each quarter.
        List<Vector3> cable = Trace(25, t => new Vector3(-2.5f + 3.85f * t, 2.55f - 0.08f * MathF.Abs(float.SinPi(t * 4)), 0.8f));
        m.Coat("#171A33").Tube(cable, 0.006f, 4);
        foreach ((int i, Vector3 at) in cable.Index())
            m.Shine(bulbs[i % bulbs.Length], 0.35f).Ball(at - Up(0.03f), new Vector3(0.026f, 0.034f, 0.026f), 8);
        CeilingLights(m, "#FFE2A8");

        Props.Crate(m, new(-2.15f, 2.75f, 0.3f), 12, 0.4f);
        m.Coat("#C9A878").Ball(new(-0.8f, 2.86f, 0.35f), new Vector3(0.75f, 0.15f, 0.4f), 14);
        m.Coat("#8E3F55", 0.3f).Box(new(0.55f, 2.9f, 0.45f), new(0.7f, 0.28f, 0.45f), 0.07f);
        // The straps are 0.02 larger than the case in height and depth, so they stand 0.01 proud
        // and share no face with it.
        foreach (float x in (float[])[0.36f, 0.74f])
            m.Coat("#E0A84A", 0.8f).Box(new(x, 2.9f, 0.45f), new(0.05f, 0.3f, 0.47f), 0.015f);
    }

    public static void Police(MeshBuilder m)
    {
        VanShell.Police.Build(m);
        CeilingLights(m, "#DDF0FF");
        m.Coat("#AEB9D6", 0.8f);
        foreach (float seat in VanShell.Seats)
        {
            foreach (float x in Row(4, seat - 0.2f, seat + 0.2f))
                m.Rod(new(x, 1.87f, -0.86f), new(x, 2.33f, -0.86f), 0.014f);
        }
        foreach (float z in Row(9, -0.85f, 0.88f))
            m.Rod(new(0.98f, 0.55f, z), new(0.98f, 2.62f, z), 0.018f);
        // The spacing is 5.3 / 21, about 0.252, which is also the pane's width, so neighbours
        // meet. At z 1.025 they lie just in front of the shell's stripe, whose face is at 1.02,
        // and hide it.
        foreach ((int i, float x) in Row(22, -2.55f, 2.75f).Index())
            m.Coat(i % 2 == 0 ? "#F2F5FF" : "#3F7BFF", 0.6f).Pane(new(x, 0.41f, 1.025f), 0.252f, 0.12f);
        m.Coat("#23283C", 0.5f).Box(new(0.8f, 2.8f, 0.55f), new(1, 0.08f, 0.4f), 0.02f);
        // VanPlace.AddPolice repeats the x of both beacons, 0.56 and 1.04, for their lights, so
        // move them together.
        m.Shine("#FF4A55", 0.4f).Box(new(0.56f, 2.92f, 0.55f), new(0.42f, 0.18f, 0.32f), 0.06f);
        m.Shine("#4A86FF", 0.4f).Box(new(1.04f, 2.92f, 0.55f), new(0.42f, 0.18f, 0.32f), 0.06f);
    }

    /// <summary>What lies about on the floor and jumps at every stone.</summary>
    public static void Junk(MeshBuilder m)
    {
        m.Coat("#6F8FD8", 0.6f).Box(new(0.72f, 0.74f, 0.62f), new(0.5f, 0.36f, 0.16f), 0.035f);
        m.Coat("#171A33", 0.4f)
            .Tube(Trace(7, t => new Vector3(0.72f - 0.09f * float.CosPi(t), 0.92f + 0.07f * float.SinPi(t), 0.62f)), 0.014f, 5);
        foreach (float x in (float[])[0.56f, 0.88f])
            m.Coat("#E0A84A", 0.9f).Box(new(x, 0.74f, 0.62f), new(0.04f, 0.37f, 0.175f), 0.01f);
        m.Coat("#D9433F", 0.6f)
            .Tube([new(-0.95f, 0.58f, 0.78f), new(-0.4f, 0.58f, 0.66f), new(-0.31f, 0.62f, 0.66f), new(-0.33f, 0.68f, 0.7f)], 0.018f, 6);
        m.Coat("#FFC845", 0.8f).Lathe(new(-0.05f, 0.55f, 0.8f), 10, (0.05f, 0), (0.05f, 0.15f), (0, 0.15f));
        foreach (int coin in Enumerable.Range(0, 5))
            m.Lathe(new(-1.3f + coin * 0.37f, 0.55f, 0.45f + 0.4f * Maths.Hash(coin, 2)), 10, (0.05f, 0), (0.05f, 0.018f), (0, 0.018f));
    }

    /// <summary>
    /// Stands on its own origin instead of in the shell's space, because VanMotion.Bag moves, rolls
    /// and squashes it as a separate object.
    /// </summary>
    public static void Loot(MeshBuilder m)
    {
        m.Coat("#C9A878")
            .Lathe(
                default,
                14,
                (0, 0),
                (0.17f, 0.01f),
                (0.25f, 0.13f),
                (0.23f, 0.28f),
                (0.1f, 0.43f),
                (0.06f, 0.47f),
                (0.12f, 0.56f),
                (0, 0.53f)
            );
        m.Coat("#6B4433").Lathe(Up(0.44f), 10, (0.07f, 0), (0.09f, 0.02f), (0.07f, 0.045f));
        m.Coat("#C4533A").TurnedBox(new(0.05f, 0.19f, 0.235f), new(0.13f, 0.12f, 0.03f), 0.008f, yaw: 12, roll: 14);
    }

    /// <summary>About its hub, with nuts by which it is seen to turn.</summary>
    public static void Wheel(MeshBuilder m)
    {
        Vehicles.Wheel(m, default, 0.42f, 0.26f, 1);
        // Five nuts stand 72 degrees apart; the wheels' looped turn in VanPlace.AddRoad relies on
        // that step.
        foreach (float turn in Around(5))
            m.Coat("#39426B", 0.5f).Ball(new Vector3(OnCircle(turn, 0.17f), 0.1f), 0.035f, 8);
    }

    private static void CeilingLights(MeshBuilder m, string colour)
    {
        foreach (float x in (float[])[-1.6f, 0.04f])
            m.Shine(colour, 0.4f).Box(new(x, 2.56f, 0), new(0.5f, 0.05f, 0.16f), 0.015f);
    }
}
