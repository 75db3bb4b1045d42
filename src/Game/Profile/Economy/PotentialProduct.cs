/*
 * Holds one possible outcome of a draw, which filter rules match by type and filter and whose
 * quantity is then totalled.
 */
namespace Heist;

public readonly record struct PotentialProduct(Constants.ProductType type, Constants.ProductFilter filter, Range quantity);
