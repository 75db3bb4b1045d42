namespace FE;

internal static class Copies
{
    /// <summary>An active copy of a template.</summary>
    public static T CopyUnder<T>(this T template, SceneObject holder)
        where T : Component
    {
        SceneObject copy = template.Object.Clone(holder);
        copy.Active = true;
        return copy.Get<T>()!;
    }

    /// <summary>So many copies: the holder's children are used again, more are made, and those left over are hidden.</summary>
    public static T[] Fill<T>(this T template, SceneObject holder, int count)
        where T : Component
    {
        while (holder.Children.Count < count)
            template.CopyUnder(holder);
        Pointers.Renew(holder);
        foreach ((int i, SceneObject child) in holder.Children.Index())
            child.Active = i < count;
        return [.. holder.Children.Take(count).Select(child => child.Get<T>()!)];
    }
}
