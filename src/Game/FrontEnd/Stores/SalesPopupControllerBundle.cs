namespace FE;

/// <summary>Stands in: names a group of bundles on sale.</summary>
public sealed record SalesPopupControllerBundle(HouseAdDefinition? referrer, string salesGroup) : ISalesPopupController;
