/*
 * Models gadgets and ammunition as meshes, one method per thing, out of turned profiles, tubes,
 * boxes, balls and extruded outlines. A method draws into the MeshBuilder it is given and leaves
 * nothing else behind. Order matters: Paint sets the look of the shapes that follow until the next
 * Paint, and a using block around At places, turns or scales what is drawn inside it. Lathe
 * profiles are pairs of radius and height, measured from the origin passed first. Cartridge is the
 * shared lower half of the rounds.
 */
using Content.Gadgets;
using Content.Levels;
using static Content.Gadgets.Paints;

namespace Content.Screens;

internal static partial class Things
{
    public static void Smoke(MeshBuilder m)
    {
        // The profile starts and ends at radius 0, which closes the canister at both ends. Its top
        // lies at -0.46 + 0.68 = 0.22.
        m.Paint("#46549C", 0.65f)
            .Lathe(
                new(0, -0.46f, 0),
                36,
                (0, 0),
                (0.20f, 0),
                (0.235f, 0.03f),
                (0.235f, 0.50f),
                (0.20f, 0.56f),
                (0.10f, 0.60f),
                (0.10f, 0.68f),
                (0, 0.68f)
            );
        // The band's edges are at 0.236, just outside the body's 0.235, so the two surfaces do not
        // flicker through each other.
        m.Paint("#3CE6B4", 0.5f).Lathe(new(0, -0.46f, 0), 36, (0.236f, 0.16f), (0.246f, 0.175f), (0.246f, 0.34f), (0.236f, 0.355f));
        m.Paint(Steel, 0.9f)
            .Tube([new(0, 0.235f, 0), new(0.16f, 0.235f, 0.02f), new(0.27f, 0.13f, 0.03f), new(0.285f, -0.14f, 0.03f)], 0.026f, 8);
        // The ring closes on itself, so the tube needs no caps.
        m.Tube(Ring(0.085f, 20, (a, b) => new Vector3(-0.19f + a, 0.17f + b, 0.04f)), 0.017f, 8, caps: false);
        m.Paint("#CDD6F6", 0.02f).Ball(new(-0.03f, 0.40f, 0), new Vector3(0.17f, 0.15f, 0.15f), 18);
        m.Ball(new(0.15f, 0.50f, -0.02f), new Vector3(0.15f, 0.13f, 0.13f), 18);
        m.Ball(new(-0.17f, 0.53f, 0.02f), new Vector3(0.13f, 0.12f, 0.12f), 18);
        m.Ball(new(0.0f, 0.62f, 0), new Vector3(0.14f, 0.12f, 0.12f), 18);
    }

    public static void Decoy(MeshBuilder m)
    {
        m.Paint(Plank, 0.2f).Box(new(0, -0.34f, -0.02f), new(0.08f, 0.34f, 0.06f), 0.015f);
        m.Box(new(0, -0.50f, 0), new(0.42f, 0.07f, 0.28f), 0.02f);
        m.Box(new(0, -0.05f, -0.04f), new(0.66f, 0.07f, 0.05f), 0.015f);
        m.Paint("#E8772E", 0.15f)
            .Extrude(
                [new(-0.22f, -0.33f), new(0.22f, -0.33f), new(0.25f, -0.05f), new(0.13f, 0.05f), new(-0.13f, 0.05f), new(-0.25f, -0.05f)],
                0.09f,
                0.025f
            );
        m.Paint("#FFC84A", 0.6f).Box(new(0, -0.22f, 0.05f), new(0.42f, 0.05f, 0.02f), 0.006f);
        m.Paint("#F7A03C", 0.12f).Ball(new(0, 0.24f, 0), new Vector3(0.23f, 0.225f, 0.21f), 28);
        foreach (int side in (int[])[-1, 1])
        {
            // The side's sign mirrors both place and roll, so the ears lean away from each other.
            using (m.At(new(side * 0.13f, 0.38f, 0), roll: -side * 18))
            {
                m.Lathe(Vector3.Zero, 18, (0.09f, 0), (0.05f, 0.14f), (0.012f, 0.22f), (0, 0.225f));
            }
        }
        m.Paint(Cream, 0.5f).Ball(new(0, 0.22f, 0.07f), new Vector3(0.165f, 0.16f, 0.17f), 24);
        m.Paint("#14122B", 0.9f);
        foreach (int side in (int[])[-1, 1])
        {
            // The pitch of 90 turns the upright profile to face forward. At this spot the cream
            // ball's surface is at about 0.225, so a base at 0.222 is sunk just far enough to
            // leave no gap.
            using (m.At(new(side * 0.062f, 0.245f, 0.222f), pitch: 90))
            {
                m.Lathe(Vector3.Zero, 16, (0.040f, 0), (0.040f, 0.012f), (0.03f, 0.02f), (0, 0.02f));
            }
        }
        m.Ball(new(0, 0.175f, 0.238f), new Vector3(0.024f, 0.018f, 0.02f), 10);
    }

