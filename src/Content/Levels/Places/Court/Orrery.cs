/*
 * Builds the orrery: a paved dial, a central column with a glowing sun, and three planets on arms
 * round it. Build puts the dial and the column into the level's shared mesh at once and hands
 * SetGoing to kit.Later, which supplies a LevelPlan. SetGoing makes the planets a scene object of
 * their own, since they must move apart from that mesh, and ties a script to their animation. Dial
 * and Planets agree only through matching numbers: the planets' orbits lie over the brass rings.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The clockwork of the heavens in the middle of the courtyard. Its planets pass between the nest and the vault.</summary>
internal static class Orrery
{
    public const float DialRadius = 9.6f;
    public const float Period = 14;

    /// <summary>
    /// Ball, rays, lamp and glows follow this height, but the column, the rod and the planets' arms
    /// don't. The ball's underside at 5.9 - 0.95 = 4.95 just meets the copper, which ends at 1.2 +
    /// 3.8 = 5.
    /// </summary>
    private const float SunHeight = 5.9f;

    public static void Build(LevelKit kit)
    {
        Dial(kit.Mesh);
        kit.Mesh.As(PieceRole.Landmark, () => Pillar(kit.Mesh));
        kit.Later(SetGoing);
    }

    /// <summary>A bell tells when the large planet is about to hide the vault.</summary>
    private static void SetGoing(LevelPlan plan)
    {
        SceneObject planets = plan.Animate(SetPieces.Make("Planets", Planets), Period, Clockwork.Spin);
        Scriptable script = planets.AddScript(
            """
            OnPlanet: { Cue "planet" }
            OnEnable: { StartCoroutine { WaitForGamePlay  WaitForSeconds 20  Cue "clock-strike" } }
            """,
            ["planet", "clock-strike"]
        );
        // The beat falls 7.6 s into the 14 s round and depends on where the large planet starts,
        // at 126 degrees in Planets. A change to either means timing the bell again.
        script.OnBeat(planets, 7.6f, "OnPlanet");
    }

    /// <summary>The orbits and the twelve hours, set into the paving in pale stone and brass.</summary>
    private static void Dial(MeshBuilder m)
    {
        void Ring(float inner, float outer, int stones, string colour, float gloss = 0.42f)
        {
            // The joint is an angle that shrinks as the radius grows, so it is equally wide in
            // every ring: 0.9 / 9.6 = 0.094 degrees is 1.6 cm at the outer edge, taken off both
            // ends of a stone. A ring of one stone gets none and closes.
            float joint = stones > 1 ? 0.9f / outer : 0;
            foreach ((int i, float from) in Around(stones).Index())
            {
                m.Pave(Colour.Hex(colour).Shaded(i % 2 == 0 ? 1 : 0.92f), gloss, jitter: 0.06f);
                m.LatheArc(default, Math.Max(2, 72 / stones), from + joint, from + 360f / stones - joint, (outer, 0.03f), (inner, 0.03f));
            }
        }

        m.Pave("#2A2E4C").Lathe(default, 72, (DialRadius + 0.08f, -0.02f), (DialRadius + 0.04f, 0.012f), (5, 0.012f), (0, 0.012f));
        Ring(8.62f, DialRadius, 48, "#9A97AE");
        foreach (
            (float inner, float outer, int stones) in new[]
            {
                (7.6f, 8.58f, 36),
                (6.52f, 7.56f, 36),
                (5.6f, 6.28f, 24),
                (4.72f, 5.56f, 24),
                (3.22f, 4.48f, 18),
                (2.2f, 2.98f, 12),
            }
        )
        {
            Ring(inner, outer, stones, "#50557C");
        }

        // These rings fill gaps left between the stone bands: the one from 6.3 to 6.5 lies between
        // 6.28 and 6.52. Planets puts its orbits on their middles, here 6.4.
        foreach (float orbit in (float[])[6.3f, 4.5f, 3])
            Ring(orbit, orbit + 0.2f, 1, Brass, 0.9f);
        foreach (float hour in Around(12))
            m.Pave(Brass, 0.9f).Patch(Heading(hour) * 9.1f + Up(0.042f), hour % 90 == 0 ? 0.5f : 0.22f, 0.7f, hour);
    }

    private static void Pillar(MeshBuilder m)
    {
        m.Coat(DarkStone, 0.2f).Lathe(default, 32, (2.42f, 0), (2.42f, 0.2f), (2.2f, 0.24f), (2.2f, 1.05f));
        m.Coat(PaleStone, 0.25f).Lathe(default, 32, (2.2f, 1), (2.4f, 1.06f), (2.4f, 1.17f), (2.3f, 1.22f), (2, 1.22f));
        m.Coat(DarkStone, 0.3f).Lathe(default, 32, (2, 1.21f), (0, 1.21f));
        m.RoundOccluder(default, 2.35f, 1.2f);
        m.Coat(Copper, 0.5f)
            .Lathe(Up(1.2f), 20, (1.1f, 0), (1.05f, 0.2f), (0.5f, 0.5f), (0.36f, 0.9f), (0.3f, 3.4f), (0.5f, 3.6f), (0.2f, 3.8f));
        m.SheerOccluder(Up(3.9f), new(0.6f, 5.4f, 0.6f));
        m.Coat(Brass, 0.9f).Rod(Up(5), Up(8.2f), 0.07f, 8);
        foreach (float turn in Around(12))
        {
            m.Ball(Heading(turn) * 2.2f + Up(0.62f), 0.14f, 8);
            using (m.At(Up(SunHeight), roll: turn))
                m.Prism(Up(1.1f), Props.Gable(0.13f, 0.45f), 0.08f);
        }
        m.Shine("#FFC66A", 0.3f).Ball(Up(SunHeight), 0.95f, 24);
        m.Lamp(Up(SunHeight), new(14, 8, 3.2f), 11);
        m.Glow(Up(SunHeight), 2.6f, AmberGlow, 0.5f);
        m.Glow(Up(SunHeight), 6, Colour.Hex("#FF8A30"), 0.1f);
    }

    private static void Planets(MeshBuilder m)
    {
        foreach (
            (float orbit, float y, float size, string colour, float at) in new[]
            {
                (4.6f, 6.6f, 1.15f, "#B0653F", 0f),
                (6.4f, 5.7f, 1.5f, Copper, 126),
                (3.1f, 7.6f, 0.6f, PaleSteel, 235),
            }
        )
        {
            Vector3 centre = Heading(at) * orbit + Up(y);
            // The arms of the two lower planets start at 4.5, below the sun, and bend upwards with
            // t * t. The arm at 7.6 runs level from the rod, clear of the sun's top at 6.85.
            m.Coat(Brass, 0.9f).Tube(Trace(7, t => Heading(at) * orbit * t + Up(y > 7 ? y : Lerp(4.5f, y, t * t))), 0.08f);
            m.Paint(colour, 0.75f, emission: 0.05f).Ball(centre, size, 26);
            m.RoundOccluder(centre - Up(size * 0.75f), size * 0.85f, size * 1.5f);
            using MeshBuilder.Frame tilted = m.At(centre, 17, 20);
            m.Paint(Brass, 0.95f, emission: 0.05f).Lathe(default, 32, (size * 1.02f, -0.05f), (size * 1.08f, 0), (size * 1.02f, 0.05f));
            if (size > 1.3f)
                m.Lathe(default, 36, (size * 1.32f, -0.02f), (size * 1.7f, -0.02f), (size * 1.7f, 0.02f), (size * 1.32f, 0.02f));
        }
    }
}
