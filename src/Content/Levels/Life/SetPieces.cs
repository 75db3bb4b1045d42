namespace Content.Levels;

/// <summary>Makes the things that move: they are built like scenery, but become objects with their own colliders and lights.</summary>
internal static class SetPieces
{
    private const float LongestSkirted = 6;

    /// <summary>The front of what is built, its +z, is the object's back: unturned, it faces the nest.</summary>
    public static SceneObject Make(string name, Action<MeshBuilder> build, int layer = Layers.Scripted)
    {
        void Fronted(MeshBuilder m)
        {
            using (m.Fronted())
                build(m);
        }

        Model model = MeshBuilder.Run(Detail.Far, Fronted).Model;
        var piece = new SceneObject(name) { Layer = layer };
        if (model.Vertices.Count > 0)
        {
            Bounds bounds = model.Vertices.Aggregate(Bounds.Empty, (box, vertex) => box.Including(vertex.Position));
            piece.Add<MeshRenderer>().Mesh = MeshBuilder.Mesh(name, bounds.Grown(0.1f), Fronted);
        }
        foreach (Solid solid in model.Solids)
            AddCollider(piece, LevelKit.ShapeOf(solid), LevelSurfaces.Metal, layer);
        foreach (Lamp lamp in model.Lamps)
        {
            piece
                .AddChild("Light", lamp.Position)
                .Add(
                    new Light
                    {
                        Colour = lamp.Colour,
                        Range = lamp.Range,
                        Cone = lamp.Cone,
                    }
                );
        }

        foreach (GlowSpot glow in model.Glows)
            piece.AddChild("Glow", glow.Position).Add(new Glow { Radius = glow.Radius, Colour = glow.Colour });
        foreach (GlowBeam beam in model.Beams)
            piece.AddChild("Beam").Add(RayOf(beam));
        return piece;
    }

    public static SceneObject AddCollider(SceneObject parent, Convex box, string surface, int layer)
    {
        SceneObject holder = parent.AddChild(new SceneObject(surface) { Layer = layer, IsStatic = parent.IsStatic });
        holder.SetLocalPose(box.Center, box.Rotation);
        holder.Add(new BoxCollider { Size = box.HalfSize * 2, Material = LevelSurfaces.Get(surface) });
        return holder;
    }

    /// <summary>Puts an object where the kit stood, so that a set piece below it looks as if it had been built there.</summary>
    public static void Place(SceneObject target, Matrix4x4 pose) =>
        target.SetLocalPose(pose.Translation, Rotations.Look(-Vector3.TransformNormal(Vector3.UnitZ, pose)));

    /// <summary>Puts a piece into the level and sets it going.</summary>
    public static SceneObject Animate(this LevelPlan plan, SceneObject piece, float period, Action<SceneObject, float> pose, float head = 0)
    {
        plan.Root.AddChild(piece)
            .Add(
                new Clockwork
                {
                    Period = period,
                    Pose = pose,
                    Head = head,
                }
            );
        return piece;
    }

    /// <summary>Makes a piece run over those in its way; those who are not yet in its room go round it, or wait for a long one to pass.</summary>
    public static void MakeVehicle(SceneObject piece, params ReadOnlySpan<Bounds> rooms)
    {
        piece.Add(new Body { IsKinematic = true, Rams = true });
        foreach (Bounds room in rooms)
            piece.Add(new NavBarrier { Room = room, IsSkirted = room.Size.X < LongestSkirted });
    }

    private static LineRenderer RayOf(GlowBeam beam) =>
        new()
        {
            InWorldSpace = false,
            Points = [beam.From, beam.To],
            Width = beam.FromRadius * 2,
            EndWidth = beam.ToRadius * 2,
            Colour = beam.Colour,
            EndColour = beam.Colour.WithAlpha(0),
        };
}
