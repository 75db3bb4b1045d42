/*
 * Keeps an object's pose relative to its parent and derives the world pose from it on demand.
 * Local setters store their values and mark the subtree stale; world setters first convert into
 * the parent's space and then use the local ones. World getters go through Fresh, which brings the
 * ancestors up to date before the object itself.
 */
namespace Stage;

public sealed partial class SceneObject
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    /// <summary>
    /// These four are valid only while stale is false, so they are read through Fresh or right
    /// after it.
    /// </summary>
    private Matrix4x4 localToWorld;
    private Quaternion worldRotation;
    private Vector3 worldScale;
    private int poseVersion;

    // When an object is stale, so is everything below it.
    private bool stale = true;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set => SetLocalPose(value, localRotation);
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set => SetLocalPose(localPosition, value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value || dissolved)
                return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => Fresh().localToWorld.Translation;
        set => LocalPosition = (object?)parent is null ? value : parent.ToLocalPoint(value);
    }

    public Quaternion Rotation
    {
        get => Fresh().worldRotation;
        // The conjugate undoes the parent's turn because that is a unit quaternion; normalizing
        // keeps rounding errors from building up.
        set => LocalRotation = Quaternion.Normalize((object?)parent is null ? value : Quaternion.Conjugate(parent.Rotation) * value);
    }

    /// <summary>The scales from the root down, multiplied; exact unless an unevenly scaled ancestor has turned children.</summary>
    public Vector3 WorldScale => Fresh().worldScale;

    public Matrix4x4 LocalToWorld => Fresh().localToWorld;

    /// <summary>Changes whenever the world pose may have; never 0.</summary>
    public int PoseVersion => Fresh().poseVersion;

    public Vector3 Forward => ToWorldDirection(Vector3.UnitZ);

    public Vector3 Right => ToWorldDirection(Vector3.UnitX);

    public Vector3 Up => ToWorldDirection(Vector3.UnitY);

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public void SetLocalPose(Vector3 position, Quaternion rotation)
    {
        // An equal pose leaves the subtree fresh, so PoseVersion stays and colliders keep their
        // cached shapes.
        if ((localPosition == position && localRotation == rotation) || dissolved)
            return;
        localPosition = position;
        localRotation = rotation;
        MarkMoved();
    }

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    public void LookAt(Vector3 target, Vector3 up) => Rotation = Rotations.Look(target - Position, up);

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, Fresh().localToWorld);

    /// <summary>Along an axis whose scale is 0 the answer is 0.</summary>
    public Vector3 ToLocalPoint(Vector3 world)
    {
        // Undoes one ancestor at a time, root first, instead of inverting localToWorld, which has
        // no inverse once a scale is 0.
        Vector3 inParent = (object?)parent is null ? world : parent.ToLocalPoint(world);
        return Unscale(Vector3.Transform(inParent - localPosition, Quaternion.Conjugate(localRotation)), localScale);
    }

    /// <summary>Turns only, so the length stays.</summary>
    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    private static Vector3 Unscale(Vector3 value, Vector3 scale) =>
        new(scale.X == 0 ? 0 : value.X / scale.X, scale.Y == 0 ? 0 : value.Y / scale.Y, scale.Z == 0 ? 0 : value.Z / scale.Z);

    private void MarkMoved()
    {
        // Everything below is stale already, so the walk can end here; many moves between two
        // reads cost one walk.
        if (stale)
            return;
        stale = true;
        foreach (SceneObject child in children)
            child.MarkMoved();
    }

    private SceneObject Fresh()
    {
        if (stale)
            Recompute();
        return this;
    }

    private void Recompute()
    {
        var local = Matrix4x4.CreateFromQuaternion(localRotation);
        // Scaling the rows makes scale act first, then rotation, then translation: unturned, with
        // scale 2 and position (5, 0, 0), the point (1, 0, 0) lands on (7, 0, 0).
        local.X *= localScale.X;
        local.Y *= localScale.Y;
        local.Z *= localScale.Z;
        local.Translation = localPosition;
        if ((object?)parent is null)
        {
            localToWorld = local;
            worldRotation = localRotation;
            worldScale = localScale;
        }
        else
        {
            // This call to Fresh must come first, since the next two lines read the parent's
            // fields directly.
            localToWorld = local * parent.Fresh().localToWorld;
            worldRotation = parent.worldRotation * localRotation;
            worldScale = parent.worldScale * localScale;
        }
        stale = false;
        // Counts recomputations, not moves: three moves before one read add 1.
        poseVersion++;
    }
}
