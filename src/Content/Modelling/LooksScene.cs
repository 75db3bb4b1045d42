/*
 * Builds the scene "looks", a show of materials, particles, lights and picture effects for judging
 * them by eye. Build hangs everything under one root, which enters the scene last, when it is
 * complete. The Add methods place things through At on shared columns, figures in the middle,
 * sprites above and behind, small things in front. One camera draws all this into a texture; a
 * second draws nothing of the world, and its Strip then puts that texture on the screen, plain at
 * full size and altered in a row of small pictures.
 */
using Content.Characters;

namespace Content;

/// <summary>Every look that a thing can have, side by side, and every look of a whole picture in a strip above them.</summary>
internal static class LooksScene
{
    private const float Spacing = 1.25f;

    [Scene("looks")]
    private static void Build(Scene scene)
    {
        var root = new SceneObject("Looks");
        root.Add(new Atmosphere { MoonDirection = new(-0.5f, 0.65f, -0.55f), MoonInSky = new(0.42f, 0.02f, 1) });
        root.Add(new Scenery { Build = detail => MeshBuilder.Run(detail, Floor).Model, Field = new(new(-12, -1, -8), new(12, 6, 16)) });
        AddFigures(root);
        AddSprites(root);
        AddStandIns(root);
        AddCameras(root);
        root.Enter(scene);
    }

    private static void Floor(MeshBuilder floor)
    {
        floor.PaintFloor("#1B1E38").Box(new(0, -0.1f, 4), new(24, 0.1f, 24));
        floor.PaintFloor("#454A6C", gloss: 0.35f).Jitter = 0.08f;
        // Twenty rows of twenty slabs, 1.15 apart and 1.13 wide, so the dark box below shows as
        // joints. The division is of whole numbers: slab 45 is column 5 of row 2, at x -5.25 and z
        // -4.7.
        for (int i = 0; i < 400; i++)
            floor.Slab(new(i % 20 * 1.15f - 11, -0.05f, i / 20 * 1.15f - 7), new(1.13f, 0.1f, 1.13f));
        floor.Lamp(new(-3, 2.4f, -1.5f), new(9, 4.6f, 1.6f), 8.5f, 0.52f);
    }

    /// <summary>
    /// Column 3 is the middle, at x 0; column 0 lies at -3.75 and column 6 at 3.75. The thing is
    /// handed back so that calls can go on with it.
    /// </summary>
    private static SceneObject At(SceneObject root, SceneObject thing, float column, float height, float depth)
    {
        root.AddChild(thing).LocalPosition = new Vector3((column - 3) * Spacing, height, depth);
        return thing;
    }

    private static void AddFigures(SceneObject root)
    {
        // The place in this list is the figure's column, so seven looks fill columns 0 to 6 evenly
        // about the middle. Some set a property on the renderer and keep its material, others
        // replace the material.
        Action<MeshRenderer>[] looks =
        [
            skin => skin.Properties.Set("_Flash", 0.5f),
            skin => skin.Properties.Set("_ConcealmentMask", Vector4.UnitX),
            skin => skin.Material = new Material(Shader.Heat),
            skin => skin.Material = new Material(Shader.Heat).Set("heat", 0.35f),
            skin => skin.Material = new Material(Shader.Frozen),
            skin => skin.Material = new Material(Shader.Cloak).Set("_Distortion", 1),
            skin => skin.Properties.Set("_TintColour", Colour.Green),
        ];
        for (int i = 0; i < looks.Length; i++)
        {
            SceneObject figure = At(root, Figures.Mannequin("fox", "sack", ThiefMachine.Shared).Object, i, 0, 0);
            // Half a turn, towards the camera, which stands on the side of negative z.
            figure.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
            figure.Add<Heist.BoostedLightprobe>();
            // A figure has several renderers, and a look must go on each, or parts of it would
            // keep their usual one.
            foreach (MeshRenderer skin in figure.GetAllInChildren<MeshRenderer>(true))
                looks[i](skin);
        }
    }

