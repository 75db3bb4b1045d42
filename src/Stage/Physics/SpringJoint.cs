namespace Stage;

/// <summary>A tether: slack up to <see cref="MaxDistance"/>, a spring beyond. Either end may be the simulated one.</summary>
public sealed class SpringJoint : Joint
{
    /// <summary>The other end, in the space of the connected body's object; without one, a point of the world.</summary>
    public Vector3 ConnectedAnchor { get; set; }

    public float MaxDistance { get; set; }

    /// <summary>Newtons for each metre of stretch.</summary>
    public float Spring { get; set; } = 10;

    /// <summary>Newtons for each metre a second of stretching.</summary>
    public float Damper { get; set; } = 0.2f;

    internal override void Hold(SimulatedBody? own)
    {
        SimulatedBody? other = Connected.Live()?.Simulated;
        Vector3 here = own?.ToWorld(Anchor) ?? Object.ToWorldPoint(Anchor);
        Vector3 there = other?.ToWorld(ConnectedAnchor) ?? Connected.Live()?.Object.ToWorldPoint(ConnectedAnchor) ?? ConnectedAnchor;
        float stretch = Vector3.Distance(here, there) - MaxDistance;
        if (stretch <= 0)
            return;
        Vector3 direction = (there - here).Normalized;
        float parting = Vector3.Dot((other?.Body.Linear ?? default) - (own?.Body.Linear ?? default), direction);
        Vector3 force = direction * MathF.Max(0, stretch * Spring + parting * Damper);
        own?.Rigid.AddForce(force, here);
        other?.Rigid.AddForce(-force, there);
    }
}
