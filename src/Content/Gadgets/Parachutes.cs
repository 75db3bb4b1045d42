/*
 * Builds the two parachutes, one for a parcel and one for a trap, from the same parts. Falling
 * makes the root, a hidden Torn state with its debris, and the GadgetChute that ties them
 * together; Canopy draws the mesh. The flag itsATrap decides whether a crate is drawn, which
 * target slot is filled and whether the aim point is Targetable.
 */
using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>Parachutes, with the canopy at the origin. They land when it is as high as their lines are long.</summary>
internal static class Parachutes
{
    /// <summary>
    /// Sets the hook, the crate's foot and the crate's debris alike, so that they move together
    /// when it changes.
    /// </summary>
    private const float Lines = 3.8f;
    private const float CargoHeight = 0.8f;
    private const float Radius = 1.5f;
    private const int Gores = 10;

    [Template("Parachute")]
    private static SceneObject Parcel() => Falling("Parachute", Teal, Cream, itsATrap: false);

    /// <summary>The trap itself stays hidden on the way down, in a crate.</summary>
    [Template("TrapParachute")]
    private static SceneObject Trap() => Falling("Trap parachute", Red, Navy, itsATrap: true);

    private static SceneObject Falling(string name, string colour, string stripe, bool itsATrap)
    {
        var root = new SceneObject(name) { Layer = Layers.Pawn };
        // Covers the canopy only, to 1.35 from the origin; the lines and the crate hang outside
        // it.
        root.Add(new SphereCollider { Radius = Radius * 0.9f });
        root.Sounds("parachute");
        SceneObject torn = root.Hidden("Torn");
        SceneObject aim = root.AddChild("Aim");
        if (!itsATrap)
            aim.Add<Targetable>();
        torn.Sounds("decoy-pop");
        torn.Confetti(new Tint(colour, stripe), 36, size: 0.36f, speed: 9).Volume = new Vector3(1, 0.4f, 1);
        // The height works out at 0.4 - 3.8 = -3.4, the middle of the crate.
        torn.Bits(Tints.Wood, 14, size: 0.2f, speed: 5).At(Vector3.UnitY * (CargoHeight / 2 - Lines));
        root.Add(
            new GadgetChute
            {
                itsATrap = itsATrap,
                minFallSpeed = 3.2f,
                maxFallSpeed = 4,
                end = root.AddChild("Hook", -Vector3.UnitY * Lines),
                geo = [root.Model(name, mesh => Canopy(mesh, colour, stripe, itsATrap))],
                target = itsATrap ? null : aim,
                trapTarget = itsATrap ? aim : null,
                explodeParticles = torn.Add(new Particles()),
                landPfxPfb = Effect("Landing"),
            }
        );
        return root;
    }

    private static void Canopy(MeshBuilder mesh, string colour, string stripe, bool withCrate)
    {
        (float Radius, float Height)[] outside =
        [
            (Radius, -0.4f),
            (Radius * 0.98f, -0.08f),
            (Radius * 0.82f, 0.38f),
            (Radius * 0.52f, 0.7f),
            (Radius * 0.2f, 0.82f),
            (0, 0.84f),
        ];
        (float Radius, float Height)[] inside =
        [
            .. Enumerable.Reverse(outside).Select(point => (point.Radius * 0.99f, point.Height - 0.02f)),
        ];
        // An even number of gores keeps the two colours alternating all the way round; with an odd
        // one the last and the first would match.
        for (int i = 0; i < Gores; i++)
        {
            mesh.Paint(i % 2 == 0 ? colour : stripe, 0.15f, emission: 0.3f);
            mesh.LatheArc(Vector3.Zero, 4, 360f * i / Gores, 360f * (i + 1) / Gores, outside);
            // The same outline in reverse order makes faces that look inwards, so the canopy can
            // be seen from below. It is slightly smaller and 0.02 lower, which keeps the two skins
            // from flickering through each other.
            mesh.LatheArc(Vector3.Zero, 4, 360f * i / Gores, 360f * (i + 1) / Gores, inside);
        }
        // The lines meet at 0.8 - 3.8 = -3, the middle of the crate's top, whether or not a crate
        // is drawn.
        foreach (Vector3 hem in Around(Gores, Radius, -0.4f))
            mesh.Paint(Sacking, emission: 0.2f).Tube([hem, Vector3.UnitY * (CargoHeight - Lines)], 0.016f, 4);
        if (withCrate)
            mesh.Crate(-Vector3.UnitY * Lines, CargoHeight);
    }
}
