namespace Content.Characters;

/// <summary>Where a figure stands, in a world that is mirrored like <see cref="ModelSpace"/>.</summary>
internal readonly record struct Placement(Vector3 Origin, Quaternion Facing, float Scale)
{
    public static Placement Of(SceneObject figure) =>
        new(ModelSpace.Mirror(figure.Position), ModelSpace.Mirror(figure.Rotation), ScaleOf(figure));

    public static float ScaleOf(SceneObject figure) => MathF.Max(0.01f, figure.WorldScale.Y);

    /// <summary>In degrees.</summary>
    public float Heading => 2 * MathF.Atan2(Facing.Y, Facing.W) / ModelSpace.Degree;

    public Vector3 ToWorld(Vector3 point) => Origin + ModelSpace.Rotate(point * Scale, Facing);
}
