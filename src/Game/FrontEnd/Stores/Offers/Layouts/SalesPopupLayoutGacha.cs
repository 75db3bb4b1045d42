namespace FE;

/// <summary>A safe, with no more than gold and cash beside it.</summary>
public sealed class SalesPopupLayoutGacha : SalesPopupLayoutItemsPlusLootCase;
