/*
 * Puts the van scene into the bank: the night's atmosphere, two camera poses and the tree of
 * objects that MMVan3D is given to work with. Whatever rides on the springs hangs under Body,
 * while road, wheels and houses hang outside it and stay level. Models are drawn in the shell's
 * space and mirrored in depth when built, so a position taken from that space must have its z
 * negated by hand before it is used for an object. AddModel gives lit meshes, and AddBackground
 * gives street meshes with the moonlight baked into their colours.
 */
using Content.Characters;
using Content.Levels;
using Content.Round;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The van on its street, seen from the side. Nothing here is scenery, since all of it moves, and the sniper watches it too.</summary>
internal static class VanPlace
{
    /// <summary>
    /// Metres a second, shared by road and houses so that both pass at the same rate: the road
    /// loops in 3.6 / 6.5, about 0.55 seconds, and the houses in 21 / 6.5, about 3.2.
    /// </summary>
    private const float Speed = 6.5f;

    /// <summary>
    /// Picked by seat index, so it needs at least as many entries as VanShell.Seats.
    /// </summary>
    private static readonly string[] Pastimes = ["sit-swinging", "sit-plotting", "sit-drumming", "sit-swinging"];
    /// <summary>
    /// Used both for the atmosphere and for the colours baked in Moonlit, so lit van and painted
    /// street agree on where the light comes from.
    /// </summary>
    private static readonly Vector3 Moon = new(-0.35f, 0.55f, -0.85f);
    /// <summary>
    /// Stated by hand, because the mesh is deferred and its bounds are given before it is built.
    /// The police beacons reach 3.01; anything taller than 3.2 needs larger bounds. The depth is
    /// symmetrical, so mirroring doesn't matter here.
    /// </summary>
    private static readonly Bounds Extent = new(new(-3.2f, 0, -1.3f), new(3.3f, 3.2f, 1.3f));

    [BankPiece]
    private static void Build(Bank bank)
    {
        SceneObject set = bank.AddSet("Van's night");
        set.Add(
            new Atmosphere
            {
                MoonDirection = Moon,
                MoonLight = new(0.29f, 0.36f, 0.53f),
                MoonInSky = new(0.36f, 0.2f, 1),
                AmbientAbove = new(0.085f, 0.11f, 0.23f),
                AmbientBelow = new(0.06f, 0.045f, 0.07f),
                Fog = new Fog(0.03f, 0.1f, -2, 11),
                FogFromAfar = new Fog(0.03f, 0.1f, -2, 11),
                FogColour = new(0.05f, 0.085f, 0.22f),
                Exposure = 1.2f,
                Vignette = 0.45f,
            }
        );
        Vector3 origin = Bank.VanOrigin;
        // Both poses look from negative z, which is why the models have to be mirrored. The end
        // pose stands 1.3 closer than this one and nearly straight on.
        bank.Director._camDataInsideVanStart = bank.AddPose(
            "Van start",
            set,
            origin + new Vector3(-1.3f, 1.9f, -10.4f),
            origin + new Vector3(0, 1.2f, -1),
            30
        );
        CameraData end = bank.Director._camDataInsideVanEnd = bank.AddPose(
            "Van end",
            set,
            origin + new Vector3(0.1f, 1.75f, -9.1f),
            origin + new Vector3(0.1f, 1.16f, -1),
            30
        );
        (end._useStandardValues, end._moveTime) = (false, 3);
        // Only the end pose turns its standard values off and carries its own time and easing, so
        // the three second approach slows down as it arrives.
        end._moveEasingType = end._rotateEasingType = Easing.Ease.Out;
        AddVan(bank.World.AddChild("Van", origin));
    }