    public static void Jammer(MeshBuilder m)
    {
        m.Paint("#5264B8", 0.5f).Box(new(0, -0.20f, 0), new(0.74f, 0.48f, 0.34f), 0.06f);
        m.Paint("#222A52", 0.4f).Box(new(-0.12f, -0.20f, 0.165f), new(0.36f, 0.32f, 0.04f), 0.02f);
        m.Paint("#7DF0D2", 0.3f, 1f, 0.12f);
        for (int i = 0; i < 5; i++)
        {
            // The factor (i * 7) % 4 runs 0, 3, 2, 1, 0 and gives uneven bars. The middle rises by
            // half of what the height gains, so the feet stay level: factor 3 gives a middle of
            // -0.18 and a height of 0.24, factor 0 gives -0.27 and 0.06, and both stand on -0.30.
            m.Box(
                new(-0.24f + i * 0.06f, -0.27f + 0.03f * ((i * 7) % 4), 0.192f),
                new(0.035f, 0.06f + 0.06f * ((i * 7) % 4), 0.01f),
                0.004f
            );
        }

        m.Paint(Brass, 0.95f);
        foreach (float y in (float[])[-0.10f, -0.30f])
        {
            // The knobs start at 0.17, the front face of a box 0.34 deep, and the pitch points
            // them out of it.
            using (m.At(new(0.22f, y, 0.17f), pitch: 90))
            {
                m.Lathe(Vector3.Zero, 20, (0.066f, 0), (0.066f, 0.03f), (0.05f, 0.045f), (0, 0.045f));
            }
        }
        m.Paint(Steel, 0.9f).Tube([new(-0.26f, 0.02f, 0), new(-0.38f, 0.46f, 0)], 0.018f, 8);
        m.Tube([new(-0.08f, 0.02f, 0), new(-0.04f, 0.54f, 0)], 0.018f, 8);
        m.Paint("#FF5363", 0.5f, 0.3f, 0.05f).Ball(new(-0.38f, 0.48f, 0), 0.05f, 14);
        m.Ball(new(-0.04f, 0.56f, 0), 0.05f, 14);
        m.Paint(Cream, 0.5f);
        // The rod and ball at the end of this block share the dish's pose, so they tilt along with
        // it.
        using (m.At(new(0.22f, 0.16f, 0), yaw: 11, pitch: 43))
        {
            // The profile runs out along the back of the dish and returns along its hollow, which
            // gives the bowl a thickness.
            m.Lathe(
                Vector3.Zero,
                28,
                (0, 0),
                (0.10f, 0.015f),
                (0.18f, 0.06f),
                (0.215f, 0.12f),
                (0.20f, 0.12f),
                (0.165f, 0.075f),
                (0.09f, 0.035f),
                (0, 0.022f)
            );
            m.Paint(Brass, 0.9f).Tube([new(0, 0.02f, 0), new(0, 0.17f, 0)], 0.014f, 8);
            m.Ball(new(0, 0.18f, 0), 0.03f, 10);
        }
    }

