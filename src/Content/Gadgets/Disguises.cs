/*
 * Builds the disguises a thief can wear, each with an intact state and a broken one. WholeBody
 * serves those that cover the whole figure and adds boots and a waddle; Bucket and Shimmer call
 * Wear themselves. Wear does the common part: it makes the root, collider, smoke and debris, and
 * fills in the disguise's collision, normalState and explodeState. Meshes can therefore be hung on
 * normalState only after Wear has returned. The mesh delegates build upwards from the origin and
 * face +z, where the peephole goes.
 */
using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>Things to hide in. Each stands on the thief's feet, looks along his way and is a little taller than he is.</summary>
internal static class Disguises
{
    public static void Cask(MeshBuilder mesh)
    {
        const int Staves = 14;
        mesh.Jitter = 0.1f;
        for (int i = 0; i < Staves; i++)
        {
            // Each stave takes 360 / 14, about 25.7 degrees, less 0.8 at both edges, which leaves
            // a gap of 1.6 degrees between neighbours. The first runs from 0.8 to 24.9.
            mesh.Paint(Plank)
                .LatheArc(
                    Vector3.Zero,
                    2,
                    360f * i / Staves + 0.8f,
                    360f * (i + 1) / Staves - 0.8f,
                    (0.41f, 0),
                    (0.49f, 0.3f),
                    (0.52f, 0.62f),
                    (0.49f, 0.95f),
                    (0.41f, 1.25f),
                    (0.36f, 1.25f)
                );
        }
        // A dark core just inside the staves' narrowest outer radius, 0.41, so that the gaps show
        // wood and not daylight. Its top at 1.2 lies below the rim at 1.25 and makes a sunken lid.
        mesh.Paint(DarkWood).Drum(Vector3.Zero, 0.4f, 1.2f);
        // The radii follow the bulge of the staves: at height 0.14 the wood is 0.41 + 0.08 * 0.14
        // / 0.3, about 0.447, wide, and the hoop is 0.445. Change the staves' outline and these
        // must change with it.
        foreach ((float radius, float height) in ((float, float)[])[(0.445f, 0.14f), (0.505f, 0.42f), (0.455f, 1.1f)])
            mesh.Paint(Steel, 0.7f).Hoop(Vector3.UnitY * height, radius, 0.04f);
        // The staves are about 0.5 out at this height; the gap is centred a little inside them and
        // reaches to 0.54, so it shows through. The other disguises place their eyes by the same
        // rule.
        mesh.Peephole(new(0, 0.84f, 0.48f));
    }

    public static void Pail(MeshBuilder mesh)
    {
        // Upside down, as it is worn: the wide mouth is at the bottom, and the narrow end on top
        // has a rim 0.03 high round the sunken base.
        mesh.Paint(Steel, 0.9f).Lathe(Vector3.Zero, 24, (0, 0.02f), (0.31f, 0), (0.23f, 0.48f), (0.2f, 0.48f), (0.2f, 0.45f), (0, 0.45f));
        mesh.Paint("#C9D4EC", 0.9f).Hoop(Vector3.Zero, 0.31f, 0.025f);
        // No Paint here: the last paint stays in force until the next one, so reordering these
        // calls changes colours.
        mesh.Hoop(Vector3.UnitY * 0.36f, 0.25f, 0.018f);
        // The handle hangs below the mouth, down to -0.14, and swings forward like a chin strap.
        mesh.Paint(Brass, 0.9f)
            .Tube(
                [new(-0.31f, 0.06f, 0), new(-0.27f, -0.08f, 0.16f), new(0, -0.14f, 0.28f), new(0.27f, -0.08f, 0.16f), new(0.31f, 0.06f, 0)],
                0.016f
            );
        mesh.Peephole(new(0, 0.2f, 0.245f), 0.85f);
    }

    [Template("BushGadget")]
    private static SceneObject Bush() => WholeBody("Bush", Tints.Leaf, height: 1.4f, "step-grass", mesh =>
        {
            mesh.Paint("#2F7A5E").LeafBall(new(0, 0.52f, 0), 0.6f, seed: 3, Colour.Hex("#6CC58A"));
            mesh.Paint("#2F7A5E").LeafBall(new(0.05f, 1.02f, -0.04f), 0.42f, seed: 8, Colour.Hex("#6CC58A"));
            // The sine of x shifts the berries up or down by at most 0.2 from 0.62, so that they
            // don't sit in a level ring.
            foreach (Vector3 berry in Around(7, 0.6f, 0.62f))
                mesh.Paint("#FF8FA3", 0.5f).Ball(berry + Vector3.UnitY * MathF.Sin(berry.X * 9) * 0.2f, 0.05f, 8);
            mesh.Peephole(new(0, 0.98f, 0.41f));
        });

    [Template("BarrelGadget")]
    private static SceneObject Barrel() => WholeBody("Barrel", Tints.Wood, height: 1.25f, "impact-wood", Cask);

