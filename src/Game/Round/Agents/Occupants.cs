namespace Heist;

/// <summary>
/// Who is inside a trigger or touches something. A whole has many parts, which come and go one by one; each leaves as a part of what it
/// came with, though it may have been cast off meanwhile.
/// </summary>
internal sealed class Occupants
{
    private readonly List<(Collider Part, SceneObject Whole)> parts = new(16);

    public bool Has(SceneObject whole)
    {
        foreach ((_, SceneObject other) in parts)
        {
            if (ReferenceEquals(other, whole))
                return true;
        }

        return false;
    }

    public void Enter(Collider part, SceneObject whole) => parts.Add((part, whole));

    /// <summary>Answers what the part came with, of which others may still be inside; none when it has not been noted.</summary>
    [ReturnsLive]
    public SceneObject? Leave(Collider part)
    {
        for (int i = 0; i < parts.Count; i++)
        {
            (Collider other, SceneObject whole) = parts[i];
            if (!ReferenceEquals(other, part))
                continue;
            parts.RemoveAt(i);
            return whole.Live();
        }

        return null;
    }

    /// <summary>Everybody leaves at once: adds the living wholes to the list.</summary>
    public void Empty(List<SceneObject> left)
    {
        foreach ((_, SceneObject whole) in parts)
        {
            if (whole.IsAlive && !left.Contains(whole))
                left.Add(whole);
        }

        parts.Clear();
    }
}