    public static void Rocket(MeshBuilder m)
    {
        // The whole rocket is built upright and leaned by this one pose, so the numbers inside can
        // ignore the tilt.
        using (m.At(new(-0.03f, -0.02f, 0), roll: -32))
        {
            m.Paint("#E5304B", 0.5f).Lathe(new(0, -0.30f, 0), 30, (0, 0), (0.12f, 0), (0.15f, 0.04f), (0.15f, 0.46f));
            m.Paint(Cream, 0.4f).Lathe(new(0, -0.30f, 0), 30, (0.151f, 0.12f), (0.158f, 0.13f), (0.158f, 0.20f), (0.151f, 0.21f));
            m.Lathe(new(0, -0.30f, 0), 30, (0.151f, 0.30f), (0.158f, 0.31f), (0.158f, 0.38f), (0.151f, 0.39f));
            // The nose starts at 0.16, where the body ends (-0.30 + 0.46), and its radius of 0.17
            // overlaps the body's 0.15.
            m.Paint("#FFC84A", 0.6f).Lathe(new(0, 0.16f, 0), 30, (0.17f, 0), (0.175f, 0.02f), (0.12f, 0.16f), (0.05f, 0.27f), (0, 0.32f));
            m.Paint("#3F5FD6", 0.5f);
            for (int i = 0; i < 4; i++)
            {
                // Quarter turns spread the four fins evenly, and the extra half radian turns the
                // set as a whole. The fins begin at 0.12, inside the body's radius of 0.15, so
                // they have no gap at the root.
                using (m.At(new(0, -0.30f, 0), yaw: Degrees(i * MathF.PI / 2 + 0.5f)))
                {
                    m.Extrude([new(0.12f, 0.22f), new(0.30f, -0.02f), new(0.30f, -0.14f), new(0.12f, -0.03f)], 0.035f, 0.01f);
                }
            }
            // The heights are negative, so the flame hangs from the body's foot at -0.30 down to
            // -0.60.
            m.Paint("#FFB030", 0.1f, 1f, 0.35f).Lathe(new(0, -0.30f, 0), 18, (0, -0.30f), (0.05f, -0.18f), (0.09f, -0.06f), (0.08f, 0));
        }
    }

    public static void Antidote(MeshBuilder m)
    {
        m.Paint("#2FD18A", 0.98f, 0.10f, 0.04f)
            .Lathe(
                new(0, -0.46f, 0),
                36,
                (0, 0),
                (0.27f, 0),
                (0.32f, 0.04f),
                (0.32f, 0.18f),
                (0.25f, 0.36f),
                (0.12f, 0.50f),
                (0.10f, 0.56f)
            );
        // The neck starts at radius 0.10 and height 0.56, the very point where the flask's profile
        // ends, so a change to one has to be made to the other.
        m.Paint("#D9FFE9", 0.98f)
            .Lathe(new(0, -0.46f, 0), 28, (0.10f, 0.56f), (0.10f, 0.74f), (0.135f, 0.75f), (0.135f, 0.80f), (0.08f, 0.80f));
        // The stopper begins at 0.78, a little below the neck's rim at 0.80, so it looks pushed
        // in.
        m.Paint("#C08A5A", 0.05f).Lathe(new(0, -0.46f, 0), 20, (0.08f, 0.78f), (0.09f, 0.92f), (0.07f, 0.94f), (0, 0.94f));
        m.Paint(Brass, 0.9f).Lathe(new(0, -0.46f, 0), 28, (0.11f, 0.56f), (0.13f, 0.57f), (0.13f, 0.62f), (0.11f, 0.63f));
        using (m.At(new(0, -0.30f, 0.315f), pitch: -3))
        {
            m.Paint(Cream, 0.3f).Extrude(Outline.RoundedRectangle(0.32f, 0.26f, 0.06f), 0.03f, 0.01f);
            // Both bars of the cross sit 0.018 in front of the label's middle, so that they stand
            // out from it.
            m.Paint("#E5304B", 0.4f).Box(new(0, 0, 0.018f), new(0.055f, 0.18f, 0.02f), 0.008f);
            m.Box(new(0, 0, 0.018f), new(0.18f, 0.055f, 0.02f), 0.008f);
        }
    }

