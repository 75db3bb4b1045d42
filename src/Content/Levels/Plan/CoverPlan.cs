namespace Content;

public enum CoverKind
{
    Normal,
    Start,
    Exit,
}

/// <summary>What a cover promises: nothing, two thirds of a crouching thief, or all of a standing one.</summary>
public enum Shelter
{
    None,
    Low,
    High,
}

/// <summary>A place where a thief stands.</summary>
public sealed class CoverPlan
{
    /// <summary>Unique in the level, below 255.</summary>
    public required int Id { get; init; }

    public CoverKind Kind { get; init; }

    public Shelter Shelter { get; init; }

    /// <summary>On the floor.</summary>
    public required Vector3 Position { get; init; }

    /// <summary>Degrees clockwise from z: from the place towards what shelters it.</summary>
    public float Facing { get; init; }

    public Quaternion Rotation => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(Facing));

    public string Tag { get; init; } = "";

    /// <summary>The name of the piece that gives the shelter.</summary>
    public string Piece { get; init; } = "";

    /// <summary>Of a piece that can be shot to pieces, the colour of those.</summary>
    public string? Debris { get; init; }

    public List<CoverPlan> Next { get; } = [];

    /// <summary>The covers that lead here and to which there is a way back.</summary>
    public List<CoverPlan> Previous { get; } = [];

    /// <summary>The side on which the thief steps out to taunt, seen along <see cref="Facing"/>.</summary>
    public bool LeansRight { get; set; }

    /// <summary>How far that step is: onto free floor in sight of the nest.</summary>
    public float LeanDistance { get; set; } = 1;

    /// <summary>Over the thief's shoulder, along the next runs.</summary>
    public LevelView Camera { get; set; }

    /// <summary>Of a cover that can be shot to pieces, the object with its colliders. Deactivating it leaves only splinters.</summary>
    public SceneObject? Breakable { get; set; }

    /// <summary>Of a cover at which something happens, the object whose script hears of arrivals and departures.</summary>
    public SceneObject? Scripted { get; set; }

    /// <summary>Hears of the cover that a round makes of this plan.</summary>
    public Action<CoverPoint>? Made { get; set; }
}
