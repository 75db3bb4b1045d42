/*
 * Shows a small flock that pecks on its perches until something startles it, and then flies one
 * loop back to them. Settle builds the birds and hooks the flock to a stir that fires when a thief
 * is near. PlayEffect only notes the time; OnStep works out each pose from the clock and that
 * time, so no state of flight is kept for a single bird.
 */
using static Content.Levels.Joinery;

namespace Content.Levels;

/// <summary>Birds that peck at the ground. A passing thief sends them round the sky, which tells the sniper where to look.</summary>
internal sealed class Flock : Qwx.BaseTriggeredEffect
{
    private const int Count = 6;
    private const float FlightSeconds = 9;
    private const float Spread = 1.3f;

    private readonly List<(SceneObject Body, SceneObject Wings, Vector3 Perch)> birds = [];
    /// <summary>
    /// Infinitely long ago, so that the share of flight starts out beyond 1 and the birds sit when
    /// the level opens.
    /// </summary>
    private float startledAt = float.NegativeInfinity;

    public static SceneObject Settle(LevelPlan plan, Vector3 place, string feathers)
    {
        SceneObject home = plan.Root.AddChild("Flock", place);
        var flock = new Flock();
        Mesh body = MeshBuilder.Mesh("bird", m => Body(m, feathers));
        Mesh wings = MeshBuilder.Mesh("wings", m => Wings(m, feathers));
        for (int i = 0; i < Count; i++)
        {
            SceneObject bird = home.AddChild("Bird");
            SceneObject pair = bird.AddChild("Wings", Up(0.15f));
            bird.Add(new MeshRenderer { Mesh = body, CastsShadow = false });
            pair.Add(new MeshRenderer { Mesh = wings, CastsShadow = false });
            // Turning by 137.5 degrees while the distance grows with the square root spreads the
            // perches evenly over a disc, from 0.38 off the middle for the first bird to 1.24 for
            // the last.
            flock.birds.Add((bird, pair, Heading(i * 137.5f) * Spread * MathF.Sqrt((i + 0.5f) / Count)));
        }
        // The pause is as long as the flight, so that a thief who stays does not restart it
        // midway.
        home.AddStir(radius: 3, FlightSeconds, "pigeons", flock);
        return home;
    }

    public override void PlayEffect() => startledAt = Clock.LevelTime;

    protected override void OnStep()
    {
        for (int i = 0; i < birds.Count; i++)
        {
            (SceneObject body, SceneObject wings, Vector3 perch) = birds[i];
            // Each bird leaves 0.06 seconds after the one before. A loop takes 8 seconds, so the
            // last lands at 8.3, within the 9 of the pause.
            float share = (Clock.LevelTime - startledAt - i * 0.06f) / (FlightSeconds - 1);
            wings.Active = share is > 0 and < 1;
            if (wings.Active)
            {
                // A bird looks towards where it will be a hundredth of the loop later, flattened
                // so that it does not tip while climbing.
                body.SetLocalPose(perch + Flight(i, share), Rotations.Look((Flight(i, share + 0.01f) - Flight(i, share)).Flat));
                wings.LocalScale = new(1, MathF.Sin(Clock.LevelTime * 26 + i), 1);
            }
            else
            {
                // Only the part of the wave above two thirds counts, so a bird stands upright most
                // of the time: 0.8 gives 0.4 and a tilt of 18 degrees, 1 gives the full 45.
                float peck = MathF.Max(0, MathF.Sin(Clock.LevelTime * (2 + i * 0.3f) + i) * 3 - 2);
                body.SetLocalPose(perch, Rotations.Euler(peck * 45, i * 83 + MathF.Sin(Clock.LevelTime * 0.4f + i) * 50, 0));
            }
        }
    }

    /// <summary>A loop that begins and ends on the perch.</summary>
    private static Vector3 Flight(int bird, float share)
    {
        float first = bird * 14;
        float radius = 3.5f + bird * 0.4f;
        // Taking away the first heading makes the circle pass through the perch at shares 0 and 1;
        // halfway round, bird 0 is 7 away and 6 up. The root makes the climb steep at first. Abs
        // is needed because the look ahead can pass 1, where the sine is negative and its root is
        // not a number.
        return (Heading(first + share * 360) - Heading(first)) * radius + Up(MathF.Sqrt(MathF.Abs(float.SinPi(share))) * (6 + bird * 0.4f));
    }

    private static void Body(MeshBuilder m, string feathers)
    {
        m.Coat(feathers, 0.2f).Ball(Up(0.11f), new Vector3(0.085f, 0.09f, 0.15f), 8);
        m.Ball(new(0, 0.23f, 0.1f), 0.055f, 6);
        m.Coat(Colour.Hex(feathers).Shaded(0.6f)).Box(new(0, 0.13f, -0.19f), new(0.09f, 0.02f, 0.16f), 0);
        m.Coat(Palette.Brass).Disc(new(0, 0.225f, 0.14f), 4, (0.02f, 0), (0, 0.06f));
    }

    private static void Wings(MeshBuilder m, string feathers)
    {
        // Each wing is a flat sheet with one face up and one down, as flapping shows both.
        m.Paint(feathers, emission: 0.1f);
        foreach ((int side, int face) in Corners)
            m.Face(Up(face), new(0, 0, 0.09f), new(side * 0.22f, 0.16f, 0.08f), new(side * 0.42f, 0.24f, -0.1f), new(0, 0, -0.09f));
    }
}
