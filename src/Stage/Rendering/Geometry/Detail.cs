namespace Stage;

/// <summary>How finely something is modelled. The same lines of a recipe are run once for each detail that is needed.</summary>
public enum Detail
{
    /// <summary>Every bevel: for graphics cards.</summary>
    Full,

    /// <summary>Bevels where they show, and large faces cut so that baked light finds vertices.</summary>
    Near,

    /// <summary>Flat boxes, few segments, nothing tiny.</summary>
    Far,

    /// <summary>No triangles at all, only solids, lamps and glows: next to free.</summary>
    None,
}
