namespace Heist;

public sealed class PotentialProductGroup
{
    private readonly List<PotentialProduct> _products = [];

    public IReadOnlyList<PotentialProduct> Products => _products;

    public void Add(Constants.ProductType type, Constants.ProductFilter filter, int minQuantity, int maxQuantity) =>
        _products.Add(new PotentialProduct(type, filter, minQuantity, maxQuantity));
}
