namespace FE;

/// <summary>Stands in: names a bundle of the black market.</summary>
public sealed record SalesPopupControllerBlackMarket(string bundleId) : ISalesPopupController;
