namespace Stage;

/// <summary>Something of an object or of one of its components that a <see cref="PropertyClip"/> can move.</summary>
public sealed partial class Property
{
    /// <summary>One number for all axes, or a vector.</summary>
    public static readonly Property Scale = OfObject(target => target.LocalScale, (target, value) => target.LocalScale = value.AsVector3());

    public static readonly Property Position = OfObject(
        target => target.LocalPosition,
        (target, value) => target.LocalPosition = value.AsVector3()
    );

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public static readonly Property Angles = OfObject(
        target => target.LocalRotation.EulerAngles,
        (target, value) => target.LocalRotation = Rotations.Euler(value.AsVector3())
    );

    /// <summary>Degrees about the axis that points into the screen.</summary>
    public static readonly Property Roll = OfObject(
        target => target.LocalRotation.EulerAngles.Z,
        (target, value) => target.LocalRotation = Rotations.Euler(0, 0, value.X)
    );

    public static readonly Property Active = OfObject(target => target.Active, (target, value) => target.Active = value.X > 0);

    private Property(Func<SceneObject, Mortal?> find, Func<Mortal, PropertyValue> read, Action<Mortal, Vector4> write)
    {
        Find = find;
        Read = read;
        Write = write;
    }

    internal Func<SceneObject, Mortal?> Find { get; }

    internal Func<Mortal, PropertyValue> Read { get; }

    internal Action<Mortal, Vector4> Write { get; }

    /// <summary>The clip's value is added to whatever layout and code make of the property.</summary>
    internal bool IsOffset { get; private set; }

    /// <summary>A plain number of a component. Clips that share a value must share the property too.</summary>
    public static Property Of<T>(Func<T, float> read, Action<T, float> write)
        where T : Component => OfComponent<T>(component => read(component), (component, value) => write(component, value.X));

    public static Property OfComponent<T>(Func<T, PropertyValue> read, Action<T, Vector4> write)
        where T : Component =>
        new(target => target.Get<T>(), component => read((T)component), (component, value) => write((T)component, value));

    private static Property OfObject(Func<SceneObject, PropertyValue> read, Action<SceneObject, Vector4> write) =>
        new(target => target, target => read((SceneObject)target), (target, value) => write((SceneObject)target, value));

    private Property AsOffset()
    {
        IsOffset = true;
        return this;
    }
}
