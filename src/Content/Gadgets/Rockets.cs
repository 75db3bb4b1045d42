/*
 * Assembles two rocket templates from one skeleton. Stun and Mosaic pass a rocket component, a
 * name, colours, a trail shape and a mesh callback to Flying, which creates the objects and wires
 * them to the component. What is seen in flight hangs under one child, which becomes the rocket's
 * geo. The explosion waits in a hidden sibling, so hiding the flying part does not hide the wreck.
 */
using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>The thieves' rockets. They fly along +z, and the sniper sees them from the front, so that is where their character is.</summary>
internal static class Rockets
{
    private static readonly Tint Pixels = new("#38D6FF", "#FF5FA0");

    private const int Health = 20;

    [Template("StunRocket")]
    private static SceneObject Stun() => Flying("Return post", new RPGStun(), Tints.Fire, SpriteShape.Picture, Tints.Smoke, mesh =>
        {
            using MeshBuilder.Frame lying = mesh.At(new(0, 0, -0.5f), pitch: 90, scale: 1.6f);
            // The body is modelled upright along y, and the frame lays it along z at 1.6 times the
            // size: the nose tip at y = 0.78 ends at z = -0.5 + 0.78 * 1.6, about 0.75.
            mesh.Paint(Red, 0.5f, emission: 0.15f).Drum(Vector3.Zero, 0.15f, 0.48f);
            mesh.Paint(Cream, 0.4f, emission: 0.15f).Hoop(Vector3.UnitY * 0.16f, 0.14f, 0.045f);
            mesh.Hoop(Vector3.UnitY * 0.34f, 0.14f, 0.045f);
            mesh.Paint("#FFC84A", 0.6f, emission: 0.3f)
                .Lathe(Vector3.UnitY * 0.46f, 20, (0, 0), (0.175f, 0), (0.175f, 0.02f), (0.12f, 0.16f), (0.05f, 0.27f), (0, 0.32f));
            // The fins stand at 45, 135, 225 and 315 degrees. Each frame ends with its pass, so
            // the turns do not add up.
            for (int fin = 0; fin < 4; fin++)
            {
                using MeshBuilder.Frame turned = mesh.At(Vector3.Zero, 45 + fin * 90);
                mesh.Paint(Blue, 0.5f, emission: 0.2f)
                    .Extrude([new(0.12f, 0.22f), new(0.32f, -0.02f), new(0.32f, -0.14f), new(0.12f, -0.03f)], 0.04f, 0.01f);
            }
        });

    [Template("PixelRocket")]
    private static SceneObject Mosaic() => Flying("Modern art", new RPGSixteen(), Tints.Violet, SpriteShape.Chip, Pixels, mesh =>
        {
            const float Block = 0.22f;
            string[] colours = [Red, Yellow, Blue, Cream, Purple];
            (int X, int Y)[] cross = [(0, 0), (1, 0), (-1, 0), (0, 1), (0, -1)];
            for (int z = -2; z <= 3; z++)
            {
                // The foremost layer takes just the first cell as a pointed nose, so (0, 0) must
                // stay first in the cross.
                foreach ((int x, int y) in z == 3 ? cross[..1] : cross)
                {
                    // At the tail the outer blocks move two cells out, to 0.44, and so stand off
                    // as fins; the middle one stays, since 0 * 2 is 0.
                    int reach = z == -2 ? 2 : 1;
                    // The remainder keeps the index in range should the hash reach 1: 1 * 5 gives
                    // 5, which wraps to 0.
                    mesh.Paint(colours[(int)(Maths.Hash(x, y, z) * colours.Length) % colours.Length], 0.5f, emission: 0.4f)
                        .Box(new Vector3(x * reach, y * reach, z) * Block, new Vector3(Block), 0.015f);
                }
            }
        });

    private static SceneObject Flying(string name, RPG rocket, Tint flame, SpriteShape trailShape, Tint trail, Action<MeshBuilder> build)
    {
        var root = new SceneObject(name);
        root.Add<RoomView>();
        root.Add(rocket);
        root.Sounds("rocket");

        SceneObject flying = root.AddChild("Flying");
        flying.Layer = Layers.Pawn;
        flying.Add(new SphereCollider { Radius = 0.6f });
        flying.Add(new Targetable { aiTarget = true, looping = true });
        flying.Add(new Collidable { parentEffector = rocket });
        // The spin goes on the model's object and not on the flying one, which also carries the
        // collider and the nozzle.
        flying.Model(name, build).Object.Add(new Flourish { Spin = Vector3.UnitZ * 200 });

        SceneObject nozzle = flying.AddChild("Nozzle", new Vector3(0, 0, -0.65f));
        nozzle.Beacon(flame, Vector3.Zero, radius: 1.3f, period: 0.12f);
        nozzle.Emitter(SpriteShape.Glow, flame, 0, size: 0.7f, speed: 0.6f, seconds: 0.22f).Streaming(70).Growth = 0.3f;
        nozzle
            .Emitter(trailShape, trail, 0, size: trailShape == SpriteShape.Picture ? 0.3f : 0.2f, speed: 0.7f, seconds: 1.4f)
            .Streaming(45)
            .With(wake => (wake.Growth, wake.Texture) = (1.8f, trailShape == SpriteShape.Picture ? Glyphs.Cloud : null));

        SceneObject wreck = root.Hidden("Wreck");
        wreck.Sounds("firework");
        rocket.explodeParticles = wreck.Add(new Particles());
        wreck.Flash(flame, radius: 4.5f, seconds: 0.6f, range: 9);
        wreck.Sparks(flame, 40, speed: 14, size: 0.25f, seconds: 1.3f);
        wreck.Glitter(trail.Faint(1), 24, size: 1.3f, speed: 14, seconds: 1.4f);

        rocket.geo = [flying];
        rocket.health = Health;
        rocket.maxHealth = Health;
        rocket.useHitPrediction = false;
        return root;
    }
}
