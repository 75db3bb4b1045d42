using FE;

namespace Content.Screens;

/// <summary>
/// The front end's scene while it is built. Its places lie out of each other's sight, so figures may stay awake; the vault hall
/// stands at the origin.
/// </summary>
internal sealed class Bank(SceneObject world, Director director)
{
    public static readonly Vector3 VanOrigin = new(400, 0, 0);
    public static readonly Vector3 SniperRoomOrigin = new(-400, 0, 0);

    /// <summary>Always awake: for figures, and for whatever listens to the director.</summary>
    public SceneObject World { get; } = world;

    public Director Director { get; } = director;

    /// <summary>For what is seen only in the hall.</summary>
    public SceneObject HallSet => field = field.Live() ?? AddSet("Hall");

    /// <summary>An object for a place's scenery, atmosphere and lights, which is on only while the camera is at one of its poses.</summary>
    public SceneObject AddSet(string name) => World.AddChild(new SceneObject(name) { Active = false });

    /// <summary>A pose of the menu camera, in world space; the field of view is that of a 16:9 window.</summary>
    public CameraData AddPose(string name, SceneObject? set, Vector3 from, Vector3 towards, float fieldOfView)
    {
        SceneObject marker = World.AddChild(name, from);
        marker.LookAt(towards);
        return marker.Add(new CameraData { _set = set, _fieldOfView = fieldOfView });
    }
}
