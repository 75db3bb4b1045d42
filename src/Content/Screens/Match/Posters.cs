/*
 * Ties each level to its loading picture, from the scene it is photographed in to the sprite the
 * menus load. Register gives every level a "poster_" scene, set up by Stage, and a "loading_"
 * sprite, whose pixels Read decodes only when they are asked for. Prefetch asks for them early on
 * another thread. Check reports levels that lack a picture, a blurb or a proper line in the map
 * table.
 */
using Content.Characters;
using Content.Levels;

namespace Content.Screens;

/// <summary>
/// The levels' loading pictures. They are photographs of the scenes "poster_…", kept as files because a picture must be there
/// before its level is; docs/architecture.md says how to take them.
/// </summary>
internal static class Posters
{
    public const int Width = 1600;
    public const int Height = 900;

    private const float FieldOfView = 44;

    /// <summary>Decodes them all in the background, a screen before the map select shows several at once.</summary>
    public static void Prefetch()
    {
        if (!Graphics.HasDevice)
            return;
        // The sprites are loaded here on the caller's thread, and only the decoding goes to the
        // task: reading Pixels is what sets off the deferred work.
        Texture[] pictures = [.. Level.All.Select(level => Resources.Load<Sprite>($"loading_{level.Name}")!.Texture)];
        Task.Run(() => Array.ForEach(pictures, picture => _ = picture.Pixels));
    }

    [Recipes]
    private static void Register()
    {
        foreach (Level level in Level.All)
        {
            string name = $"loading_{level.Name}";
            Scenes.Register($"poster_{level.Name}", scene => Stage(scene, level));
            // Both lambdas run later, but each pass of the loop has its own level and name, so
            // they keep the right ones.
            Resources.Register(name, () => new Sprite(Read(PathOf(level.Name))) { Name = name });
        }
    }

    /// <summary>What the menus need of a level, its boards' pictures included.</summary>
    [Check]
    private static void Check(CheckReport report)
    {
        GameData.StartOffline();
        foreach (string name in Level.All.Select(level => level.Name))
        {
            if (!DataFiles.Exists(PathOf(name)))
                report.Fault(PathOf(name), "the level has no loading picture");
            // About returns an empty string for a missing text, which makes the gap invisible on
            // screen and is why it is looked for here.
            if (MapBlurb.About(name).Length == 0)
                report.Fault("text/match_text.csv", $"'ABOUT_{name}' is missing; the map select shows it");
            // The group is looked at only once the level has a line; a line without any list of
            // groups counts as lacking it.
            if (Constants.GetMapInfo(name) is not { } map)
                report.Fault("tables/maps.csv", $"the level '{name}' has no line");
            else if (map.brandedTextureIdGroups?.Contains(BoardFaces.TextureIdOf(name)) != true)
                report.Fault("tables/maps.csv", $"the boards of the level '{name}' need the group '{BoardFaces.TextureIdOf(name)}'");
        }
    }

    /// <summary>
    /// Loading and checking share this path, so the check looks for the very file that will be
    /// read.
    /// </summary>
    private static string PathOf(string level) => $"content/pictures/loading_{level}.jpg";

    private static Texture Read(string path)
    {
        // The size is promised before the file is opened, so the decoded picture has to match it
        // exactly.
        var picture = Texture.Deferred(Width, Height, () =>
        {
            if (Bitmap.Decode(DataFiles.ReadBytes(path)) is { Width: Width, Height: Height } bitmap)
                return bitmap.Pixels;
            Vq8.Debug.LogError($"{path} is no picture of {Width} x {Height}");
            // A file that fails to decode or has another size is logged and replaced by zeroed
            // pixels of the promised size, 1600 x 900 x 4 = 5,760,000 bytes.
            return new byte[Width * Height * 4];
        });
        picture.Mips = true;
        return picture;
    }

    private static void Stage(Scene scene, Level level)
    {
        LevelPlan plan = level.Plan();
        scene.Add(plan.Root);
        (int cover, string left, string right) = level.Sitting;
        SceneObject tripod = scene.Add("Tripod");
        CoverPlan spot = plan.Cover(cover);
        // The tripod stands 2.3 from the cover, on the side it faces, and turns towards a point 75
        // ahead of the postcard's pose. Height is dropped from that direction so the tripod stays
        // upright.
        Vector3 feet = spot.Position + Joinery.Heading(spot.Facing) * 2.3f;
        Vector3 landmark = plan.Postcard.Position + plan.Postcard.Rotation * Vector3.Forward * 75;
        tripod.SetPose(feet, Rotations.Look((landmark - feet).Flat));

        // The eye is behind the figures and 1.35 to the right, which puts them left of the middle
        // with the landmark beyond. Their yaws of 165 and 150 turn them back towards it.
        SceneObject eye = tripod.AddChild("Eye", new(1.35f, 1.15f, -3.7f));
        eye.LocalRotation = Rotations.Euler(-2, 0, 0);
        eye.Add(new Camera { FieldOfView = FieldOfView, Clear = CameraClear.Sky });
        tripod.AddChild("Key light", new(1.2f, 1.7f, -2)).Add(new Light { Colour = new(2.2f, 1.6f, 1.1f), Range = 6 });
        Pose(left, "crouch", new(-0.5f, 0, 0.15f), 165);
        Pose(right, "hero", new(0.5f, 0, 0), 150);

        void Pose(string mask, string clip, Vector3 place, float yaw) =>
            tripod.AddChild(Figures.Mannequin(mask, "sack", Clips.Repeating(clip)).Object).SetLocalPose(place, Rotations.Yaw(yaw));
    }
}