    [Template("CrateGadget")]
    private static SceneObject Crate() => WholeBody("Crate", Tints.Wood, height: 1.1f, "impact-wood", mesh =>
        {
            // The crate stands on its foot, 1.08 high, just under the 1.1 given for the collider.
            // The helper sets Jitter back to 0 when it is done.
            mesh.Crate(Vector3.Zero, 1.08f);
            mesh.Peephole(new(0, 0.76f, 0.49f));
        });

    [Template("UrnGadget")]
    private static SceneObject Urn() => WholeBody("Urn", Tints.Stone, height: 1.45f, "impact-stone", mesh =>
        {
            mesh.Paint("#858BAC").Box(new(0, 0.11f, 0), new(0.78f, 0.22f, 0.78f));
            // The outline starts at 0.22, the top of the plinth, which covers the open bottom, and
            // ends at radius 0 to close the top under the leaves.
            mesh.Paint(Marble, 0.3f)
                .Lathe(
                    Vector3.Zero,
                    24,
                    (0.3f, 0.22f),
                    (0.22f, 0.34f),
                    (0.42f, 0.55f),
                    (0.5f, 0.8f),
                    (0.44f, 1.02f),
                    (0.33f, 1.14f),
                    (0.46f, 1.26f),
                    (0.42f, 1.3f),
                    (0, 1.26f)
                );
            foreach (float side in (float[])[-1, 1])
            {
                mesh.Tube(
                    [new(side * 0.46f, 0.72f, 0), new(side * 0.64f, 0.86f, 0), new(side * 0.62f, 1.08f, 0), new(side * 0.38f, 1.12f, 0)],
                    0.04f
                );
            }

            mesh.Paint("#2F7A5E").LeafBall(new(0, 1.36f, 0), 0.28f, seed: 5, Colour.Hex("#FF8FA3"));
            mesh.Peephole(new(0, 0.88f, 0.46f));
        });

    [Template("ChimneyGadget")]
    private static SceneObject Chimney() => WholeBody("Chimney", new Tint(Brick, "#7A4538"), height: 1.5f, "impact-stone", mesh =>
        {
            mesh.Jitter = 0.1f;
            // Each course is two bricks side by side, turned a quarter further than the one below,
            // so that the joints cross. Courses are 0.18 high at steps of 0.19; the sixth is
            // centred at 1.05 and ends at 1.14, where the slab begins.
            for (int row = 0; row < 6; row++)
            {
                using MeshBuilder.Frame course = mesh.At(Vector3.UnitY * (0.1f + row * 0.19f), row * 90);
                mesh.Paint(Brick).Box(new(-0.21f, 0, 0), new(0.41f, 0.18f, 0.84f), 0.02f);
                mesh.Box(new(0.21f, 0, 0), new(0.41f, 0.18f, 0.84f), 0.02f);
            }
            mesh.Paint(Marble).Box(new(0, 1.2f, 0), new(0.98f, 0.12f, 0.98f));
            // The outline turns back down inside the rim, which makes the pot look hollow.
            mesh.Paint("#C27B55")
                .Lathe(new(0.1f, 1.26f, 0), 16, (0.19f, 0), (0.15f, 0.3f), (0.19f, 0.32f), (0.19f, 0.38f), (0.12f, 0.38f), (0.12f, 0.1f));
            mesh.Peephole(new(0, 0.86f, 0.41f));
        });

    [Template("SnowmanGadget")]
    private static SceneObject Snowman() => WholeBody("Snowman", Tints.Snow, height: 1.5f, "impact-snow", mesh =>
        {
            mesh.Paint("#E4EBFA").Ball(new(0, 0.44f, 0), new Vector3(0.55f, 0.48f, 0.55f), 20);
            mesh.Ball(new(0, 1.08f, 0), 0.36f, 20);
            // The scarf hides the seam where the head, which reaches down to 0.72, sinks into the
            // body, which reaches up to 0.92.
            mesh.Paint(Red).Hoop(new(0, 0.83f, 0), 0.33f, 0.07f);
            mesh.Paint(Iron).Drum(new(0, 1.36f, 0), 0.32f, 0.04f);
            mesh.Drum(new(0, 1.38f, 0), 0.2f, 0.27f);
            foreach (float side in (float[])[-1, 1])
            {
                mesh.Paint(DarkWood)
                    .Tube([new(side * 0.42f, 0.66f, 0), new(side * 0.72f, 0.84f, 0.05f), new(side * 0.82f, 1.06f, 0.02f)], 0.028f);
            }

            // The width falls to nothing at the far end, which makes the carrot's point.
            mesh.Paint("#FF8A2E").Tube([new(0, 1.02f, 0.32f), new(0, 0.99f, 0.64f)], along => 0.06f * (1 - along));
            mesh.Peephole(new(0, 1.17f, 0.31f), 0.85f);
        });