    private static void AddVan(SceneObject root)
    {
        // The springs' animator sits on the root and finds this child by name, so the name must
        // stay VanMotion.Body.
        SceneObject body = root.AddChild(VanMotion.Body);
        SceneObject junk = body.AddModel("Junk", Extent, VanFittings.Junk).Hidden();
        // The junk has its own animator below Body, so its hops come on top of the movement of the
        // springs.
        junk.Add(new Animator { Machine = VanMotion.Junk() });
        SceneObject bag = body.AddModel("Bag", new Bounds(new(-0.3f, 0, -0.3f), new(0.3f, 0.6f, 0.3f)), VanFittings.Loot).Hidden();
        SceneObject passing = root.AddChild("Passing");
        root.Add(new Animator { Machine = VanMotion.Springs() });
        root.Add(
            new SpotEffectWithFade
            {
                dub = true,
                cues =
                [
                    Cue("idle", "engine"),
                    Cue("start", "engine-start"),
                    Cue("cruise", "van-cruise"),
                    Cue("cruise_quiet", "van-homeward"),
                    Cue("cruise_siren", "van-police"),
                ],
            }
        );
        // The initialisers create the objects as they run. The two sets of passengers take the
        // same seats and are told apart by name, and all of them start hidden. The bag's resting
        // place is already in scene space: z -0.5 is on the open side, towards the camera.
        root.Add(
            new MMVan3D
            {
                _thiefVanInterior = AddGetaway(body),
                _policeVanInterior = AddPolice(body),
                _thieves = AddPassengers(body, "Seat"),
                _endOfRoundThieves = AddPassengers(body, "Homeward seat"),
                _driver = AddFigure(body, "Driver", VanMotion.Driver(), VanShell.DriversSeat, yaw: 90),
                _floorDebris = junk,
                _bagRoot = bag,
                _bagAnimator = bag.Add(new Animator { Machine = VanMotion.Bag(new(-2.4f, VanShell.FloorHeight, -0.5f)) }),
                _bagSlideAudio = bag.AddCue("bag-grab"),
                _rollingBackgroundRoot = passing,
                _leftRoller = AddRoad(root),
                _rightRoller = AddHouses(passing),
            }
        );
    }

    private static SceneObject AddGetaway(SceneObject body)
    {
        SceneObject van = body.AddModel("Getaway van", Extent, VanFittings.Getaway).Hidden();
        // These positions are in scene space, so the negative z puts the lamps on the open side,
        // in front of the passengers' faces.
        foreach (float x in (float[])[-1.6f, 0.3f])
        {
            van.AddChild("Lamp", new(x, 2.2f, -0.7f)).Add(new Light { Colour = new(1.55f, 0.92f, 0.45f), Range = 4.2f });
            van.AddChild("Glow", new(x, 2.5f, -0.3f)).Add(new Glow { Radius = 0.7f, Colour = Colour.Hex("#FFB050").WithAlpha(0.16f) });
        }
        AddHeadlight(van);
        return van;
    }

    private static SceneObject AddPolice(SceneObject body)
    {
        SceneObject van = body.AddModel("Police van", Extent, VanFittings.Police).Hidden();
        van.AddChild("Lamp", new(-0.6f, 2.2f, -0.8f)).Add(new Light { Colour = new(0.95f, 1.1f, 1.3f), Range = 5 });
        foreach (
            (string name, float x, Vector3 colour) in new[]
            {
                ("Red", 0.56f, new Vector3(1, 0.1f, 0.16f)),
                ("Blue", 1.04f, new Vector3(0.12f, 0.3f, 1)),
            }
        )
        {
            // The names must match those given to Flashing below. The light hangs at z -1.1,
            // nearer the camera than the modelled beacon, which ends up around -0.55 after
            // mirroring.
            SceneObject beacon = van.AddChild(name, new(x, 2.95f, -1.1f));
            beacon.Add(new Light { Colour = colour * 2.4f, Range = 7 });
            beacon.Add(new Glow { Radius = 1.5f, Colour = new Colour(colour.X, colour.Y, colour.Z, 0.5f) });
        }
        van.Add(new Animator { Machine = Clips.Repeating(VanMotion.Flashing("Red", "Blue")) });
        AddHeadlight(van);
        return van;
    }

