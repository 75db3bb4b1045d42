namespace Stage;

public sealed partial class SceneObject
{
    /// <summary>A copy with the same local values under the parent, or as a root of the active scene. See <see cref="Cloner"/>.</summary>
    [ReturnsLive]
    public SceneObject Clone(SceneObject? parent = null) => CloneAsleep().EnterUnder(parent);

    /// <summary>A copy that already stands at this world pose when its components are created.</summary>
    [ReturnsLive]
    public SceneObject Clone(Vector3 position, Quaternion rotation, SceneObject? parent = null) =>
        CloneAsleep().EnterAt(position, rotation, parent);

    /// <summary>A copy that has not entered the world. With a filter it has only the chosen components, say the visuals.</summary>
    [ReturnsLive]
    public SceneObject CloneAsleep(Predicate<Component>? keep = null) => new Cloner(keep).Copy(this);

    internal SceneObject EnterUnder(SceneObject? newParent) => newParent == null ? Enter() : newParent.AddChild(this);

    internal SceneObject EnterAt(Vector3 position, Quaternion rotation, SceneObject? newParent)
    {
        Attach(newParent.Live(), newParent == null ? Scenes.Active : newParent.Scene);
        SetPose(position, rotation);
        Refresh();
        return this;
    }

    internal SceneObject CopyBare() =>
        new(Name)
        {
            Tag = Tag,
            Template = Template,
            Layer = Layer,
            IsStatic = IsStatic,
            active = active,
            localPosition = localPosition,
            localRotation = localRotation,
            localScale = localScale,
        };
}