    public static void Can(MeshBuilder m)
    {
        m.Paint("#FFC62E", 0.7f).Lathe(new(0, -0.46f, 0), 40, (0, 0), (0.19f, 0), (0.26f, 0.07f), (0.26f, 0.78f), (0.19f, 0.87f));
        // The lid begins at 0.86, just under the body's top at 0.87, and so covers the open end of
        // the body's profile.
        m.Paint(Steel, 0.95f).Lathe(new(0, -0.46f, 0), 40, (0.19f, 0.86f), (0.205f, 0.89f), (0.19f, 0.91f), (0.17f, 0.88f), (0, 0.88f));
        m.Paint("#F2553D", 0.6f).Lathe(new(0, -0.46f, 0), 40, (0.261f, 0.10f), (0.267f, 0.11f), (0.267f, 0.20f), (0.261f, 0.21f));
        m.Lathe(new(0, -0.46f, 0), 40, (0.261f, 0.66f), (0.267f, 0.67f), (0.267f, 0.74f), (0.261f, 0.75f));
        m.Paint("#2B1B4E", 0.6f);
        // The scale lets the bolt be drawn in large numbers: its outline is 1.7 tall and comes out
        // at 0.51. The depth of 0.16 shrinks as well, to 0.048.
        using (m.At(new(0, -0.03f, 0.25f), scale: 0.30f))
        {
            m.Extrude(
                [new(0.20f, 0.85f), new(-0.55f, -0.12f), new(-0.06f, -0.12f), new(-0.20f, -0.85f), new(0.55f, 0.18f), new(0.08f, 0.18f)],
                0.16f,
                0.04f
            );
        }
        m.Paint(Steel, 0.9f);
        using (m.At(new(0.03f, 0.44f, 0.05f), pitch: -29))
        {
            m.Box(Vector3.Zero, new(0.10f, 0.02f, 0.17f), 0.008f);
        }
    }

    /// <summary>
    /// The shape comes from Traps.MineBody, so a change there shows here too.
    /// </summary>
    public static void Mine(MeshBuilder m) => m.Put(Traps.MineBody, new(0, -0.34f, 0), 1, 0);

    public static void Chute(MeshBuilder m)
    {
        // The canopy is made of ten panels of 36 degrees in two colours. The count has to be even,
        // or the last panel would match the first beside it.
        for (int i = 0; i < 10; i++)
        {
            m.Paint(i % 2 == 0 ? "#F6EFE0" : "#F0663C", 0.15f);
            (float, float)[] dome = [(0.46f, 0), (0.455f, 0.10f), (0.38f, 0.24f), (0.24f, 0.335f), (0.10f, 0.375f), (0, 0.38f)];
            float a = MathF.Tau * i / 10;
            float b = MathF.Tau * (i + 1) / 10;
            m.LatheArc(new(0, 0.16f, 0), 4, Degrees(a), Degrees(b), dome);
            // The same profile in reverse, 0.005 lower, makes the lining, whose faces look inward
            // so that the canopy can be seen from below.
            m.LatheArc(new(0, 0.155f, 0), 4, Degrees(a), Degrees(b), [.. dome.Reverse()]);
            // A cord runs from the canopy's edge, at radius 0.455 on the seam where its panel
            // begins, in to radius 0.09 at height -0.22.
            m.Paint("#C9B48C", 0.1f)
                .Tube(
                    [new(MathF.Cos(a) * 0.455f, 0.165f, MathF.Sin(a) * 0.455f), new(MathF.Cos(a) * 0.09f, -0.22f, MathF.Sin(a) * 0.09f)],
                    0.009f,
                    5
                );
        }
        // The cords end 0.36 above the crate's position, so moving the crate means moving their
        // lower ends as well.
        Props.Crate(m, new Vector3(0, -0.58f, 0), 26, 0.36f);
    }

