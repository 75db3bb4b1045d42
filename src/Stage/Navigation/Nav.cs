namespace Stage;

/// <summary>The nearest rim of the walkable ground; the normal points from it into the open.</summary>
public readonly record struct NavEdge(Vector3 Position, Vector3 Normal, float Distance);

/// <summary>Where one can walk in the loaded level. All ground is area 0; links have areas of their own.</summary>
public static class Nav
{
    public const int AllAreas = -1;

    private const float EdgeSearchRadius = 2;

    /// <summary>The ground of the enabled <see cref="NavSurface"/>.</summary>
    public static NavMesh? Mesh { get; internal set; }

    internal static List<NavLink> Links { get; } = [];

    internal static List<NavAgent> Agents { get; } = [];

    internal static List<NavBarrier> Barriers { get; } = [];

    /// <summary>The nearest walkable point within a radius; the position itself when there is none.</summary>
    public static bool Sample(Vector3 position, float radius, out Vector3 point)
    {
        point = position;
        return Mesh != null && Mesh.Nearest(position, radius, out point) >= 0;
    }

    /// <summary>The wall or drop nearest to a walkable point.</summary>
    public static bool ClosestEdge(Vector3 position, out NavEdge edge, int areaMask = AllAreas)
    {
        edge = new NavEdge(position, Vector3.Zero, float.PositiveInfinity);
        if (Mesh == null || (areaMask & 1) == 0 || Mesh.Nearest(position, EdgeSearchRadius, out Vector3 point) is not (>= 0 and var node))
            return false;
        edge = Mesh.EdgeOf(node, point);
        return true;
    }

    /// <summary>
    /// Fills the path with the way between the walkable points nearest to two places, and tells whether it gets there.
    /// If not, it leads as near as one can come.
    /// </summary>
    public static bool FindPath(Vector3 from, Vector3 to, List<NavCorner> path, float radius = 0.3f, int areaMask = AllAreas)
    {
        path.Clear();
        return Mesh != null && Mesh.Finder.Find(from, to, radius, areaMask, path);
    }

    /// <summary>The barrier that a step leads into from outside.</summary>
    [ReturnsLive]
    internal static NavBarrier? Barring(Vector3 here, Vector3 ahead)
    {
        foreach (NavBarrier barrier in Barriers)
        {
            if (barrier.Bars(here, ahead))
                return barrier;
        }

        return null;
    }

    internal static void Step(float dt)
    {
        if (dt <= 0)
            return;
        foreach (NavBarrier barrier in Barriers)
            barrier.Track(dt);
        foreach (NavAgent agent in Agents)
            agent.Advance(dt);
    }
}
