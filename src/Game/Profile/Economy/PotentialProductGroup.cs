namespace Heist;

/// <summary>The products of which one draw gives one.</summary>
public sealed class PotentialProductGroup(params PotentialProduct[] products)
{
    private readonly List<PotentialProduct> _products = [.. products];

    public IReadOnlyList<PotentialProduct> Products => _products;

    public void Add(Constants.ProductType type, Constants.ProductFilter filter, int minQuantity, int maxQuantity) =>
        _products.Add(new PotentialProduct(type, filter, new Range(minQuantity, maxQuantity)));

    /// <summary>How many matching products the draw is certain to give: none, if it might give something that is not better.</summary>
    public Range Total(PotentialProductList.FilterRule matchRule, PotentialProductList.FilterRule? betterRule)
    {
        Range? total = null;
        foreach ((Constants.ProductType type, Constants.ProductFilter filter, Range quantity) in _products)
        {
            if (matchRule(type, filter))
                total = total == null ? quantity : new Range(Math.Min(total.Min, quantity.Min), Math.Max(total.Max, quantity.Max));
            else if (betterRule?.Invoke(type, filter) == true)
                total ??= new Range();
            else
                return new Range();
        }
        return total ?? new Range();
    }
}
