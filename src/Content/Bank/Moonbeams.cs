using Content.Effects;
using FE;
using static Content.Levels.Joinery;

namespace Content.Screens;

/// <summary>What the hall has of the sky: two shafts of moonlight, and the dust that drifts in them.</summary>
internal static class Moonbeams
{
    private static readonly Colour Moonlight = Colour.Hex("#5FC8FF");

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        SceneObject sky = hub.Core.Object.AddChild("Moonbeams");
        sky.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("moonbeams", Shafts), Material = new Material(Shader.Added) });

        Particles dust = sky.AddChild("Dust", new Vector3(0, 1.9f, 2.6f)).Glitter(Tints.Gold, 0, .14f, .12f, 5);
        (dust.PlayOnEnable, dust.Loops, dust.Duration, dust.Rate) = (false, true, 1, 6);
        (dust.Volume, dust.Drag, dust.FadeIn) = (new Vector3(4.5f, 1.7f, 1.8f), 0, .4f);
        hub.Core.backgroundCameraRig = sky.Add(new MenuBackground { particleVFX = dust });
    }

    private static void Shafts(MeshBuilder m)
    {
        Shaft(m, new(-3.4f, 5.4f, 3.2f), new(-1.2f, 0, 2.2f), 1.3f, .42f);
        Shaft(m, new(.9f, 5.4f, 3.2f), new(2.6f, 0, 2.4f), .9f, .3f);
    }

    /// <summary>A band that faces the camera, brightest along its middle, and gone where it meets the floor.</summary>
    private static void Shaft(MeshBuilder m, Vector3 top, Vector3 foot, float reach, float strength)
    {
        int Corner(Vector3 at, float light) => m.AddVertex(at, -Vector3.UnitZ, Moonlight.WithAlpha(light));

        foreach (int side in Sides)
        {
            Vector3 across = Vector3.UnitX * side * reach;
            m.Quad(Corner(top, strength), Corner(top + across * .4f, 0), Corner(foot + across, 0), Corner(foot, 0));
        }
    }
}
