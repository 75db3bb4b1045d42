/*
 * Couples a camera's pose with its field of view; Towards derives the rotation from two points.
 */
namespace Content;

/// <summary>A place for a camera.</summary>
public readonly record struct LevelView(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    public static LevelView Towards(Vector3 from, Vector3 target, float fieldOfView) =>
        new(from, Rotations.Look(target - from), fieldOfView);
}
