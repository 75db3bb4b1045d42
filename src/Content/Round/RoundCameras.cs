/*
 * Builds the cameras that a round looks through, as scene objects with their components already
 * wired. RoundSetup.Furnish calls Rig first and stores its GameCamera in the controller, asks
 * Intro for the opening shots while it fills that controller in, and calls AddOthers once the
 * controller stands. Rig works on an object of the scene, while the other two put theirs under the
 * plan's root. AddCollector makes the camera that Rig, the fader and the grab effects share.
 */
namespace Content.Round;

/// <summary>The camera rig of a round, and the places that borrow it.</summary>
internal static class RoundCameras
{
    private const float IntroDrift = 0.9f;
    private const float WatcherBeforeNest = 4;
    private const float Farthest = 1000;

    /// <summary>One camera draws the world, one what shines through walls, and the main one copies both to its target through the fader.</summary>
    public static GameCamera Rig(SceneObject rig)
    {
        rig.Tag = Camera.MainTag;
        // The empty mask keeps this camera from drawing objects of its own, and it wipes nothing
        // before the copy.
        Camera main = rig.Add(
            new Camera
            {
                Depth = 2,
                Clear = CameraClear.Nothing,
                CullingMask = LayerMask.None,
                Far = Farthest,
            }
        );
        // Clears depth but not colour. Its mask is empty as built here, so it draws no layer until
        // one is added.
        Camera overlay = rig.AddChild("Overlay")
            .Add(
                new Camera
                {
                    Depth = 1,
                    Clear = CameraClear.Depth,
                    CullingMask = LayerMask.None,
                    Far = Farthest,
                }
            );

        SceneObject world = rig.AddChild("World");
        Camera collector = AddCollector(world);
        rig.Add<SoundListener>();
        rig.Add<Cameras.BillboardTurner>();
        // The fader and the night vision are added while the initializer runs, so both are in
        // place before the GameCamera joins the rig.
        return rig.Add(
            new GameCamera
            {
                mainCamera = main,
                initialCollector = collector,
                overlayCamera = overlay,
                screenFader = rig.Add(new ScreenFader { _receiver = collector, _overlay = overlay }),
                nightVision = world.Add(new NightVision { Enabled = false }),
            }
        );
    }

    public static IntroCam Intro(LevelPlan plan)
    {
        // Inactive before the IntroCam is added, so the shots wait until the holder is switched
        // on.
        SceneObject holder = plan.Root.AddChild(new SceneObject("Intro camera") { Active = false });
        return holder.Add(
            new IntroCam
            {
                fadeHoldDuration = 0.3f,
                fadeRiseTime = 0.2f,
                views =
                [
                    .. plan.IntroViews.Select(view => new IntroCamView
                    {
                        position = view.Position,
                        rotation = view.Rotation,
                        fieldOfView = view.FieldOfView,
                        parallax = IntroDrift,
                    }),
                ],
            }
        );
    }

    public static void AddOthers(LevelPlan plan)
    {
        // The plan needs at least one exit view, or the index throws. The camera starts at the
        // first; NearestExitView gets the whole list.
        LevelView first = plan.ExitViews[0].View;
        SceneObject exit = RoundSetup.Place(plan.Root, "Exit camera", first.Position, first.Rotation);
        exit.Add(new Camera { FieldOfView = first.FieldOfView, Enabled = false });
        exit.Add<ExitRoundCam>();
        exit.Add(new Cameras.NearestExitView(plan.ExitViews));

        plan.Root.AddChild("Surveillance")
            .Add(
                new CCTVCam
                {
                    _views =
                    [
                        .. plan.Surveillance.Select(camera => new CCTVCamView
                        {
                            _name = camera.Name,
                            _position = camera.View.Position,
                            _rotation = camera.View.Rotation,
                            _fieldOfView = camera.View.FieldOfView,
                        }),
                    ],
                }
            );

        if (GamePlayer.FindLocalPlayer() == null)
        {
            // The whole rotation of the nest counts, dip included: a nest that looks 30 degrees
            // down puts the seat 4 * sin 30 = 2 lower and about 3.5 ahead.
            Vector3 seat = plan.Nest.Position + plan.Nest.Rotation * Vector3.Forward * WatcherBeforeNest;
            RoundSetup.Place(plan.Root, "Watcher", seat, plan.Nest.Rotation).Add<WatchCamera>();
        }
    }

    private static Camera AddCollector(SceneObject world)
    {
        // Anything on the layers left out is missing from this picture and needs another camera to
        // be seen.
        Camera collector = world.Add(
            new Camera
            {
                Clear = CameraClear.Sky,
                CullingMask = LayerMask.All.Without(
                    Layers.Interface,
                    Layers.Portrait,
                    Layers.ThiefRenderEffect,
                    Layers.SniperScopeEffect,
                    Layers.ThreeDeeUI
                ),
                Far = Farthest,
            }
        );
        world.Add<BlobShadowRenderer>();
        world.Add<ThreeDeeMarkerRenderer>();
        world.Add(
            new GrabEffects
            {
                target = collector,
                defusorMesh = MeshBuilder.Mesh("defusor", ball => ball.Ball(Vector3.Zero, 1, 48)),
                defusorMaterial = new Material(Shader.Distortion),
            }
        );
        return collector;
    }
}
