/*
 * Tells errors from information by the E that begins a code's name; a value without a name is no
 * error.
 */
namespace CorvaneVantorSDK;

public static class VantorConnectResponseCodeExtensions
{
    public static bool IsErrorResponseCode(this VantorConnectResponseCode code) => Enum.GetName(code)?.StartsWith('E') == true;
}
