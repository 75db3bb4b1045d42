/*
 * Turns the notes of one run of a level into objects under a single root and a LevelPlan that
 * describes them. The run happens on construction, and its kit supplies floors, solids, covers and
 * links to all later steps, while the scenery is drawn by further runs. Finish leads through the
 * steps in an order that counts: colliders create the breakable objects, navigation hangs links on
 * those, the views are staged, and the plan is put together last. Finish fills the shared root, so
 * an assembly is good for one call of it.
 */
using static Content.Levels.Joinery;

namespace Content.Levels;

/// <summary>Makes objects and a plan from the notes that a level's kit has taken.</summary>
internal sealed class LevelAssembly(Level level)
{
    /// <summary>Metres of running that a thief would rather do than take a link.</summary>
    private const float LinkReluctance = 1.2f;

    private readonly LevelKit kit = level.Run(Detail.None);
    private readonly SceneObject root = new(level.Name);

    private IEnumerable<Convex> Walkable => kit.Floors.Where(floor => floor.Walkable).Select(floor => floor.Shape);

    /// <summary>
    /// Worked out anew at each reading. Floors that cannot be walked on do not widen it.
    /// </summary>
    private Bounds Field => Walkable.Aggregate(Bounds.Empty, (box, floor) => box.Including(Bounds.Around(floor.Center, floor.Reach * 2)));

    /// <summary>
    /// Needs nothing that Finish makes, so it can be called alone. Build runs the level again for
    /// the detail asked for, and group numbers must come out the same in each run, since breakables
    /// refer to the scenery by them. The margins leave room for what stands around the floors: a
    /// field from (0, 0, 0) to (40, 2, 30) becomes (-8, -5, -8) to (48, 18, 38).
    /// </summary>
    public Scenery MakeScenery() =>
        new()
        {
            CacheName = level.Name,
            Build = detail => level.Run(detail).Mesh.Model,
            Field = new Bounds(Field.Min - new Vector3(8, 5, 8), Field.Max + new Vector3(8, 16, 8)),
        };

    public LevelPlan Finish()
    {
        var solids = kit.Solids.ToList();
        var walkable = Walkable.ToList();

        root.Add(level.MakeAtmosphere());
        Scenery scenery = root.Add(MakeScenery());
        AddColliders(solids, scenery);
        AddNavigation(Field, walkable, solids.Select(solid => solid.Shape));
        kit.CameraLimits.ForEach(AddTweakVolume);

        var views = new Viewfinder(kit, [.. solids.Select(solid => solid.Shape)], walkable);
        // Covers are staged on several threads at once, so whatever Stage touches beyond its own
        // cover has to bear that.
        Parallel.ForEach(kit.Covers, views.Stage);
        LevelPlan plan = MakePlan(views);
        // These come last because they are handed the complete plan, with objects, links and views
        // in place.
        foreach (Action<LevelPlan> finish in kit.Finishes)
            finish(plan);
        return plan;
    }

    private void AddColliders(List<(Convex Shape, string Surface, int Group)> solids, Scenery scenery)
    {
        SceneObject fixtures = root.AddChild(new SceneObject("Colliders") { IsStatic = true });
        foreach ((Convex shape, string surface, _) in kit.Floors)
            SetPieces.AddCollider(fixtures, shape, surface, Layers.Floor);
        // Group 0 is what stays standing. Solids of other groups go to their breakable piece
        // below, so that they vanish with it.
        foreach ((Convex shape, string surface, _) in solids.Where(solid => solid.Group == 0))
            SetPieces.AddCollider(fixtures, shape, surface, Layers.Scenery);

        foreach ((int group, (CoverPlan cover, Vector3 position, Quaternion rotation)) in kit.Breakables)
        {
            // AddNavigation reads Breakable to find the parent of a vault's link, and so has to
            // run after this.
            SceneObject piece = cover.Breakable = root.AddChild(
                new SceneObject($"{cover.Piece} {cover.Id}") { Layer = Layers.Scenery, IsStatic = true }
            );
            // The pose must be set before the colliders are added, because ToLocalPoint below
            // converts their centres with it.
            piece.SetLocalPose(position, rotation);
            piece.Add(new SceneryGroup { Scenery = scenery, Group = group });
            foreach ((Convex shape, string surface, _) in solids.Where(solid => solid.Group == group))
            {
                // The box has no rotation of its own and takes the shape's half size as it is, so
                // a solid in a breakable group has to be turned like its piece.
                piece.Add(
                    new BoxCollider
                    {
                        Center = piece.ToLocalPoint(shape.Center),
                        Size = shape.HalfSize * 2,
                        Material = LevelSurfaces.Get(surface),
                    }
                );
            }
        }
    }

