using static Heist.Constants;

namespace FE;

/// <summary>A part of an offer that has a tile of its own beside a safe.</summary>
public readonly record struct SaleItem(Commodity Commodity, BundleContents Contents);
