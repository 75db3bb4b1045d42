/*
 * Destroys its own object when SelfDestruct is called.
 */
namespace Heist;

public sealed class ParticleSelfDestruct : Component
{
    public void SelfDestruct() => Object.Destroy();
}
