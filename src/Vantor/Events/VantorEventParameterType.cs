/*
 * Keys the values of a VantorEvent; the attribution framework passes these names to analytics.
 */
namespace CorvaneVantorSDK;

public enum VantorEventParameterType
{
    Context,
    UIElementPath,
    Popup,
    CampaignIds,
    Url,
    RedemptionCode,
    IntegerValue,
    RequestDataDescriptor,
}
