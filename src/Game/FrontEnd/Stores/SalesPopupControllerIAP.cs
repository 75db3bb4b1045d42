namespace FE;

/// <summary>Stands in: names an offer for real money.</summary>
public sealed record SalesPopupControllerIAP(HouseAdDefinition? referrer, string iapSuffix) : ISalesPopupController;