    public static void Thermal(MeshBuilder m)
    {
        using (m.At(Vector3.Zero, yaw: -29, roll: 9))
        {
            m.Paint("#333C63", 0.8f);
            // There is one radius per point of the tube below. The lookup rounds t * 5 to an
            // index, so t = 0.4 gives radii[2] = 0.10; another point needs another radius and a
            // new factor.
            float[] radii = [0.15f, 0.15f, 0.10f, 0.10f, 0.18f, 0.19f];
            m.Tube(
                [new(-0.50f, 0, 0), new(-0.34f, 0, 0), new(-0.28f, 0, 0), new(0.12f, 0, 0), new(0.22f, 0, 0), new(0.48f, 0, 0)],
                t => radii[(int)MathF.Round(t * 5)],
                28
            );
            m.Paint(Brass, 0.95f).Tube([new(0.44f, 0, 0), new(0.50f, 0, 0)], 0.202f, 28);
            m.Tube([new(-0.52f, 0, 0), new(-0.47f, 0, 0)], 0.16f, 28);
            // The lens is flattened along the barrel, and its radius of 0.165 fits inside the
            // brass ring of 0.202.
            m.Paint("#FF5A24", 0.95f, 0.10f).Ball(new(0.505f, 0, 0), new Vector3(0.03f, 0.165f, 0.165f), 20);
            m.Paint("#4A5690", 0.6f).Lathe(new(-0.08f, 0.09f, 0), 20, (0.07f, 0), (0.07f, 0.10f), (0.05f, 0.12f), (0, 0.12f));
            // The pitch of 90 lays this knob towards the side, while the one before it stands on
            // top.
            using (m.At(new(-0.08f, 0, 0.09f), pitch: 90))
            {
                m.Lathe(Vector3.Zero, 20, (0.065f, 0), (0.065f, 0.09f), (0.045f, 0.11f), (0, 0.11f));
            }
            m.Paint(Iron, 0.6f).Box(new(-0.08f, -0.17f, 0), new(0.34f, 0.10f, 0.12f), 0.03f);
            m.Box(new(-0.08f, -0.25f, 0), new(0.42f, 0.07f, 0.17f), 0.02f);
        }
    }

    public static void Trap(MeshBuilder m)
    {
        m.Paint("#39437A", 0.6f).Lathe(new(0, -0.32f, 0), 36, (0.20f, 0), (0.44f, 0), (0.46f, 0.03f), (0.44f, 0.07f), (0.20f, 0.07f));
        m.Paint(Steel, 0.95f);
        foreach (int side in (int[])[-1, 1])
        {
            // The two jaws are the same half ring, leaned 32 degrees to opposite sides.
            using (m.At(new(0, -0.26f, 0), pitch: side * 32))
            {
                // The first 17 points of a ring of 32 steps span 16 steps, which is half a circle.
                m.Tube(Ring(0.43f, 32, (x, y) => new Vector3(x, y, 0))[..17], 0.032f, 10);
                // Teeth stand at steps of 22.5 degrees. Steps 0 and 8 are left out, since the two
                // jaws come together there.
                for (int i = 1; i < 8; i++)
                {
                    float a = MathF.PI * i / 8;
                    // A quarter turn more than the tooth's own angle points it at the middle of
                    // the ring: at the top, 90 degrees gives a roll of 180, so the tooth hangs
                    // down.
                    using (m.At(new(MathF.Cos(a) * 0.42f, MathF.Sin(a) * 0.42f, 0), roll: Degrees(a + MathF.PI / 2)))
                    {
                        m.Lathe(Vector3.Zero, 8, (0.045f, 0), (0, 0.14f));
                    }
                }
            }
        }
        m.Paint("#E5304B", 0.6f).Lathe(new(0, -0.25f, 0), 24, (0.15f, 0), (0.15f, 0.03f), (0.12f, 0.045f), (0, 0.045f));
    }

