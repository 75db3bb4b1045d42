using Content.Characters;

namespace Content.Screens;

/// <summary>The place behind the title: the ridge of a roof before a very large moon. Figures stand on its x axis.</summary>
internal static class Ridge
{
    /// <summary>It looks away from the menus' other places.</summary>
    private static readonly Vector3 Origin = new(0, 0, 300);
    private static readonly Vector3 Moon = new(0, 14, 230);

    public static SceneObject Build(Group curtain)
    {
        var root = new SceneObject("Ridge") { LocalPosition = Origin };
        root.Add(
            new Atmosphere
            {
                MoonDirection = new(-0.35f, 0.55f, -0.75f),
                MoonLight = new(0.34f, 0.42f, 0.62f),
                MoonInSky = Moon,
                MoonGlowStrength = 0.6f,
                AmbientAbove = new(0.07f, 0.095f, 0.21f),
                RimLight = new(0.75f, 0.95f, 1.6f),
                Exposure = 1.2f,
                Vignette = 0.45f,
                Fog = new Fog(0.02f, 0.1f, -6, 14),
                FogFromAfar = new Fog(0.02f, 0.1f, -6, 14),
                FogColour = new(0.06f, 0.1f, 0.27f),
            }
        );
        Scenery scenery = root.Add(
            new Scenery
            {
                Enabled = false,
                Build = detail => MeshBuilder.Run(detail, Model).Model,
                Field = new(Origin + new Vector3(-8, -3, -12), Origin + new Vector3(8, 5, 3)),
                CacheName = "ridge",
            }
        );
        root.Add(
            new LateScenery
            {
                Scenery = scenery,
                Cast = root.AddChild(Chase().Hidden()),
                Curtain = curtain,
            }
        );
        root.AddChild("Warm light", new Vector3(1.5f, 1.8f, -3.4f)).Add(new Light { Colour = new(3.6f, 2.4f, 1.4f), Range = 9 });
        return root;
    }

    /// <summary>Four thieves on the run, and the Warden's beam on the last sack.</summary>
    private static SceneObject Chase()
    {
        var ridge = new SceneObject("Chase");
        (string Mask, string Bag, Gait Gait)[] crew =
        [
            ("moth", "sack", Gait.Sprint),
            ("owl", "rucksack", Gait.Run),
            ("hare", "basket", Gait.Sprint),
            ("fox", "sack", Gait.Run),
        ];
        foreach ((int place, (string mask, string bag, Gait gait)) in crew.Index())
        {
            Figure thief = Figures.Mannequin(mask, bag, Clips.Repeating(new GaitClip(mask, Rig.Thief, gait) { FixedSpeed = gait.Speed }));
            ridge.Stand(thief, -0.5f + place * 1.05f, 103).Object.Get<Animator>()!.Speed = 0.5f + place * 0.023f;
        }

        var mark = new Vector3(-0.75f, 0.78f, 0);
        Figure warden = ridge.Stand(Figures.Sniper(), -3.75f, 90);
        warden.Aim = ridge.AddChild("Aim", new Vector3(-3.75f, 1.55f, 0));
        warden.Aim.LookAt(mark);
        var beam = Colour.Hex("#FF2030");
        warden.Muzzle!.Add(
            new LineRenderer
            {
                Points = [Vector3.Zero, Vector3.UnitZ * 1.65f],
                InWorldSpace = false,
                Width = 0.025f,
                Colour = beam,
            }
        );
        warden.Muzzle.AddChild("Mark", Vector3.UnitZ * 1.65f).Add(new Glow { Radius = 0.25f, Colour = beam.WithAlpha(0.8f) });
        return ridge;
    }

    [BankPiece]
    private static void AddPose(Bank bank)
    {
        bank.Director._camDataInitial = bank.AddPose(
            "Title",
            null,
            Origin + new Vector3(0, 1.3f, -9.6f),
            Origin + new Vector3(0, 1.4f, 0),
            30
        );
        bank.Director._camDataInitial._farClipDistance = 400;
    }

    private static Figure Stand(this SceneObject ridge, Figure figure, float across, float yaw)
    {
        ridge.AddChild(figure.Object).SetLocalPose(new Vector3(across, 0.02f, 0), Rotations.Yaw(yaw));
        ridge.Add(new Arrival { Figure = figure.Object });
        return figure;
    }

    private static void Model(MeshBuilder builder)
    {
        using MeshBuilder.Frame place = builder.At(Origin);
        Roof(builder);
        Chimney(builder, 4.15f);
        builder.Role = PieceRole.Backdrop;
        builder.Jitter = 0;
        for (int house = 0; house < 54; house++)
            House(builder, house);
        builder.Paint("#2C3566").Box(new Vector3(0, -8, 80), new Vector3(140, 16, 1), 0);
        FullMoon(builder);
    }

