using Content.Effects;
using FE;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>What the hall has of the sky: two shafts of moonlight, the dust that drifts in them, and bats in the last week of October.</summary>
internal static class Moonbeams
{
    private const int FramesPerSecond = 60;

    private static readonly Colour Moonlight = Colour.Hex("#5FC8FF");
    private static readonly Colour BatColour = Colour.Hex("#5A4A86");

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        SceneObject sky = hub.Core.Object.AddChild("Moonbeams");
        sky.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("moonbeams", Shafts), Material = new Material(Shader.Added) });

        Particles dust = sky.AddChild("Dust", new Vector3(0, 1.9f, 2.6f)).Glitter(Tints.Gold, 0, 0.14f, 0.12f, 5);
        dust.PlayOnEnable = false;
        dust.Loops = true;
        dust.Duration = 1;
        dust.Rate = 6;
        dust.Volume = new Vector3(4.5f, 1.7f, 1.8f);
        dust.Drag = 0;
        dust.FadeIn = 0.4f;
        hub.Core.backgroundCameraRig = sky.Add(
            new MenuBackground
            {
                particleVFX = dust,
                isHalloween = Clock.UtcNow is { Month: 10, Day: >= 24 },
                bats = [.. Sides.Select(side => Bats(sky, side))],
                delayMin = 10 * FramesPerSecond,
                delayMax = 20 * FramesPerSecond,
            }
        );
    }

    /// <summary>A few of them cross the back of the hall, from this side.</summary>
    private static Particles Bats(SceneObject sky, int side)
    {
        Particles bats = sky.Emitter(SpriteShape.Picture, new Tint(BatColour, BatColour), 5, 0.55f, 0, 0);
        bats.Object.SetLocalPose(new Vector3(side * 6, 2.1f, 1.6f), Rotations.Yaw(-side * 90));
        bats.Texture = Glyphs.Of(Glyph.Bat);
        bats.PlayOnEnable = false;
        bats.Volume = new(0.6f, 0.4f, 0.8f);
        bats.Cone = 6;
        bats.Speed = (2.6f, 3.8f);
        bats.Lifetime = 4.5f;
        bats.FadeOut = 0.1f;
        return bats;
    }

    private static void Shafts(MeshBuilder m)
    {
        Shaft(m, new(-3.4f, 5.4f, 3.2f), new(-1.2f, 0, 2.2f), 1.3f, 0.42f);
        Shaft(m, new(0.9f, 5.4f, 3.2f), new(2.6f, 0, 2.4f), 0.9f, 0.3f);
    }

    /// <summary>A band that faces the camera, brightest along its middle, and gone where it meets the floor.</summary>
    private static void Shaft(MeshBuilder m, Vector3 top, Vector3 foot, float reach, float strength)
    {
        int Corner(Vector3 at, float light) => m.AddVertex(at, -Vector3.UnitZ, Moonlight.WithAlpha(light));

        foreach (int side in Sides)
        {
            Vector3 across = Vector3.UnitX * side * reach;
            m.Quad(Corner(top, strength), Corner(top + across * 0.4f, 0), Corner(foot + across, 0), Corner(foot, 0));
        }
    }
}
