/*
 * Sends an airship round a loop above the roofs and three cars down one lane. SetGoing hands each
 * to LevelPlan.Animate with a callback that turns a share of the run into a pose, so the callbacks
 * keep no state between calls. Course gives the airship's path and Airship builds its mesh, while
 * Lane describes the space the cars pass through.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>What moves over the roofs and under them.</summary>
internal static class Traffic
{
    private const float Altitude = 17;
    private const float RoundTrip = 42;
    private const float LaneX = -0.6f;

    /// <summary>What the cars sweep.</summary>
    public static Convex Lane(float street) => Convex.Box(new(LaneX, street + 1.3f, 30), new(2, 2.6f, 160));

    public static void SetGoing(LevelPlan plan, float street)
    {
        plan.Animate(
                SetPieces.Make("Airship", Airship),
                RoundTrip,
                (ship, share) =>
                {
                    // The heading is taken from a point 0.01 further along. Course repeats after
                    // share 1, so looking past the end still lands on the loop. The hull's nose is
                    // towards +x, hence the 90 degrees taken off.
                    Vector3 along = Course(share + 0.01f) - Course(share);
                    ship.SetLocalPose(Course(share), Rotations.Yaw(Bearing(along) - 90));
                },
                head: 0.8f
            )
            .Hum("airship");

        foreach ((int i, string paint) in ((string[])["#46557F", Rust, "#6E5A4C"]).Index())
        {
            SceneObject car = SetPieces.Make("Car", m => Vehicles.Van(m, paint), Layers.Vehicle);
            car.LocalRotation = Rotations.Yaw(90);
            // z runs from 110 to -50, which is the span of Lane's box (centre 30, length 160), so
            // change both together. Heads of 0, 0.31 and 0.62 keep the cars apart.
            plan.Animate(car, 21, (piece, share) => piece.LocalPosition = new(LaneX, street, Lerp(110, -50, share)), head: i * 0.31f);
        }
    }

    /// <summary>
    /// An ellipse 50 wide and 22 deep that closes at share 1, bobbing 0.4 up and down four times a
    /// round.
    /// </summary>
    private static Vector3 Course(float share) =>
        new(1 + 25 * float.SinPi(share * 2), Altitude + 0.4f * float.SinPi(share * 8), 1 + 11 * float.CosPi(share * 2));

    private static void Airship(MeshBuilder m)
    {
        m.Paint("#6C749E", 0.35f, emission: 0.03f).Ball(default, new Vector3(4.4f, 1.55f, 1.55f), 30, d => 1 - 0.1f * MathF.Max(0, -d.X));
        foreach (float turn in Around(4, 45))
        {
            using (m.At(new(-3.3f, 0, 0), pitch: turn))
            {
                m.Coat("#8A3450", 0.3f)
                    .Prism(Up(0.6f), [new(-1.1f, -0.4f), new(0.9f, 0.2f), new(-0.2f, 1.15f), new(-1.1f, 1.15f)], 0.12f, 0.04f);
            }
        }

        foreach (float x in Row(3, -1.5f, 1.5f))
        {
            // The bands follow the hull's ellipse, as 19.4 is about 4.4 squared: 1.56 at x = 0 and
            // about 1.47 at x = 1.5. Beyond x = 4.4 the root would be NaN.
            float girth = 1.56f * MathF.Sqrt(1 - x * x / 19.4f);
            using (m.At(new(x, 0, 0), roll: 90))
                m.Coat(Brass, 0.6f).Lathe(default, 28, (girth, -0.06f), (girth + 0.03f, 0), (girth, 0.06f));
        }
        m.Coat(Bark, 0.3f).Box(new(0.3f, -1.75f, 0), new(2, 0.6f, 0.8f), 0.12f);
        m.Shine(LitPane, 0.2f).Box(new(0.3f, -1.72f, 0), new(1.6f, 0.25f, 0.84f), 0.02f);

        var lamp = new Vector3(0.8f, -2.15f, 0);
        m.Lamp(lamp, new(150, 130, 95), 22, cone: 1.962f);
        m.Glow(lamp, 1.8f, Colour.Hex("#FFE9B8"), 0.9f);
        m.Beam(lamp, lamp - Up(14), 0.35f, 4.2f, Colour.Hex("#FFE3AE"), 0.22f);
    }
}
