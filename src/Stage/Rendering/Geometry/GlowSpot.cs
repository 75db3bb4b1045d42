namespace Stage;

/// <summary>A soft disc of added light that faces the camera; the colour's alpha is its strength.</summary>
public readonly record struct GlowSpot(Vector3 Position, float Radius, Colour Colour, int Group = 0);