    public static void IceRound(MeshBuilder m)
    {
        using (m.At(Vector3.Zero, roll: -24))
        {
            Cartridge(m, "#1E4FA8");
            // Seven sides instead of the 32 used for the plain round make the tip look like a
            // crystal.
            m.Paint("#6FCBF5", 0.9f, 0.10f)
                .Lathe(new(0, 0.05f, 0), 7, (0.155f, 0), (0.19f, 0.12f), (0.12f, 0.36f), (0.04f, 0.52f), (0, 0.54f));
            // Three small crystals stand around the tip, given as an angle in radians and a
            // height. Pitch and roll follow the sine and cosine of the angle, so they lean outward
            // by 0.6 radians, about 34 degrees.
            foreach ((float a, float h) in ((float, float)[])[(0.4f, 0.20f), (2.5f, 0.26f), (4.6f, 0.18f)])
            {
                using (
                    m.At(
                        new(MathF.Cos(a) * 0.13f, 0.09f, MathF.Sin(a) * 0.13f),
                        pitch: Degrees(MathF.Sin(a) * 0.6f),
                        roll: Degrees(-MathF.Cos(a) * 0.6f)
                    )
                )
                {
                    m.Lathe(Vector3.Zero, 5, (0.05f, 0), (0.06f, 0.06f), (0, h));
                }
            }
        }
    }

    /// <summary>
    /// Draws a round whose tip colour the caller picks. Cartridge is called inside the pose, so
    /// case and tip lean together.
    /// </summary>
    private static void Round(MeshBuilder m, string tip)
    {
        using (m.At(Vector3.Zero, roll: -24))
        {
            Cartridge(m, "#23283C");
            // The tip starts at 0.05, just below the case's mouth at -0.56 + 0.62 = 0.06, which
            // hides the joint.
            m.Paint(tip, 0.7f).Lathe(new(0, 0.05f, 0), 32, (0.158f, 0), (0.156f, 0.14f), (0.13f, 0.30f), (0.07f, 0.43f), (0, 0.47f));
            m.Paint("#FFC84A", 0.6f).Lathe(new(0, 0.05f, 0), 32, (0.158f, 0.10f), (0.166f, 0.11f), (0.160f, 0.18f), (0.150f, 0.19f));
            // The spark sits at 0.52, the very top of the tip (0.05 + 0.47).
            m.Paint("#FFB030", 0.4f, 1f, 0.3f).Ball(new(0, 0.52f, 0), new Vector3(0.035f, 0.05f, 0.035f), 10);
        }
    }

    /// <summary>
    /// Draws the case upright in whatever pose the caller has set. Its mouth is left open at radius
    /// 0.16, so the caller has to cover it with a tip.
    /// </summary>
    private static void Cartridge(MeshBuilder m, string band)
    {
        m.Paint("#E0A84A", 0.95f)
            .Lathe(
                new(0, -0.56f, 0),
                32,
                (0, 0),
                (0.20f, 0),
                (0.21f, 0.02f),
                (0.21f, 0.05f),
                (0.17f, 0.07f),
                (0.17f, 0.10f),
                (0.195f, 0.12f),
                (0.185f, 0.56f),
                (0.16f, 0.62f)
            );
        // The case narrows from 0.195 to 0.185 and is about 0.191 wide where the band starts, so
        // the band's edge at 0.192 just clears it.
        m.Paint(band, 0.6f).Lathe(new(0, -0.56f, 0), 32, (0.192f, 0.28f), (0.202f, 0.29f), (0.202f, 0.37f), (0.192f, 0.38f));
    }
}
