namespace Stage;

/// <summary>Fades everything below it as one, and decides how that meets the pointer.</summary>
public sealed class Group : Component
{
    public float Alpha
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = 1;

    /// <summary>Off: buttons, toggles and fields below are inert, but still in the way.</summary>
    public bool AcceptsInput { get; set; } = true;

    /// <summary>Off: the pointer passes through to what is behind.</summary>
    public bool BlocksInput { get; set; } = true;

    internal static bool AllAcceptInput(SceneObject start)
    {
        for (SceneObject? at = start; at != null; at = at.Parent)
        {
            Group? group = at.Get<Group>();
            if (group != null && group.Enabled && !group.AcceptsInput)
                return false;
        }

        return true;
    }
}
