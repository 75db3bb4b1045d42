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
            using MeshBuilder.Frame lying = mesh.At(new(0, 0, -.5f), pitch: 90, scale: 1.6f);
            mesh.Paint(Red, .5f, emission: .15f).Drum(Vector3.Zero, .15f, .48f);
            mesh.Paint(Cream, .4f, emission: .15f).Hoop(Vector3.UnitY * .16f, .14f, .045f);
            mesh.Hoop(Vector3.UnitY * .34f, .14f, .045f);
            mesh.Paint("#FFC84A", .6f, emission: .3f)
                .Lathe(Vector3.UnitY * .46f, 20, (0, 0), (.175f, 0), (.175f, .02f), (.12f, .16f), (.05f, .27f), (0, .32f));
            for (int fin = 0; fin < 4; fin++)
            {
                using MeshBuilder.Frame turned = mesh.At(Vector3.Zero, 45 + fin * 90);
                mesh.Paint(Blue, .5f, emission: .2f)
                    .Extrude([new(.12f, .22f), new(.32f, -.02f), new(.32f, -.14f), new(.12f, -.03f)], .04f, .01f);
            }
        });

    [Template("PixelRocket")]
    private static SceneObject Mosaic() => Flying("Modern art", new RPGSixteen(), Tints.Violet, SpriteShape.Chip, Pixels, mesh =>
        {
            const float Block = .22f;
            string[] colours = [Red, Yellow, Blue, Cream, Purple];
            (int X, int Y)[] cross = [(0, 0), (1, 0), (-1, 0), (0, 1), (0, -1)];
            for (int z = -2; z <= 3; z++)
            {
                foreach ((int x, int y) in z == 3 ? cross[..1] : cross)
                {
                    int reach = z == -2 ? 2 : 1;
                    mesh.Paint(colours[(int)(Maths.Hash(x, y, z) * colours.Length) % colours.Length], .5f, emission: .4f)
                        .Box(new Vector3(x * reach, y * reach, z) * Block, new Vector3(Block), .015f);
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
        flying.Add(new SphereCollider { Radius = .6f });
        flying.Add(new Targetable { aiTarget = true, looping = true });
        flying.Add(new Collidable { parentEffector = rocket });
        flying.Model(name, build).Object.Add(new Flourish { Spin = Vector3.UnitZ * 200 });

        SceneObject nozzle = flying.AddChild("Nozzle", new Vector3(0, 0, -.65f));
        nozzle.Beacon(flame, Vector3.Zero, radius: 1.3f, period: .12f);
        nozzle.Emitter(SpriteShape.Glow, flame, 0, size: .7f, speed: .6f, seconds: .22f).Streaming(70).Growth = .3f;
        nozzle
            .Emitter(trailShape, trail, 0, size: trailShape == SpriteShape.Picture ? .3f : .2f, speed: .7f, seconds: 1.4f)
            .Streaming(45)
            .With(wake => (wake.Growth, wake.Texture) = (1.8f, trailShape == SpriteShape.Picture ? Glyphs.Cloud : null));

        SceneObject wreck = root.Hidden("Wreck");
        wreck.Sounds("firework");
        rocket.explodeParticles = wreck.Add(new Particles());
        wreck.Flash(flame, radius: 4.5f, seconds: .6f, range: 9);
        wreck.Sparks(flame, 40, speed: 14, size: .25f, seconds: 1.3f);
        wreck.Glitter(trail.Faint(1), 24, size: 1.3f, speed: 14, seconds: 1.4f);

        rocket.geo = [flying];
        rocket.health = Health;
        rocket.maxHealth = Health;
        rocket.useHitPrediction = false;
        return root;
    }
}
