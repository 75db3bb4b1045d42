/*
 * Pairs a nullable id with a nullable terms text, compared by value.
 */
namespace CorvaneVantorSDK;

public sealed record VantorTermsAndConditionsPopupContentData(string? Id, string? TermsAndConditions);
