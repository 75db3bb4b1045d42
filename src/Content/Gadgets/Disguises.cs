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
        mesh.Jitter = .1f;
        for (int i = 0; i < Staves; i++)
        {
            mesh.Paint(Plank)
                .LatheArc(
                    Vector3.Zero,
                    2,
                    360f * i / Staves + .8f,
                    360f * (i + 1) / Staves - .8f,
                    (.41f, 0),
                    (.49f, .3f),
                    (.52f, .62f),
                    (.49f, .95f),
                    (.41f, 1.25f),
                    (.36f, 1.25f)
                );
        }
        mesh.Paint(DarkWood).Drum(Vector3.Zero, .4f, 1.2f);
        foreach ((float radius, float height) in ((float, float)[])[(.445f, .14f), (.505f, .42f), (.455f, 1.1f)])
            mesh.Paint(Steel, .7f).Hoop(Vector3.UnitY * height, radius, .04f);
        mesh.Peephole(new(0, .84f, .48f));
    }

    public static void Pail(MeshBuilder mesh)
    {
        mesh.Paint(Steel, .9f).Lathe(Vector3.Zero, 24, (0, .02f), (.31f, 0), (.23f, .48f), (.2f, .48f), (.2f, .45f), (0, .45f));
        mesh.Paint("#C9D4EC", .9f).Hoop(Vector3.Zero, .31f, .025f);
        mesh.Hoop(Vector3.UnitY * .36f, .25f, .018f);
        mesh.Paint(Brass, .9f)
            .Tube([new(-.31f, .06f, 0), new(-.27f, -.08f, .16f), new(0, -.14f, .28f), new(.27f, -.08f, .16f), new(.31f, .06f, 0)], .016f);
        mesh.Peephole(new(0, .2f, .245f), .85f);
    }

    [Template("BushGadget")]
    private static SceneObject Bush() => WholeBody("Bush", Tints.Leaf, height: 1.4f, "step-grass", mesh =>
        {
            mesh.Paint("#2F7A5E").LeafBall(new(0, .52f, 0), .6f, seed: 3, Colour.Hex("#6CC58A"));
            mesh.Paint("#2F7A5E").LeafBall(new(.05f, 1.02f, -.04f), .42f, seed: 8, Colour.Hex("#6CC58A"));
            foreach (Vector3 berry in Around(7, .6f, .62f))
                mesh.Paint("#FF8FA3", .5f).Ball(berry + Vector3.UnitY * MathF.Sin(berry.X * 9) * .2f, .05f, 8);
            mesh.Peephole(new(0, .98f, .41f));
        });

    [Template("BarrelGadget")]
    private static SceneObject Barrel() => WholeBody("Barrel", Tints.Wood, height: 1.25f, "impact-wood", Cask);

    [Template("CrateGadget")]
    private static SceneObject Crate() => WholeBody("Crate", Tints.Wood, height: 1.1f, "impact-wood", mesh =>
        {
            mesh.Crate(Vector3.Zero, 1.08f);
            mesh.Peephole(new(0, .76f, .49f));
        });

    [Template("UrnGadget")]
    private static SceneObject Urn() => WholeBody("Urn", Tints.Stone, height: 1.45f, "impact-stone", mesh =>
        {
            mesh.Paint("#858BAC").Box(new(0, .11f, 0), new(.78f, .22f, .78f));
            mesh.Paint(Marble, .3f)
                .Lathe(
                    Vector3.Zero,
                    24,
                    (.3f, .22f),
                    (.22f, .34f),
                    (.42f, .55f),
                    (.5f, .8f),
                    (.44f, 1.02f),
                    (.33f, 1.14f),
                    (.46f, 1.26f),
                    (.42f, 1.3f),
                    (0, 1.26f)
                );
            foreach (float side in (float[])[-1, 1])
            {
                mesh.Tube(
                    [new(side * .46f, .72f, 0), new(side * .64f, .86f, 0), new(side * .62f, 1.08f, 0), new(side * .38f, 1.12f, 0)],
                    .04f
                );
            }

            mesh.Paint("#2F7A5E").LeafBall(new(0, 1.36f, 0), .28f, seed: 5, Colour.Hex("#FF8FA3"));
            mesh.Peephole(new(0, .88f, .46f));
        });

    [Template("ChimneyGadget")]
    private static SceneObject Chimney() => WholeBody("Chimney", new Tint(Brick, "#7A4538"), height: 1.5f, "impact-stone", mesh =>
        {
            mesh.Jitter = .1f;
            for (int row = 0; row < 6; row++)
            {
                using MeshBuilder.Frame course = mesh.At(Vector3.UnitY * (.1f + row * .19f), row * 90);
                mesh.Paint(Brick).Box(new(-.21f, 0, 0), new(.41f, .18f, .84f), .02f);
                mesh.Box(new(.21f, 0, 0), new(.41f, .18f, .84f), .02f);
            }
            mesh.Paint(Marble).Box(new(0, 1.2f, 0), new(.98f, .12f, .98f));
            mesh.Paint("#C27B55")
                .Lathe(new(.1f, 1.26f, 0), 16, (.19f, 0), (.15f, .3f), (.19f, .32f), (.19f, .38f), (.12f, .38f), (.12f, .1f));
            mesh.Peephole(new(0, .86f, .41f));
        });

    [Template("SnowmanGadget")]
    private static SceneObject Snowman() => WholeBody("Snowman", Tints.Snow, height: 1.5f, "impact-snow", mesh =>
        {
            mesh.Paint("#E4EBFA").Ball(new(0, .44f, 0), new Vector3(.55f, .48f, .55f), 20);
            mesh.Ball(new(0, 1.08f, 0), .36f, 20);
            mesh.Paint(Red).Hoop(new(0, .83f, 0), .33f, .07f);
            mesh.Paint(Iron).Drum(new(0, 1.36f, 0), .32f, .04f);
            mesh.Drum(new(0, 1.38f, 0), .2f, .27f);
            foreach (float side in (float[])[-1, 1])
                mesh.Paint(DarkWood).Tube([new(side * .42f, .66f, 0), new(side * .72f, .84f, .05f), new(side * .82f, 1.06f, .02f)], .028f);
            mesh.Paint("#FF8A2E").Tube([new(0, 1.02f, .32f), new(0, .99f, .64f)], along => .06f * (1 - along));
            mesh.Peephole(new(0, 1.17f, .31f), .85f);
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
                Center = Vector3.UnitY * .22f,
                Radius = .3f,
                Material = LevelSurfaces.Get("head"),
            },
            Tints.Stone,
            "impact-metal"
        );
        bucket.normalState.Popping().Model("bucket", Pail);
        return root;
    }

    /// <summary>Only bends the light; the body inside can still be hit.</summary>
    [Template("ShimmerGadget")]
    private static SceneObject Shimmer()
    {
        var cloak = new PredatorDisguiseGadget { hideBodyPortion = BodyFlags.Lower | BodyFlags.Upper, keepCollidersWhenHidden = true };
        SceneObject root = Wear("Moonlight cloak", cloak, Standing(1.25f), Tints.Sky, "shield");
        cloak.predatorRenderable = cloak.normalState.Model("cloak", mesh =>
        {
            mesh.Lathe(Vector3.Zero, 20, (.42f, .02f), (.34f, .4f), (.2f, .8f), (.27f, 1), (.2f, 1.2f), (0, 1.27f));
            foreach (float side in (float[])[-1, 1])
                mesh.Tube([new(side * .12f, 1.15f, 0), new(side * .22f, 1.46f, 0)], along => .1f * (1 - along));
        });
        (cloak.predatorRenderable.Material, cloak.predatorRenderable.CastsShadow) = (new Material(Shader.Cloak), false);
        cloak.normalState.Glitter(Tints.Sky, 8, size: .34f, speed: .2f).At(Vector3.UnitY * .65f).Streaming(9).Volume = new Vector3(
            .3f,
            .6f,
            .3f
        );
        return root;
    }

    private static CapsuleCollider Standing(float height) =>
        new()
        {
            Center = Vector3.UnitY * height / 2,
            Height = height,
            Radius = .48f,
        };

    private static SceneObject WholeBody(string name, Tint debris, float height, string breakingSound, Action<MeshBuilder> build)
    {
        var disguise = new DisguiseGadget { hideBodyPortion = BodyFlags.Lower | BodyFlags.Upper };
        SceneObject root = Wear(name, disguise, Standing(height), debris, breakingSound);
        SceneObject carried = disguise.normalState.AddChild("Carried");
        carried.Popping().Model(name, build);
        carried.Add(new Waddle { Boots = [Boot(-.14f), Boot(.14f)] });
        return root;

        SceneObject Boot(float across) =>
            disguise
                .normalState.Model(
                    "boot",
                    mesh =>
                    {
                        mesh.Paint("#171A33", .3f).Ball(new(0, .07f, .04f), new Vector3(.085f, .07f, .13f));
                        mesh.Paint("#2C3157").Drum(new(0, .06f, 0), .07f, .26f);
                        mesh.Paint(Cream).Box(new(0, .015f, .04f), new(.16f, .03f, .25f), .012f);
                    },
                    Vector3.UnitX * across
                )
                .Object;
    }

    private static SceneObject Wear(string name, DisguiseGadget disguise, Collider shape, Tint debris, string breakingSound)
    {
        var root = new SceneObject(name) { Layer = Layers.Pawn };
        Vector3 middle = shape.Center;
        disguise.collision = root.Add(shape);
        disguise.normalState = root.AddChild("Worn");
        disguise.normalState.Billows(Tints.Smoke, 8, size: .6f, speed: 6, seconds: .6f).At(middle);
        disguise.explodeState = root.Hidden("Broken");
        disguise.explodeState.Sounds(breakingSound);
        disguise.explodeState.Bits(debris, 26, size: .2f, speed: 6.5f).Up(75, middle.Y).Volume = new Vector3(.35f);
        disguise.explodeState.Puffs(debris.Faint(.55f), 7, size: .7f, speed: 3.5f, seconds: .7f).At(middle);
        root.Add(disguise);
        return root;
    }
}