    private static void Roof(MeshBuilder builder)
    {
        const float Slope = -34;
        using (builder.At(new Vector3(0, -0.12f, -0.1f), pitch: Slope))
        {
            builder.Paint("#141A3A").Box(new Vector3(0, -0.08f, -2), new Vector3(18, 0.06f, 4), 0);
            builder.Jitter = 0.12f;
            for (int row = 0; row < 11; row++)
            {
                for (int x = -25; x <= 25; x++)
                {
                    using (builder.At(new Vector3((x + row % 2 / 2f) * 0.34f, 0, -0.16f - row * 0.36f), pitch: 7))
                        builder.Paint("#3C4470", 0.55f).Box(Vector3.Zero, new Vector3(0.33f, 0.055f, 0.42f), 0.022f);
                }
            }
        }
        builder.Paint("#141A3A").Box(new Vector3(0, -0.5f, 0.1f), new Vector3(18, 1, 0.1f), 0);
        for (int x = -20; x <= 20; x++)
            builder.Paint("#525D92", 0.5f).Box(new Vector3(x * 0.42f, -0.04f, 0), new Vector3(0.41f, 0.12f, 0.5f), 0.05f);
    }

    private static void Chimney(MeshBuilder builder, float across)
    {
        for (int course = 0; course < 6; course++)
        {
            for (int brick = 0; brick < 4; brick++)
            {
                var at = new Vector3(
                    across + (brick % 2 - 0.5f) * 0.36f + course % 2 * 0.05f,
                    0.05f + course * 0.23f,
                    (brick / 2 - 0.5f) * 0.36f
                );
                builder.Paint("#7A4E58").Box(at, new Vector3(0.35f, 0.22f, 0.35f));
            }
        }
        builder.Paint("#B9BCCB", 0.2f).Box(new Vector3(across, 1.4f, 0), new Vector3(0.98f, 0.13f, 0.96f), 0.04f);
        foreach (float side in (float[])[-0.21f, 0.21f])
        {
            builder
                .Paint("#A5654B")
                .Lathe(new Vector3(across + side, 1.45f, 0), 16, (0.13f, 0), (0.11f, 0.3f), (0.15f, 0.32f), (0.15f, 0.39f), (0.09f, 0.39f));
        }
    }

    public static void House(MeshBuilder builder, int number)
    {
        const float Street = -14;
        int row = number / 18;
        var size = new Vector3(2.6f + row + 1.5f * Maths.Hash(number, 3), 11 + row * 1.2f + (3.4f + row) * Maths.Hash(number, 4), 3);
        using MeshBuilder.Frame plot = builder.At(
            new Vector3((number % 18 - 8.5f) * (3.7f + 1.7f * row), Street + size.Y, 34 + 20 * row + number % 2)
        );
        builder.Paint("#2C3566").Box(new Vector3(0, -size.Y / 2, 0), size, 0);
        if (number % 3 == 0)
            builder.Extrude([new(-size.X / 2 - 0.1f, 0), new(size.X / 2 + 0.1f, 0), new(0, size.X * 0.42f)], size.Z, 0);
        else
            builder.Box(new Vector3(size.X * 0.25f, 0.35f, 0), new Vector3(0.4f, 0.7f, 0.4f), 0);

        builder.LitWindows(number, size.X, -size.Z / 2, storeys: 5, share: 0.22f);
    }

    private static void FullMoon(MeshBuilder builder)
    {
        (float X, float Y, float Radius)[] craters =
        [
            (-13, 12, 6.5f),
            (10, 17, 4.5f),
            (16, -3, 6),
            (-6, -9, 5.5f),
            (-22, -4, 4),
            (3, 3, 3.5f),
            (-3, 23, 3),
            (22, 10, 2.6f),
        ];
        using MeshBuilder.Frame sky = builder.At(Moon);
        Disc("#B9C6F2", Vector3.Zero, 38);
        foreach ((float x, float y, float radius) in craters)
        {
            Disc("#8E9FDC", new Vector3(x, y, -1), radius);
            Disc("#9FAFE6", new Vector3(x + 0.5f, y - 0.6f, -2), radius * 0.82f);
        }

        void Disc(string colour, Vector3 middle, float radius)
        {
            (builder.Colour, builder.Surface) = (Colour.Hex(colour), Surface.Celestial(halo: 0.1f));
            builder.Face(
                -Vector3.UnitZ,
                [.. Enumerable.Range(0, 72).Select(step => middle + Rotations.Euler(0, 0, step * 5) * Vector3.UnitX * radius)]
            );
        }
    }
}
