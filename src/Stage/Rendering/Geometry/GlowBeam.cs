namespace Stage;

/// <summary>A shaft of added light. One that fades is the cone under a lamp, one that does not is a ray.</summary>
public readonly record struct GlowBeam(Vector3 From, Vector3 To, float FromRadius, float ToRadius, Colour Colour, bool Fades = true);
