/*
 * Turns a LevelPlan into a round that can be played. Furnish adds the camera rig, an object for
 * the controller and the plan's root to the scene, builds covers, nest and goal under that root,
 * and hands them to one GameController. The order counts, because the controller's fields look up
 * covers and collect the scripts that are under the root by then. AddCovers makes the cover points
 * in one pass and links them in another, and FirstAim works out where the sniper's scope starts.
 */
using Content.Screens;

namespace Content.Round;

/// <summary>Makes a round of a level: the controller, its cameras, the covers and the places where everybody starts.</summary>
public static class RoundSetup
{
    internal const float MarkerHeight = 2.3f;

    public static IEnumerable<string> LevelNames => [.. Level.All.Select(level => level.Name), GreyLevel.Name];

    /// <summary>Whether the scene that is being built is the level of a round, and not only looked at.</summary>
    public static bool IsWanted(Scene scene) => Matchmaking.matchScene == scene.Name && NetworkController.instance != null;

    /// <summary>Adds the plan's root too, and last: the controller must put the level's scripts to sleep before they are created.</summary>
    public static void Furnish(Scene scene, LevelPlan plan)
    {
        GameCamera rig = RoundCameras.Rig(scene.Add("Game camera"));
        SceneObject home = scene.Add("Round");
        scene.Add(plan.Root);

        // Must come before the controller, which looks up the thieves' spawn points here: a start
        // that is not among the plan's covers throws.
        Dictionary<CoverPlan, CoverPoint> covers = AddCovers(plan);
        // The nest keeps the plan's heading but not its dip, for the direction is flattened;
        // FirstAim passes the dip on as an angle.
        SceneObject nest = Place(plan.Root, "Nest", plan.Nest.Position, Rotations.Look((plan.Nest.Rotation * Vector3.Forward).Flat));
        nest.Add(new Marker { type = MarkerType.SniperSpawn });
        nest.Add(FirstAim(plan));

        SceneObject goal = plan.Root.AddChild("Goal", plan.Exits.First().Position);
        goal.Add<NearestGoal>();

        home.Add<RoomView>();
        // The initializer runs from top to bottom before the controller joins the object. Scripts
        // are therefore gathered, inactive ones included, after the covers and the intro objects
        // exist, but before AddOthers and the practice target add anything. An ambience without a
        // resource falls back to amb-yard, and a van without a mesh renderer gets no tinter.
        home.Add(
            new GameController
            {
                gameCamera = rig,
                introCam = RoundCameras.Intro(plan),
                introExplosionOrigin = Place(plan.Root, "Intro explosion", plan.IntroExplosion, Quaternion.Identity),
                destinationMarker = home.AddChild(RoundTemplates.DestinationMarker()),
                sniperSpawnPoint = nest,
                thiefSpawnPoints = [.. plan.Starts.Select(start => covers[start].Object)],
                thiefGoalPoints = [goal],
                ambience = RoundTemplates.Ambience(Resources.Has<FoleySound>(plan.Ambience) ? plan.Ambience : "amb-yard"),
                vanTinter = plan.Van.GetInChildren<MeshRenderer>() is { } trim ? AddClanLivery(plan.Van, trim, plan.BadgeSpot) : null,
                scriptedObjects = [.. plan.Root.GetAllInChildren<Scriptable>(includeInactive: true)],
                floorLayers = LayerMask.Of(Layers.Floor),
                // In the heat view a thief's bag moves to the scope's layer, and its collider with it.
                bulletLayers = LayerMask.Of(
                    Layers.Default,
                    Layers.Floor,
                    Layers.Scenery,
                    Layers.Pawn,
                    Layers.SniperScopeEffect,
                    Layers.Scripted,
                    Layers.Vehicle
                ),
                pawnLayers = LayerMask.Of(Layers.Pawn, Layers.SniperScopeEffect),
                scriptedLayers = LayerMask.Of(Layers.Scripted),
                vehicleLayers = LayerMask.Of(Layers.Vehicle),
                coverMarkerLayers = LayerMask.Of(Layers.CoverMarker),
                assistedShootingLayers = LayerMask.Of(Layers.Pawn, Layers.SniperScopeEffect, Layers.AssistedShooting),
            }
        );
        RoundCameras.AddOthers(plan);
        if (SniperBot.showsMercy && GamePlayer.FindLocalPlayer()?.isThief == true)
            AddPracticeTarget(plan);
        Characters.Clips.WarmUp();
    }

    internal static SceneObject Place(SceneObject parent, string name, Vector3 position, Quaternion rotation)
    {
        SceneObject place = parent.AddChild(name);
        place.SetPose(position, rotation);
        return place;
    }

    /// <summary>The badge hangs on both flanks, and the band takes the clan's colour.</summary>
    private static Qwx.ClanTinter AddClanLivery(SceneObject van, MeshRenderer band, Vector3 spot)
    {
        const float Side = 1.1f;
        // The second board is a child of the first, so its offset is in units of 1.1, hence the
        // division. With spot.Z at 0.88 the first hangs at -0.88; the second is 2 * 0.88 / 1.1 =
        // 1.6 units on, which is 1.76, and lands at 0.88. Hiding the first hides both.
        MeshRenderer near = van.AddDecalBoard(spot with { Z = -spot.Z }, Side);
        near.Object.AddDecalBoard(new Vector3(0, 0, 2 * spot.Z / Side), 1, near.Material).Object.LocalRotation = Rotations.Yaw(180);
        return van.Add(
            new Qwx.ClanTinter
            {
                _renderer = band,
                _clanDecal = van.AddClanDecal(),
                _vanSideBoards = near.Object.Hidden(),
            }
        );
    }

