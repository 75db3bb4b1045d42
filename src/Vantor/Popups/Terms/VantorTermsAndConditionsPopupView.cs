/*
 * Closes the generic popup view over the terms content and its data, adding no members.
 */
namespace CorvaneVantorSDK;

public class VantorTermsAndConditionsPopupView
    : VantorPopupViewBase<VantorTermsAndConditionsPopupContent, VantorTermsAndConditionsPopupContentData>;