    private static void AddSprites(SceneObject root)
    {
        foreach (SpriteShape shape in Enum.GetValues<SpriteShape>())
        {
            // The column is the number of the enum value, so a new shape gets its own place
            // without a change here.
            At(root, new SceneObject($"{shape}"), (int)shape, 1.9f, 1)
                .Add(
                    new Particles
                    {
                        Shape = shape,
                        Loops = true,
                        Rate = 8,
                        Speed = 0.5f,
                        Size = 0.3f,
                        Spin = (-90, 90),
                        Colour = Colour.Hex("#FFC845"),
                        Texture = shape == SpriteShape.Picture ? Resources.StandIn<Texture>() : null,
                    }
                );
        }

        // Column 4.5 falls between two figures, and the depth puts it in front of them. The line's
        // points count from this object, as it is not in world space.
        SceneObject spot = At(root, new SceneObject("Aim"), 4.5f, 0.2f, -1.2f);
        spot.Add(new Light { Colour = new(2.4f, 0.2f, 0.2f), Range = 1.6f });
        spot.Add(new Glow { Radius = 0.45f, Colour = Colour.Hex("#FF3040E0") });
        spot.Add(
            new LineRenderer
            {
                InWorldSpace = false,
                Points = [Vector3.Zero, new(9, 5, 4)],
                Width = 0.04f,
                Colour = Colour.Hex("#FF3040"),
            }
        );
    }

    private static void AddStandIns(SceneObject root)
    {
        At(root, new SceneObject("Trap"), 1.5f, 0, -1.2f)
            .Add(
                new MeshRenderer
                {
                    Mesh = Resources.StandIn<Mesh>(),
                    Material = new Material(Shader.World).Set("_OutlineWidth", 0.004f).Set("_OutlineColour", Colour.White),
                }
            );
    }

    private static void AddCameras(SceneObject root)
    {
        // Takes the size of the screen at the time of building and does not follow a later change.
        var picture = new RenderTexture(Screen.Width, Screen.Height);
        SceneObject eye = At(root, new SceneObject("Camera"), 3, 2.2f, -6.4f);
        // About 7 degrees downward, so that from 2.2 m up the middle of the picture meets the
        // figures at about 1.4 m.
        eye.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.13f);
        Camera world = eye.Add(new Camera { FieldOfView = 44, Target = picture });

        var bubble = new CommandList();
        // The order matters: the copy is taken before the sphere is drawn over the same target,
        // and the borrowed texture is given back only after that draw. As this runs after the
        // opaque things, the copy holds those.
        bubble.Borrow("_SceneCopy");
        bubble.Copy(TextureSlot.CameraTarget, (PropertyId)"_SceneCopy");
        Mesh sphere = MeshBuilder.Mesh("bubble", ball => ball.Ball(Vector3.Zero, 0.5f, 24));
        bubble.DrawMesh(sphere, Matrix4x4.CreateTranslation(0.4f, 0.4f, -1.5f), new(Shader.Distortion));
        bubble.GiveBack("_SceneCopy");
        world.AddCommands(CameraStage.AfterOpaque, bubble);

        SceneObject strip = root.AddChild("Strip");
        // It clears nothing and shows no layer, for it is there only to have Strip called after it
        // and to give the eyepieces a flat projection. Its depth of 1 is meant to bring it after
        // the world's camera.
        strip.Add(
            new Camera
            {
                Depth = 1,
                Clear = CameraClear.Nothing,
                CullingMask = LayerMask.None,
                ParallelSize = 2.5f,
                Near = -1,
            }
        );
        strip.Add(new Strip { Picture = picture });
    }

    private sealed class Strip : Component, IAfterCamera
    {
        private readonly Material[] copies = [new Material(Shader.Fade).Set("_FadeLevel", 0.4f), new(Shader.Vcr), new(Shader.NightVision)];
        private readonly Material[] eyepieces = [new(Shader.Scope), new(Shader.Pixelated)];
        private readonly Mesh quad = Mesh.Quad();

        public RenderTexture? Picture { get; init; }

        public void OnAfterCamera()
        {
            // A fifth of the screen each way keeps the proportions of the whole picture; at 1920 x
            // 1080 each copy is 384 x 216.
            Vector2 size = Screen.Size / 5;
            // The plain picture covers the whole screen, so it must come before the small ones.
            Graphics.Copy(Picture, null);
            for (int i = 0; i < copies.Length; i++)
                Graphics.Copy(Picture, null, copies[i], area: new Rect(i * size.X, 4 * size.Y, size.X, size.Y));
            for (int i = 0; i < eyepieces.Length; i++)
            {
                // Set here, since the materials are made before Picture is assigned.
                eyepieces[i].MainTexture = Picture;
                // The projection spans heights from -2.5 to 2.5, so a quad at 2 lies in the top
                // fifth, level with the copies. At 16 to 9 these end at about x 0.89, just left of
                // the first eyepiece.
                Graphics.DrawMesh(quad, Matrix4x4.CreateTranslation(1.5f + i, 2, 1), eyepieces[i]);
            }
        }
    }
}
