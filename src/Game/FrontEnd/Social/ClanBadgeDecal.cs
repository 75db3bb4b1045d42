namespace Heist;

/// <summary>The clan badge on the van's side boards. It keeps what it is told; painting badges comes with the clans.</summary>
public sealed class ClanBadgeDecal : Component
{
    public MeshRenderer? clan_sideboards;

    public IReadOnlyList<int> Parts { get; private set; } = [];

    public void Configure(int[] clanBadgeParts, MeshRenderer? renderer) => (Parts, clan_sideboards) = (clanBadgeParts[..3], renderer);
}
