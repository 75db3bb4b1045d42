namespace Heist;

public static class ShakeableAux
{
    private const float SQUARED_JOLT = 4;

    /// <summary>A shake is an acceleration far from its own slow average.</summary>
    public static void UpdateShake(this Shakeable s, float dt, out bool shake)
    {
        s.shakeAcceleration = Vectors.Lerp(s.shakeAcceleration, Input.Acceleration, dt);
        shake = Vector3.DistanceSquared(Input.Acceleration, s.shakeAcceleration) >= SQUARED_JOLT;
    }
}
