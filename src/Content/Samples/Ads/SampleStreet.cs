/*
 * Makes the setting shared by the ad scenes: sky and fog, the paved square with its buildings, and
 * the main camera. A scene calls AddStreet with its own furnish action, which Build runs after the
 * common pieces and before the distant streets. The geometry is made by a callback that takes a
 * level of detail, so furnish should only draw into the kit it is given.
 */
using Content.Levels;
using static Content.Levels.CommonPieces;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Samples;

/// <summary>The little square behind the museum in which ads are tried out and made. It is looked at from -z.</summary>
internal static class SampleStreet
{
    public static readonly Plot Square = new(-13, 13, -13, 9);

    /// <summary>The place with what <paramref name="furnish"/> adds to it, and a camera in it.</summary>
    public static Camera AddStreet(this Scene scene, Action<LevelKit> furnish, Vector3 eye, Vector3 focus)
    {
        var set = new SceneObject("Street");
        set.Add(
            new Atmosphere
            {
                MoonDirection = new(-0.5f, 0.7f, -0.45f),
                MoonInSky = new(0.2f, 0.3f, 1),
                FogColour = new(0.045f, 0.085f, 0.22f),
                Vignette = 0.45f,
            }
        );
        // The scene's name is the cache name, which keeps the differently furnished squares apart.
        // A new kit is made whenever Build is called, for the detail asked for and the starting
        // eye.
        set.Add(
            new Scenery
            {
                CacheName = scene.Name,
                Build = detail => Build(new LevelKit(eye, detail), furnish),
                Field = new Bounds(new(-20, -2, -20), new(20, 14, 16)),
            }
        );
        scene.Add(set);

        var holder = new SceneObject("Camera") { Tag = Camera.MainTag };
        holder.SetLocalPose(eye, Rotations.Look(focus - eye));
        holder.Add<SoundListener>();
        // The interface layer is left out, so this camera draws the world only.
        Camera camera = holder.Add(new Camera { FieldOfView = 50, CullingMask = LayerMask.All.Without(Layers.Interface) });
        scene.Add(holder);
        return camera;
    }

    private static Model Build(LevelKit kit, Action<LevelKit> furnish)
    {
        kit.Land(new(-160, 160, -160, 160, -0.12f), "#2A2E4C", LevelSurfaces.Stone);
        // The outer band of 2 gets the lighter colour: x beyond 11 of 13, z beyond 7 of 9 or below
        // -11 of -13. A tile at (12, 0) is in the band and one at (0, 0) is not.
        kit.Tiles(Square, 1.1f, at => MathF.Abs(at.X) > 11 || at.Z is > 7 or < -11 ? "#6A6C8E" : "#4A4F72");
        // Three wings close the square. No wing is put at yaw 0, and the backdrop's streets run
        // beyond, at z 24 and 48.
        foreach (float yaw in (float[])[90, 180, 270])
        {
            using (kit.Mesh.At(Vector3.Zero, yaw))
                kit.Wing(-13, 13, 13, 6.2f, (int)yaw);
        }
        foreach (int side in Sides)
        {
            kit.Put(Bench, side * 12.2f, -2, yaw: side * 90);
            kit.Put(Planter, side * 11.8f, -6);
            kit.Lamp(side * 10.5f, -8, side > 0 ? 180 : 0);
            kit.Tree(side * 11.2f, 6.6f, 2.7f, side + 3);
        }
        furnish(kit);
        kit.Backdrop(() =>
        {
            kit.Street(new(-50, 0, 24), new(50, 0, 24), 9, 14, 11, new("#343A66", "#4B4A78", "#54496E", "#434E7C") { IsNear = true });
            kit.Street(new(-70, 0, 48), new(70, 0, 48), 15, 24, 12, new("#434C80", "#47508A") { Frontage = 11 });
        });
        return kit.Mesh.Model;
    }
}