    private void AddNavigation(Bounds field, List<Convex> floors, IEnumerable<Convex> solids)
    {
        SceneObject ways = root.AddChild("Navigation");
        IEnumerable<Vector3> places = kit.Covers.Select(cover => cover.Position);
        // Railings block the way here though AddColliders gives them no collider. Breakable solids
        // are among the obstacles as well, so the mesh is baked around them as if they stood.
        ways.Add<NavSurface>().Mesh = NavBaker.Bake(field.Min.XZ, field.Max.XZ, floors, solids.Concat(kit.Railings), places);
        foreach (LinkPlan link in kit.Links)
        {
            // A vault's link hangs on the piece it leads over, so deactivating the piece takes the
            // link away too. Links without a breakable piece go under the navigation object.
            link.Object = (link.Over?.Breakable.Live() ?? ways).AddChild(link.Kind.ToString());
            link.Object.Position = link.Start;
            link.Object.Add(
                new NavLink
                {
                    Start = link.Start,
                    End = link.End,
                    Area = (int)link.Kind,
                    ExtraCost = LinkReluctance,
                }
            );
            if (link.Cable is { } cable)
                link.Object.Add(new OffMeshLinkTweaks { _ziplinePoints = cable });
        }
    }

    private void AddTweakVolume(CameraLimit limit)
    {
        // The volume stays at the root's origin, so the limit's zone, point and normal can be
        // passed on as local values without conversion.
        SceneObject volume = root.AddChild(new SceneObject("Camera tweak") { Layer = Layers.CameraTweaks });
        volume.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = limit.Zone.Centre,
                Size = limit.Zone.Size,
            }
        );
        volume.Add(
            new CameraTweakVolume
            {
                _type = CameraTweakVolume.Type.Plane,
                _instantCut = true,
                _localOriginA = limit.Point,
                _localOrientation = Rotations.Look(limit.Normal),
            }
        );
    }

    private LevelPlan MakePlan(Viewfinder views)
    {
        var starts = kit.Covers.Where(cover => cover.Kind == CoverKind.Start).ToList();
        // The first cover with this tag gives the direction of the opening view and of the
        // explosion.
        CoverPlan? vault = kit.Covers.Find(cover => cover.Tag == "vault");
        if (starts.Count == 0 || vault == null || kit.Livery.Build == null)
            throw new ArgumentException("It needs starts, a cover with the tag \"vault\" and a van.");
        // The middle by order in the kit, not by position: of five starts it is the third.
        CoverPlan middle = starts[starts.Count / 2];
        SceneObject van = MakeVan();
        // The search covers all kinds of cover, so the van has to stand closest to an exit if that
        // exit is to share its closing view with the intro.
        CoverPlan exit = kit.Covers.MinBy(cover => Vector3.Distance(cover.Position, van.Position))!;
        LevelView outside = views.Of(van.Position + Up(1.4f), Bearing(exit.Position - van.Position) + 45, 9, 2.2f);
        // From the nest 17 towards the world's origin, turned aside by 22 degrees and 4 lower, so
        // that the last intro view looks back up at the nest.
        Vector3 beforeNest = kit.Nest + Heading(Bearing(-kit.Nest) + 22) * 17 - Up(4);
        return new LevelPlan
        {
            Name = level.Name,
            Root = root,
            Nest = new LevelView(kit.Nest, AimAtAll(), 40),
            Postcard = level.Postcard,
            Covers = kit.Covers,
            Links = kit.Links,
            IntroViews =
            [
                views.Of(middle.Position + Up(2), Bearing(middle.Position - vault.Position), 6, 1.4f),
                outside,
                LevelView.Towards(beforeNest, kit.Nest - Up(1), 38),
            ],
            ExitViews =
            [
                .. kit
                    .Covers.Where(cover => cover.Kind == CoverKind.Exit)
                    .Select(way => (way.Position, way == exit ? outside : ViewOfExit(views, way))),
            ],
            IntroExplosion = middle.Position + (vault.Position - middle.Position).Flat.Normalized * 2,
            Van = van,
            BadgeSpot = kit.BadgeSpot,
            Surveillance = kit.Surveillance,
        };
    }

    /// <summary>
    /// Aims at a point 1.5 beyond the exit along its facing. The bearing of 215 is straight back,
    /// 180, and another 35 to the side.
    /// </summary>
    private static LevelView ViewOfExit(Viewfinder views, CoverPlan exit) =>
        views.Of(exit.Position + Heading(exit.Facing) * 1.5f + Up(1.2f), exit.Facing + 215, 9, 2.6f);

    private SceneObject MakeVan()
    {
        SceneObject van = root.AddChild(SetPieces.Make("Getaway", kit.Livery.Build));
        SetPieces.Place(van, kit.Livery.Pose);
        van.Hum("engine");
        return van;
    }

    /// <summary>Half way between the outermost standing places, sideways and in height.</summary>
    private Quaternion AimAtAll()
    {
        // Uses the extremes instead of a mean, which a cluster of covers would pull to its side:
        // outermost angles of -20 and 30 give 5, whatever lies between. LevelCheck measures the
        // nest's reach from this same middle, so a spread of up to 54 degrees sideways and 18 in
        // height fits.
        var angles = kit.Covers.Select(cover => Viewfinder.AnglesTo(kit.Nest, cover.Position + Up(Viewfinder.ChestHeight))).ToList();
        Vector2 middle = (angles.Aggregate(Vector2.Min) + angles.Aggregate(Vector2.Max)) / 2;
        return Rotations.Euler(middle.Y, middle.X, 0);
    }
}
