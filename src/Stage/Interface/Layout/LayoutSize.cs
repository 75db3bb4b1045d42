namespace Stage;

/// <summary>What an element asks of its parent's layout, in place of what its content would ask.</summary>
public sealed class LayoutSize : Component
{
    /// <summary>Negative on an axis: as the content asks.</summary>
    public Vector2 Preferred { get; set; } = new(-1);

    public Vector2 Least { get; set; }

    /// <summary>Its share of the room that is left over along a stack.</summary>
    public float Flexible { get; set; }

    /// <summary>It gives up what a stack lacks in room; of several children the last one first.</summary>
    public bool Yields { get; set; }

    /// <summary>The layout passes it over, as a background for instance.</summary>
    public bool Ignored { get; set; }
}
