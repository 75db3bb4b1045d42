namespace Heist;

/// <summary>What a safe may hold: one product of each group.</summary>
public sealed class PotentialProductList
{
    private readonly List<PotentialProductGroup> _productGroups = [];

    public IReadOnlyList<PotentialProductGroup> Groups => _productGroups;

    public void Add(PotentialProductGroup group) => _productGroups.Add(group);
}