    /// <summary>What a merciful sniper shoots at. In other rounds a bot would waste every quiet moment on it.</summary>
    private static void AddPracticeTarget(LevelPlan plan)
    {
        const float BeforeCover = 1.8f;
        // The plan must have at least one low cover, or there is no position to work from below.
        CoverPlan nearest = plan
            .Covers.Where(cover => cover.Shelter == Shelter.Low)
            .MinBy(cover => Vector3.Distance(cover.Position, plan.Nest.Position))!;
        SceneObject target = plan.Root.AddChild(Gadgets.Balloons.PracticeTarget());
        target.Position = nearest.Position + nearest.Rotation * Vector3.Forward * BeforeCover;
    }

    /// <summary>The scope opens on the covers that the thieves run to first and second: they have set off already.</summary>
    private static SniperPlayerData FirstAim(LevelPlan plan)
    {
        // Takes the covers that follow a start, and the first one after each. If a start leads to
        // A and B, A to C and D, and B nowhere, the list is C, A, B. A cover reached from two
        // starts comes twice and weighs double.
        IEnumerable<CoverPlan> early = plan.Starts.SelectMany(start => start.Next).SelectMany(cover => cover.Next.Take(1).Append(cover));
        // Directions are cut to length one, so a far cover pulls the aim no more than a near one.
        Vector3 towards = early.Aggregate(Vector3.Zero, (sum, cover) => sum + (cover.Position - plan.Nest.Position).Normalized);
        Vector3 middle = plan.Nest.Rotation.EulerAngles;
        Vector3 first = Rotations.Look(towards).EulerAngles;
        // The turn is measured from the nest's heading to the aim, but the tilt from the aim to
        // the nest's dip: the arguments are the other way round.
        return new SniperPlayerData
        {
            _dip = Maths.AngleBetween(0, middle.X),
            _initialRotateX = Maths.AngleBetween(middle.Y, first.Y),
            _initialRotateY = Maths.AngleBetween(first.X, middle.X),
        };
    }

    private static Dictionary<CoverPlan, CoverPoint> AddCovers(LevelPlan plan)
    {
        SceneObject holder = plan.Root.AddChild("Covers");
        // All points must exist before they are linked, since links lead forwards and back. A
        // cover listed twice throws here, and a neighbour that is not in the plan's list throws
        // below.
        var covers = plan.Covers.ToDictionary(cover => cover, cover => AddCover(holder, cover));
        foreach ((CoverPlan planned, CoverPoint cover) in covers)
        {
            cover.destinations = [.. planned.Next.Select(next => covers[next])];
            cover.previous = [.. planned.Previous.Select(before => covers[before])];
            if (planned.Breakable != null)
                BreakableCovers.Make(planned.Breakable, planned.Debris!, cover);
            // Runs when this cover has its links and its breakable parts, while covers later in
            // the loop may still lack theirs.
            planned.Made?.Invoke(cover);
        }
        return covers;
    }

    private static CoverPoint AddCover(SceneObject holder, CoverPlan cover)
    {
        SceneObject place = Place(holder, $"Cover {cover.Id}", cover.Position, cover.Rotation);
        place.Add(new Marker { type = cover.Kind == CoverKind.Start ? MarkerType.ThiefSpawn : MarkerType.CoverPoint });
        // The place already has its pose, which ToLocalPoint relies on. The camera's rotation is
        // stored relative to the cover: with the cover at yaw 90 and the camera at 120, the local
        // yaw is 30. A field of view of zero means that the cover has no camera.
        return place.Add(
            new CoverPoint
            {
                coverID = cover.Id,
                coverTag = cover.Tag,
                type = cover.Kind switch
                {
                    CoverKind.Start => CoverType.Start,
                    CoverKind.Exit => CoverType.FinalDestination,
                    _ => CoverType.Normal,
                },
                height = cover.Shelter switch
                {
                    Shelter.High => CoverHeight.High,
                    Shelter.Low => CoverHeight.Medium,
                    _ => CoverHeight.None,
                },
                exitSide = cover.LeansRight ? CoverExitSide.Right : CoverExitSide.Left,
                tauntDistance = cover.LeanDistance,
                useCamera = cover.Camera.FieldOfView > 0,
                cameraPosition = cover.Camera.Position,
                cameraRotation = cover.Camera.Rotation,
                cameraFOV = cover.Camera.FieldOfView,
                localCameraPosition = place.ToLocalPoint(cover.Camera.Position),
                localCameraRotation = cover.Rotation.Inverted * cover.Camera.Rotation,
                scriptedObject = cover.Scripted.Live()?.Get<Scriptable>(),
                destructible = cover.Breakable != null,
                dropPoint = cover.Kind == CoverKind.Normal,
                localCoverMarkerPosition = Vector3.Up * MarkerHeight,
                GroundPosition = cover.Position,
            }
        );
    }
}
