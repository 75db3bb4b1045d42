/*
 * Names what happened; the attribution framework sends the name after "Vantor".
 */
namespace CorvaneVantorSDK;

public enum VantorEventType
{
    PressButton,
    OpenPopupContent,
    ClosePopupContent,
    OpenUrl,
    RequestData,
}