    /// <summary>Sits on the head's bone, and is all that a shot at the head can hit.</summary>
    [Template("BucketGadget")]
    private static SceneObject Bucket()
    {
        var bucket = new DisguiseGadget { onHead = true, snapRotation = true };
        SceneObject root = Wear(
            "Bucket",
            bucket,
            new SphereCollider
            {
                Center = Vector3.UnitY * 0.22f,
                Radius = 0.3f,
                Material = LevelSurfaces.Get("head"),
            },
            Tints.Stone,
            "impact-metal"
        );
        // The mesh goes under a popping child, so the pop scales the pail alone and leaves the
        // root's collider at its size.
        bucket.normalState.Popping().Model("bucket", Pail);
        return root;
    }

    /// <summary>Only bends the light; the body inside can still be hit.</summary>
    [Template("ShimmerGadget")]
    private static SceneObject Shimmer()
    {
        var cloak = new PredatorDisguiseGadget { hideBodyPortion = BodyFlags.Lower | BodyFlags.Upper, keepCollidersWhenHidden = true };
        SceneObject root = Wear("Moonlight cloak", cloak, Standing(1.25f), Tints.Sky, "shield");
        // The renderer is kept as well as shown: the disguise needs it by name, and its material
        // and shadow are replaced just below.
        cloak.predatorRenderable = cloak.normalState.Model("cloak", mesh =>
        {
            mesh.Lathe(Vector3.Zero, 20, (0.42f, 0.02f), (0.34f, 0.4f), (0.2f, 0.8f), (0.27f, 1), (0.2f, 1.2f), (0, 1.27f));
            foreach (float side in (float[])[-1, 1])
                mesh.Tube([new(side * 0.12f, 1.15f, 0), new(side * 0.22f, 1.46f, 0)], along => 0.1f * (1 - along));
        });
        (cloak.predatorRenderable.Material, cloak.predatorRenderable.CastsShadow) = (new Material(Shader.Cloak), false);
        cloak.normalState.Glitter(Tints.Sky, 8, size: 0.34f, speed: 0.2f).At(Vector3.UnitY * 0.65f).Streaming(9).Volume = new Vector3(
            0.3f,
            0.6f,
            0.3f
        );
        return root;
    }

    /// <summary>
    /// Stands on the origin: the centre is at half the height, so 1.4 gives 0.7. Heights should
    /// stay above 0.96, twice the radius, or no straight part is left; the lowest in use is 1.1.
    /// </summary>
    private static CapsuleCollider Standing(float height) =>
        new()
        {
            Center = Vector3.UnitY * height / 2,
            Height = height,
            Radius = 0.48f,
        };

    private static SceneObject WholeBody(string name, Tint debris, float height, string breakingSound, Action<MeshBuilder> build)
    {
        var disguise = new DisguiseGadget { hideBodyPortion = BodyFlags.Lower | BodyFlags.Upper };
        SceneObject root = Wear(name, disguise, Standing(height), debris, breakingSound);
        // Waddle sits on Carried and the pop on a child of it, so the two don't write to the same
        // object. The boots hang beside Carried, not under it, so the body's sway doesn't drag
        // them along.
        SceneObject carried = disguise.normalState.AddChild("Carried");
        carried.Popping().Model(name, build);
        carried.Add(new Waddle { Boots = [Boot(-0.14f), Boot(0.14f)] });
        return root;

        // Only the child's place depends on across; the mesh is the same for both feet, with the
        // toe towards +z.
        SceneObject Boot(float across) =>
            disguise
                .normalState.Model(
                    "boot",
                    mesh =>
                    {
                        mesh.Paint("#171A33", 0.3f).Ball(new(0, 0.07f, 0.04f), new Vector3(0.085f, 0.07f, 0.13f));
                        mesh.Paint("#2C3157").Drum(new(0, 0.06f, 0), 0.07f, 0.26f);
                        mesh.Paint(Cream).Box(new(0, 0.015f, 0.04f), new(0.16f, 0.03f, 0.25f), 0.012f);
                    },
                    Vector3.UnitX * across
                )
                .Object;
    }

    /// <summary>
    /// Takes a disguise with its own options already set, fills in the shared fields and adds it to
    /// the root last, when collider and both states are there. Smoke and debris are centred on the
    /// collider, so a barrel 1.25 high bursts from 0.625.
    /// </summary>
    private static SceneObject Wear(string name, DisguiseGadget disguise, Collider shape, Tint debris, string breakingSound)
    {
        var root = new SceneObject(name) { Layer = Layers.Pawn };
        Vector3 middle = shape.Center;
        disguise.collision = root.Add(shape);
        disguise.normalState = root.AddChild("Worn");
        disguise.normalState.Billows(Tints.Smoke, 8, size: 0.6f, speed: 6, seconds: 0.6f).At(middle);
        // Starts switched off; the breaking sound and debris beneath it wait until the disguise
        // switches it on.
        disguise.explodeState = root.Hidden("Broken");
        disguise.explodeState.Sounds(breakingSound);
        disguise.explodeState.Bits(debris, 26, size: 0.2f, speed: 6.5f).Up(75, middle.Y).Volume = new Vector3(0.35f);
        disguise.explodeState.Puffs(debris.Faint(0.55f), 7, size: 0.7f, speed: 3.5f, seconds: 0.7f).At(middle);
        root.Add(disguise);
        return root;
    }
}
