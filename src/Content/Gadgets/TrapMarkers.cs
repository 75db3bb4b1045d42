/*
 * Makes the signs that hang above a trap and the pointer that shows where one will go. Sign builds
 * the common part, a hidden object with a flat round face, and calls back for the symbol, which is
 * put together from Disc and Stroke. Signs hands three of these to a DefuseTrapMarker, while
 * HandSign offers a clickable one to other markers.
 */
using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>The signs above a trap that a thief sees, and the pointer with which the sniper places one.</summary>
internal static class TrapMarkers
{
    /// <summary>
    /// Radius of the coloured face. The ink rim reaches 0.04 further, and the spheres that take
    /// clicks are twice as wide, 0.72.
    /// </summary>
    private const float Radius = 0.36f;

    [Template("TrapMarker")]
    private static SceneObject Signs()
    {
        var marker = new SceneObject("Trap marker");
        SceneObject defuse = Sign(marker, "#3CE6B4", mesh =>
        {
            // A pair of snips.
            foreach (float side in (float[])[-1, 1])
            {
                // Each blade runs to the handle on the other side, so the two cross at x = 0,
                // about 0.03 above the centre.
                Stroke(mesh, new(side * 0.14f, 0.22f), new(-side * 0.08f, -0.08f), 0.035f);
                Disc(mesh, new(-side * 0.12f, -0.14f), 0.085f);
            }
        });
        defuse.Layer = Layers.CoverMarker;
        // Of the three signs here, this one alone gets a sphere, because it is the one to be
        // clicked.
        defuse.Add(new SphereCollider { Radius = 2 * Radius });
        marker.Add(
            new DefuseTrapMarker
            {
                bobbleOffset = 1.7f,
                defuseIcon = defuse,
                alertIcon = Sign(marker, "#FF5363", mesh =>
                {
                    // The stroke's round end reaches down to -0.08 and the dot begins at about
                    // -0.12, which keeps the two apart.
                    Stroke(mesh, new(0, 0.18f), new(0, -0.03f), 0.05f);
                    Disc(mesh, new(0, -0.18f), 0.058f);
                }),
                avoidIcon = Sign(marker, "#FFC845", mesh =>
                {
                    // Two footprints, on tiptoe.
                    foreach (Vector2 print in (Vector2[])[new(-0.1f, -0.06f), new(0.1f, 0.08f)])
                    {
                        Stroke(mesh, print, print + new Vector2(0, 0.07f), 0.065f);
                        Disc(mesh, print - new Vector2(0, 0.13f), 0.042f);
                    }
                }),
            }
        );
        return marker;
    }

    [Template("defaultTrapPlacement")]
    private static SceneObject Placement()
    {
        // Shared by the pointer's lift and the ring on the ground, so that both repeat in step.
        const float Bob = 0.8f;
        var placement = new SceneObject("Trap placement");
        // The profile starts at a point and widens upwards, so the pointer aims down, its tip 0.15
        // above the ground.
        MeshRenderer pointer = placement.Model(
            "pointer",
            mesh => mesh.Paint("#E8243A", emission: 0.5f).Lathe(Vector3.Zero, 12, (0, 0), (0.22f, 0.5f), (0.16f, 0.62f), (0, 0.66f)),
            Vector3.UnitY * 0.15f
        );
        pointer.CastsShadow = false;
        pointer.Object.Add(new Flourish { Period = Bob, Lift = Flourish.Wave(Bob, 0, 0.25f) });
        placement.Shockwave(Tints.Danger, radius: 0.9f, Bob).Period = Bob;
        return placement;
    }

    /// <summary>A sign that a thief can click, with a hand on it.</summary>
    public static SceneObject HandSign(SceneObject marker, string colour)
    {
        SceneObject sign = Sign(marker, colour, mesh =>
        {
            Disc(mesh, new(0, -0.09f), 0.13f);
            // Fingers fan out by a quarter and shorten towards the edge: the one at 0.1 ends at
            // 0.14, the one at -0.03 at about 0.18.
            foreach (float finger in (float[])[-0.095f, -0.03f, 0.035f, 0.1f])
                Stroke(mesh, new(finger, -0.06f), new(finger * 1.25f, 0.2f - MathF.Abs(finger) * 0.6f), 0.027f);
            Stroke(mesh, new(-0.08f, -0.15f), new(-0.21f, -0.03f), 0.03f);
        });
        sign.Layer = Layers.CoverMarker;
        sign.Add(new SphereCollider { Radius = 2 * Radius });
        return sign;
    }

    /// <summary>Flat, and painted from the back to the front: it is drawn over everything.</summary>
    private static SceneObject Sign(SceneObject marker, string colour, Action<MeshBuilder> symbol)
    {
        SceneObject sign = marker.Hidden("Sign");
        MeshRenderer face = sign.Popping()
            .Model("sign", mesh =>
            {
                // Rim, face and symbol share z = 0, so the order of these calls decides what
                // covers what. The callback receives the mesh already in ink and need not paint.
                Disc(mesh.Paint(Ink), Vector2.Zero, Radius + 0.04f);
                Disc(mesh.Paint(colour), Vector2.Zero, Radius);
                symbol(mesh.Paint(Ink));
            });
        face.Material = new Material(Shader.Marker);
        face.CastsShadow = false;
        face.Object.Layer = Layers.ThiefRenderEffect;
        // This overwrites the sign's own local scale while the camera lives, so any other scaling
        // belongs on another object.
        sign.Add<SmallNearby>();
        return sign;
    }

    /// <summary>
    /// Around yields points on the ground plane; their x and z become x and y here, which stands
    /// the disc upright.
    /// </summary>
    private static void Disc(MeshBuilder mesh, Vector2 centre, float radius) =>
        mesh.Face(Vector3.UnitZ, [.. Around(24, radius).Select(point => new Vector3(centre + point.XZ, 0))]);

    /// <summary>
    /// A quad twice the radius wide, with a disc on both ends to round it, so the stroke reaches
    /// one radius beyond either point.
    /// </summary>
    private static void Stroke(MeshBuilder mesh, Vector2 from, Vector2 to, float radius)
    {
        Vector2 side = Outline.EdgeNormal(from, to) * radius;
        mesh.Face(Vector3.UnitZ, new(from + side, 0), new(to + side, 0), new(to - side, 0), new(from - side, 0));
        Disc(mesh, from, radius);
        Disc(mesh, to, radius);
    }
}
