/*
 * Builds a fountain whose ring of jets rises once a round and then blocks the way. Build adds the
 * fixed stone, water and lights to the level's mesh and leaves SetGoing to kit.Later. SetGoing
 * makes the jets a separate object, stretches it in height through the round and switches a water
 * collider, the veil, along with it. Jet computes the arcs both for that ring and for the small
 * crown, which isn't animated.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>Three basins. Every half minute the jets rise and close the middle of the garden to the nest.</summary>
internal static class Fountain
{
    public const float Period = 30;

    /// <summary>
    /// Counted from the start of the round, rise included: the jets stand full from 1.2 to 8 s and
    /// are down at 9.2. That sum must stay below Period, or the height jumps when the round starts
    /// over.
    /// </summary>
    private const float ShowSeconds = 8;
    private const float RiseSeconds = 1.2f;
    private const float Resting = 0.22f;
    private const float Level = 0.62f;
    private const float Gravity = 9.8f;

    public static void Build(LevelKit kit)
    {
        MeshBuilder m = kit.Mesh;
        m.Pave("#8B86A0", 0.15f).Lathe(default, 48, (7.45f, 0), (7.4f, 0.04f), (4, 0.04f));
        m.Coat("#9094B0", 0.3f)
            .Lathe(
                default,
                48,
                (4.5f, 0),
                (4.5f, 0.12f),
                (4.2f, 0.16f),
                (4.2f, 0.62f),
                (4.4f, 0.68f),
                (4.4f, 0.82f),
                (3.9f, 0.82f),
                (3.9f, 0.5f)
            );
        m.Paint("#1E6E86", 0.98f, emission: 0.1f).Lathe(Up(Level), 40, (3.95f, 0), (2, 0), (0, 0));
        kit.Of(LevelSurfaces.Water, () => m.RoundOccluder(default, 4.3f, Level));
        m.Coat(PaleStone, 0.3f)
            .Lathe(
                default,
                24,
                (0.9f, 0.3f),
                (0.75f, 0.8f),
                (0.35f, 1),
                (0.3f, 1.7f),
                (0.5f, 1.85f),
                (1.7f, 2.2f),
                (1.85f, 2.36f),
                (1.7f, 2.36f),
                (1.5f, 2.26f),
                (0, 2.2f)
            );
        m.Lathe(default, 20, (0.25f, 2.2f), (0.2f, 3.1f), (0.8f, 3.4f), (0.88f, 3.52f), (0, 3.45f));
        m.Coat(Brass, 0.9f).Ball(Up(3.8f), new Vector3(0.3f, 0.38f, 0.3f), 14);
        m.SheerOccluder(Up(2), new(0.6f, 3, 0.6f));
        m.Lamp(Up(2.8f), new(3, 7.2f, 8.6f), 11);
        foreach (float turn in Around(6))
            m.Glow(Heading(turn) * 3 + Up(0.9f), 1.5f, Colour.Hex("#58D8E8"), 0.3f);
        kit.Later(SetGoing);
    }

    private static void SetGoing(LevelPlan plan)
    {
        SceneObject jets = SetPieces.Make("Fountain jets", Jets);
        SceneObject veil = SetPieces.AddCollider(jets, Convex.Box(Up(2), new(6.4f, 4, 3)), LevelSurfaces.Water, Layers.Scripted);
        jets.Get<MeshRenderer>()!.CastsShadow = false;
        // Scaling works from the object's origin, so the origin lies at the water and the jets
        // shrink towards it, not towards the ground.
        jets.LocalPosition = Up(Level);
        plan.Animate(
            jets,
            Period,
            (piece, share) =>
            {
                float seconds = share * Period;
                float risen = SmoothStep(0, RiseSeconds, seconds) - SmoothStep(ShowSeconds, ShowSeconds + RiseSeconds, seconds);
                // The ripple is zero at 30 s as it is at 0, because 3 * 30 is a whole number of
                // half waves and even, so the loop closes without a jump.
                piece.LocalScale = new(1, Lerp(Resting, 1, risen) + 0.012f * float.SinPi(seconds * 3), 1);
                // The rise and the fall are each half done after 0.6 s, so the veil blocks from
                // 0.6 to 8.6 s.
                veil.Active = risen > 0.5f;
            },
            head: 0.5f
        );
        // Sounds at 28 s, two seconds ahead of the next rise.
        plan.Root.AddScript("""OnHiss: { Cue "fountain-rise" }""", ["fountain-rise"]).OnBeat(jets, Period - 2, "OnHiss");
        plan
            .Root.AddChild(SetPieces.Make("Fountain crown", m =>
                {
                    foreach (float turn in Around(8))
                        Jet(m, Up(3.9f), Heading(turn) * 1.25f + Up(4.6f), fall: 1.6f);
                }))
            .Get<MeshRenderer>()!
            .CastsShadow = false;
    }

    private static void Jets(MeshBuilder m)
    {
        foreach (float turn in Around(30))
            Jet(m, Heading(turn) * 3.6f, Up(turn % 24 == 0 ? 9.4f : 8.2f) - Heading(turn) * 0.9f, fall: 0);
        foreach (float turn in Around(5))
            m.Glow(Heading(turn) * 2 + Up(2.4f), 3, Colour.Hex("#7FD8F0"), 0.14f);
    }

    /// <summary>
    /// The flight is the later root of the equation of fall: the time until the water is fall
    /// metres below the nozzle. A crown jet takes (4.6 + 7.25) / 9.8 = 1.21 s and comes down 1.25 *
    /// 1.21 = 1.5 m out, in the middle bowl. A negative fall works only up to the jet's peak;
    /// beyond that the root is NaN.
    /// </summary>
    private static void Jet(MeshBuilder m, Vector3 nozzle, Vector3 velocity, float fall)
    {
        float flight = (velocity.Y + MathF.Sqrt(velocity.Y * velocity.Y + 2 * Gravity * fall)) / Gravity;
        m.Paint("#A8DEF0", 0.9f, emission: 0.22f);
        m.Tube(
            Trace(13, t => nozzle + velocity * t * flight - Up(Gravity / 2 * t * t * flight * flight)),
            t => 0.025f + 0.045f * t,
            5,
            caps: false
        );
    }
}
