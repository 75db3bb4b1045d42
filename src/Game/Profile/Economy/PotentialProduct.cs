namespace Heist;

public readonly record struct PotentialProduct(
    Constants.ProductType type,
    Constants.ProductFilter filter,
    int minQuantity,
    int maxQuantity
);
