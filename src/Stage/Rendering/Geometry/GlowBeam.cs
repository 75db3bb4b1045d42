namespace Stage;

/// <summary>A shaft of added light that fades towards its end, like the cone under a lamp.</summary>
public readonly record struct GlowBeam(Vector3 From, Vector3 To, float FromRadius, float ToRadius, Colour Colour);
