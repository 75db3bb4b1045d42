namespace Stage;

/// <summary>A link on an agent's path; the default value stands for none.</summary>
public readonly record struct NavLinkData(bool IsValid, Vector3 Start, Vector3 End, int Area, SceneObject? Object)
{
    internal NavLinkData(NavLink link)
        : this(true, link.Start, link.End, link.Area, link.Object) { }
}
