namespace Stage;

/// <summary>A one-way passage that is not walked: a jump, a climb, a cable. Agents stop at its start and leave the rest to the game.</summary>
public sealed class NavLink : Component
{
    /// <summary>In the world, as is the end.</summary>
    public Vector3 Start { get; set; }

    public Vector3 End { get; set; }

    /// <summary>Its bit in an agent's area mask, and the game's word for the kind of passage.</summary>
    public int Area { get; set; }

    /// <summary>Metres of walking that taking the link is worth beyond its length.</summary>
    public float ExtraCost { get; set; }

    protected override void OnEnable() => Nav.Links.Add(this);

    protected override void OnDisable() => Nav.Links.Remove(this);
}
