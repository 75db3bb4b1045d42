namespace Stage;

/// <summary>The name of a parameter, state or tag as a number. A text converts to it, and a static field keeps it for hot paths.</summary>
public readonly record struct AnimName(int Id)
{
    public static implicit operator AnimName(string name) => Of(name);

    public static implicit operator AnimName(int id) => new(id);

    public static implicit operator int(AnimName name) => name.Id;

    /// <summary>The same in every run; case counts.</summary>
    public static AnimName Of(string name)
    {
        uint hash = 2166136261;
        foreach (char letter in name)
            hash = unchecked((hash ^ letter) * 16777619);
        return new AnimName(unchecked((int)hash));
    }
}
