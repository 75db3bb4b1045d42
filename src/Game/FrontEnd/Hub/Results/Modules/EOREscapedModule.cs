using FE;

namespace Heist;

/// <summary>The payout of a thief who got away.</summary>
public sealed class EOREscapedModule : EORModuleAdMultiplier
{
    public void Configure(RoundResolution.ServerResponse response) => Configure(response, GameRole.Thief);
}
