/*
 * Names the transports that VantorWeb.SetFrameworkType can install; any other value leaves none.
 */
namespace CorvaneVantorSDK;

public enum VantorWebFrameworkType
{
    Engine = 0,
    Vantor = 1,
}