    /// <summary>
    /// Sits at the shell's headlight, modelled at z 0.76 and so found at -0.76 here, and a little
    /// ahead of the nose.
    /// </summary>
    private static void AddHeadlight(SceneObject van) =>
        van.AddChild("Headlight", new(3.15f, 0.95f, -0.76f))
            .Add(new Glow { Radius = 1.1f, Colour = Colour.Hex("#FFD890").WithAlpha(0.5f) });

    /// <summary>
    /// One figure for each seat, whose index also chooses the pastime. The yaw of 180 turns them to
    /// the camera, with their backs to the far wall.
    /// </summary>
    private static SceneObject[] AddPassengers(SceneObject body, string name) =>
        [
            .. VanShell.Seats.Select(
                (x, seat) =>
                    AddFigure(
                            body,
                            $"{name} {seat}",
                            VanMotion.Passenger(Pastimes[seat]),
                            new(x, VanShell.FloorHeight, VanShell.BenchDepth),
                            yaw: 180
                        )
                        .Hidden()
            ),
        ];

    /// <param name="place">In the shell's space.</param>
    private static SceneObject AddFigure(SceneObject body, string name, StateMachine machine, Vector3 place, float yaw)
    {
        SceneObject figure = body.AddChild(Figures.Unmasked(name, machine).Object);
        figure.Get<Figure>()!.Skin.CastsShadow = false;
        // The place comes in the shell's space, so z is negated to match the mirrored meshes:
        // BenchDepth of -0.56 becomes 0.56, the side away from the camera.
        figure.SetLocalPose(place with { Z = -place.Z }, Rotations.Yaw(yaw));
        return figure;
    }

    private static Animator AddRoad(SceneObject root)
    {
        SceneObject roller = root.AddChild("Road roller");
        roller.AddBackground("Road", new Bounds(new(-12, -0.2f, -9), new(16, 0.3f, 4)), VanStreet.Road, Detail.Full);
        AddShadow(roller);
        // One clip moves the road and turns the wheels, so they stay in step at whatever speed the
        // animator is given.
        PropertyClip clip = VanMotion.Passing("Road", VanStreet.RoadLength, Speed);
        // Only the two wheels on the camera's side are made. Their height of 0.42 is the first
        // size passed on in VanFittings.Wheel, which puts the tread on the road.
        foreach ((string name, float x) in new[] { ("Back wheel", -1.75f), ("Front wheel", 1.95f) })
        {
            roller.AddModel(name, new Bounds(new(-0.5f), new(0.5f)), VanFittings.Wheel, Detail.Full).LocalPosition = new Vector3(
                x,
                0.42f,
                -1.08f
            );
            // 432 degrees is six times 72, the angle between two nuts, so the wheel looks the same
            // when the loop starts again. Another angle should also be a multiple of 72.
            clip.Move(name, Property.Roll, 0, -432, Ease.Linear);
        }
        // With a speed of 0 the road stands still until the speed is raised through the animator
        // returned here.
        return roller.Add(new Animator { Machine = Clips.Repeating(clip), Speed = 0 });
    }

    /// <summary>A dark patch under the van that fades out towards its rim.</summary>
    private static void AddShadow(SceneObject road)
    {
        // The alpha is 0.7 in the middle and falls to 0 over the outer ninth of the width and the
        // outer fifth of the depth. At X 0.05 and Y 0.5 it is 0.7 * 0.45, about 0.32.
        var patch = Texture.Painted(32, 16, at =>
            Theme.Ink.WithAlpha(0.7f * MathF.Min(1, 9 * MathF.Min(at.X, 1 - at.X)) * MathF.Min(1, 5 * MathF.Min(at.Y, 1 - at.Y)))
        );
        // Lies 0.01 above the stones, whose tops are at 0, so that the two surfaces don't fight
        // for the same depth.
        SceneObject shadow = road.AddMesh(Mesh.Tile(), new Material(Shader.Blended) { MainTexture = patch });
        (shadow.LocalPosition, shadow.LocalScale) = (new Vector3(0.1f, 0.01f, -0.1f), new Vector3(6.8f, 1, 3.2f));
    }

    private static Animator AddHouses(SceneObject passing)
    {
        SceneObject houses = passing.AddBackground("Houses", new Bounds(new(-24, -0.2f, 2), new(44, 7, 12)), VanStreet.Houses, Detail.Near);
        // The glows are children of the houses and so travel with them. Lanterns gives places in
        // the model's space, hence the negated z.
        foreach (Vector3 flame in VanStreet.Lanterns())
        {
            houses
                .AddChild("Glow", flame with { Z = -flame.Z })
                .Add(new Glow { Radius = 1.1f, Colour = Palette.AmberGlow.WithAlpha(0.5f) });
        }

        return passing.Add(
            new Animator { Machine = Clips.Repeating(VanMotion.Passing("Houses", VanStreet.BlockLength, Speed)), Speed = 0 }
        );
    }

    /// <summary>One detail serves every quality: the van is only ever seen from close by.</summary>
    private static SceneObject AddModel(
        this SceneObject parent,
        string name,
        Bounds bounds,
        Action<MeshBuilder> build,
        Detail detail = Detail.Near
    ) => parent.AddMesh(Mesh.Deferred(name, bounds, () => Mirrored(build, detail)), new Material(Shader.Bulky));

    /// <summary>The street fills most of the picture, so its night is painted on once instead of being lit in every frame.</summary>
    private static SceneObject AddBackground(
        this SceneObject parent,
        string name,
        Bounds bounds,
        Action<MeshBuilder> build,
        Detail detail
    ) => parent.AddMesh(Mesh.Deferred(name, bounds, () => Moonlit(Mirrored(build, detail))), new Material(Shader.Unlit));

    /// <summary>
    /// The child is named after its mesh, and clips look up "Road", "Houses" and the wheels by that
    /// name. Add returns the renderer, so Object leads back to the child.
    /// </summary>
    private static SceneObject AddMesh(this SceneObject parent, Mesh mesh, Material material) =>
        parent
            .AddChild(mesh.Name)
            .Add(
                new MeshRenderer
                {
                    Mesh = mesh,
                    Material = material,
                    CastsShadow = false,
                }
            )
            .Object;

    /// <summary>The models are drawn with their front towards +z; the camera looks from the other side.</summary>
    private static MeshData Mirrored(Action<MeshBuilder> build, Detail detail) =>
        MeshBuilder
            .Run(detail, m =>
            {
                using MeshBuilder.Frame mirror = m.Fronted();
                // Must run while the mirroring frame is open; the frame lasts until the end of
                // this lambda.
                build(m);
            })
            .Finish();

    /// <summary>
    /// Changes the vertices in place and returns the same model. It has to follow the mirroring,
    /// since the normals must be in the same space as Moon. The baked light stays right while the
    /// strips move, because they are only shifted and never turned.
    /// </summary>
    private static MeshData Moonlit(MeshData model)
    {
        var night = new Vector4(0.8f, 0.88f, 1.22f, 1);
        foreach (ref Vertex vertex in model.Vertices.AsSpan())
        {
            // Ranges from 0.32 facing away from the moon to 1 facing it. A roof facing straight up
            // gets 0.66 + 0.34 * 0.51, about 0.83. Luminous surfaces such as lit windows skip this
            // and keep their full colour.
            float light = 0.66f + 0.34f * Vector3.Dot(vertex.Normal, Vector3.Normalize(Moon));
            Vector4 colour = Vertex.Unpack(vertex.Colour) * (Surface.IsLuminous(vertex.Surface) ? Vector4.One : night * light);
            vertex.Colour = Vertex.Pack(colour.X, colour.Y, colour.Z, 1);
        }
        return model;
    }

    private static SpotEffectWithFade.CueData Cue(string name, string sound) =>
        RoundTemplates.Cue(name, sound, 1, fadeIn: 0.25f, fadeOut: 0.4f);
}
